using System.Collections;
using Game.App;
using Game.Backend;
using Game.Engagement;
using Game.Framework;
using Game.Ui;

namespace Game.Gacha;

public enum GachaType
{
    None = 0,
    Coin = 1,
    Ticket = 2,
}

/// <summary>
/// Runs a draw. Pieces, price and medals are saved in one transaction, so that a game that is killed has all of it or nothing. What the server refuses is also
/// reverted together.
/// </summary>
public sealed partial class SM_Gacha
{
    private const float BeforeDrawSeconds = 0.1f;
    private const float BeforeAnimationSeconds = 0.2f;
    private const float FadeSeconds = 0.5f;
    private const int CountedPrice = 300;                // for each piece, whatever its price in the box
    private const string OneDrawToken = "draw01";
    private const string TenDrawToken = "draw10";

    public Template GachaAnimObj = null!;                // set by the scene file

    private GachaType _payment;
    private int _count;
    private ClassGacha_CardPiece[] _drawn = [];

    /// <summary>The values that the draw changes, as they were before it.</summary>
    private IReadOnlyDictionary<string, SaveValue?> _before = new Dictionary<string, SaveValue?>();

    private bool _isPaying;
    private Node? _presentation;

    /// <summary>True from the confirmation of the price until the result is shown.</summary>
    public bool IsDrawing => _isPaying || _presentation.Exists();

    internal static int Tickets => AppItemMnager.ItemValueLOAD(TicketKey, returnNull: false) ?? 0;

    private static string TicketKey => AppItemMnager.AppItemData.SelectData(AppItemKey.appitem_gachaticket)!.PPkey;

    /// <summary>Shows the price, and draws if the player agrees.</summary>
    public void Btn_Click_PlayGacha(GachaType type, int count) => Run(AskAndDraw(type, count));

    public void PlayGacha_Init(int count)
    {
        if (IsDrawing)
            return;
        _count = count;
        Run(IE_GachaRandomSlect());
    }

    /// <summary>Shows the animation of a draw, and then its pieces.</summary>
    public IEnumerator Show(ClassGacha_CardPiece[] pieces)
    {
        _drawn = pieces;
        bool canWatch = false;
        yield return ServerWait.For(LoadPictures(isThere => canWatch = isThere));
        using IDisposable taps = Taps.Block();
        if (!canWatch)
        {
            EndGachaAnimation();
            yield break;
        }
        yield return GC_Fade.FadeOutBlack(FadeSeconds);
        PlayGacha_StartAnimation();
        GC_Fade.SetAlpha();                             // the animation starts in the same darkness
    }

    private static Template BodyOf(string bundle, string name) => AssetBundleLoader.Load<Template>(bundle, $"Gacha/{bundle}/{name}")!;

    private static void ShowConnectionError() =>
        AWS_APIManager.AWS_APIManagerInstance?.ShowErrorPopup("ConnectionErr", () => SceneLoadManager.Instance?.RefreshThisScene());

    private IEnumerator AskAndDraw(GachaType type, int count)
    {
        _payment = type;
        Answer<bool> draws = GC_PopupController.Ask(GlobalText.Get_Common("Info_Title"), no: "btn_cancel",
            yes: Get_UIText("Gacha_Unit").Replace("%A", $"{count}", StringComparison.Ordinal), body: BodyOf("template_confirmation", "PopupPrf_GachaConfirmation"));
        draws.Window.TemplateObject!.Get<PopUp_GachaConfirmation>()!.SetImageAndNumber(type, type == GachaType.Ticket ? count : UseCoinCount(count));
        draws.Window.SetBtn_VibeType(PopupBtnIndex.Btn1, UIButton.enumVibeType.success);
        yield return draws;
        if (draws)
            PlayGacha_Init(count);
    }

    private IEnumerator IE_GachaRandomSlect()
    {
        _isPaying = true;
        IDisposable taps = Taps.Block();
        try
        {
            yield return Waits.Seconds(BeforeDrawSeconds);
            if (!HasPrice())
            {
                ShowNotice("Gacha_Error");
                yield break;
            }
            var draw = new GachaDraw(_box, _rates, Gauge, card => GetGachaCard_Json(card, sync: false), World.Current.Chance);
            _drawn = draw.Draw(_count);
            if (GachaRandomSlectErrorCheck())
            {
                GC_PopupController.ShowPopupText(Popup.S, "Error", "Error Code:1004", "btn_close");      // nothing has been saved or paid yet
                yield break;
            }
            _before = PPManager.Together(() => Save(draw));
            taps.Dispose();
            bool? isAccepted = null;
            yield return ServerWait.For(SyncGachaData([.. _before.Keys], isSent => isAccepted = isSent));
            if (isAccepted != true)
            {
                ResetPiece();
                if (isAccepted == false)
                    ShowConnectionError();
                yield break;
            }
            Report();
            LogEvents();
            yield return Show(_drawn);
        }
        finally
        {
            taps.Dispose();
            _isPaying = false;
        }
    }

    private bool HasPrice() => _payment == GachaType.Ticket ? Tickets >= _count : CoinManager.GetCoinSumValue >= UseCoinCount(_count);

    private bool GachaRandomSlectErrorCheck() => Array.Exists(_drawn, piece => string.IsNullOrWhiteSpace(piece.ID));

    private void Save(GachaDraw draw)
    {
        foreach (string card in _drawn.Select(piece => GetCardID(piece.ID)).Distinct())
            Update_CardJsonSaveData(card, draw.Records[card]);
        PPManager.SetInt(PPKey.int_Gacha_GaugeValue, draw.Gauge.Value);
        RemoveItem();
        GachaMedalManager.GachaMedaUpdate(_drawn.Sum(piece => piece.GetMedalValue), sync: false);
        MissionManager.AddMissionCount(enumMissionPlace.Gacha, _count, sync: false);
    }

    private void ResetPiece()
    {
        PPManager.PutBack(_before);
        Progress.ReLoad_GalleryData();
    }

    private void Update_CardJsonSaveData(string cardId, GachaCard_Json record)
    {
        PPManager.SetJson(PPKey.json_Gacha_Card(cardId), record);
        Update_GallerySPStillStatus(cardId);
    }

    private void RemoveItem()
    {
        if (_payment == GachaType.Ticket)
            AppItemMnager.RemoveItemValue(AppItemKey.appitem_gachaticket, _count, sync: false);
        else
            CoinManager.Pay(UseCoinCount(_count), sync: false);
    }

    private static IEnumerator SyncGachaData(string[] keys, Action<bool> result)
    {
        if (AWS_APIManager.AWS_APIManagerInstance is { } backend)
            return backend.IEnumerator_UpdateMultiple(result, keys);
        result(true);
        return Enumerable.Empty<object>().GetEnumerator();
    }

    /// <summary>Reports the draw to the back end. Failures do not matter.</summary>
    private void Report()
    {
        if (AWS_APIManager.AWS_APIManagerInstance is not { } backend)
            return;
        Background.Run(backend.IEnumerator_UpdataGachaData([.. _drawn.Select(piece => piece.ID)], null));
        if (_payment == GachaType.Coin)
            Background.Run(backend.IEnumerator_CreateCoinUseHistory(UseCoinCount(_count), CoinUsage.Gacha, null));
    }

    private void LogEvents()
    {
        if (_payment == GachaType.Coin)
            EventManager.Instance?.PushEvent(_count == 10 ? TenDrawToken : OneDrawToken);
        EventManager.Instance?.FirebaseLogEvent("spend_virtual_currency", ("item_name", $"gacha_coin{_count}"), ("value", 1),
            ("virtual_currency_name", _count * CountedPrice));
    }

    /// <summary>Loads the pictures of the pieces and cards. Without them the animation is left out, and only the result is shown.</summary>
    private IEnumerator LoadPictures(Action<bool> then)
    {
        string[] cards = [.. _drawn.Select(piece => GetCardID(piece.ID)).Distinct()];
        string[] bundles = [.. cards.SelectMany(card => (string[])[CardPictures.PieceBundle(card), card])];
        string? problem = null;
        yield return Waits.Seconds(BeforeAnimationSeconds);
        yield return BundleDownload.Run(bundles, null, error => problem = error);
        then(problem is null);
    }

    private void PlayGacha_StartAnimation()
    {
        Panel_UI.Active = false;
        AppScene.HeaderMng?.SetHeaderEnable(false);         // the screen is dark
        _presentation = GachaAnimObj.Create(SceneObject.Panel_Main);
        Gacha_Anime draw = _presentation.Get<Gacha_Anime>()!;
        draw.SetCardData(_drawn);
        draw.GachaAnime_InitStart();
    }
}
