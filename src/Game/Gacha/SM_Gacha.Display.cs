using System.Collections;
using System.Globalization;
using Game.App;
using Game.Ui;

namespace Game.Gacha;

/// <summary>Shows the selected box: its price, the player's progress, and the boat for the gauge.</summary>
public sealed partial class SM_Gacha
{
    private const float SailSeconds = 0.6f;

    private static readonly Color LampOut = new(0.45f, 0.48f, 0.6f);

    private float? _boatAt;
    private Routine? _sailing;

    public void UpdateGachaScene()
    {
        UpdateGachaButton(Button_Onetimes, 1);
        UpdateGachaButton(Button_Tentimes, 10);
        UpdateCompletionUI();
        UpdateGaugeUI();
        AppScene.HeaderMng?.RefreshHeader_Coin(0, 0f);
    }

    /// <summary>Uses tickets if there are enough for the whole draw, otherwise coins. A disabled button explains why.</summary>
    public void UpdateGachaButton(Node draw, int count)
    {
        bool hasTickets = Tickets >= count;
        int price = UseCoinCount(count);
        bool isAffordable = hasTickets || CoinManager.GetCoinSumValue >= price;
        Image currency = draw.Part<Image>("gacha_btn_coinrug/Image");
        currency.Sprite = hasTickets ? TicketSprite : CoinSprite;
        draw.Part<Text>("gacha_btn_coinrug/Text").Value = Times(hasTickets ? count : price);
        UIButton button = draw.Get<UIButton>()!;
        button.GreyedOut(!isAffordable || _box.GroupCompleteFlag, buttonClickOFF: false);
        button.RemoveAllListeners();
        button.oSoundName = "cancel";
        button.VibeType = UIButton.enumVibeType.none;
        if (_box.GroupCompleteFlag)
        {
            button.Clicked += () => ShowNotice("Gacha_Error_Complete");
        }
        else if (!isAffordable)
        {
            button.Clicked += () => ShowNotice("Gacha_Error");
        }
        else
        {
            button.oSoundName = "ok";
            button.VibeType = UIButton.enumVibeType.mediumimpact;
            button.Clicked += () => Btn_Click_PlayGacha(hasTickets ? GachaType.Ticket : GachaType.Coin, count);
        }
    }

    public int UseCoinCount(int count) => count * Gacha_Play_Coin;

    internal static string Times(int amount) => $"×{amount.ToString(CultureInfo.InvariantCulture)}";

    private void ShowNotice(string key) => GC_AppScene.ShowOverflowNotice(Get_UIText(key));

    private void UpdateCompletionUI()
    {
        Conplete_Text.Active = true;
        btn_conpleted.Active = false;
        List<Gacha_CardData> cards = _box.Group_ALLCardList;
        int owned = cards.Sum(OwnedOf);
        Conplete_Text.Part<Text>("Text").Value = CountOf(owned, cards.Count * CardPictures.PieceCount);
    }

    private static int OwnedOf(Gacha_CardData card) => GetGachaCard_Json(card.ID, sync: true).OwnedCount;

    private static string CountOf(int owned, int all) => string.Create(CultureInfo.InvariantCulture, $"{owned} / {all}");

    private void UpdateGaugeUI()
    {
        GachaGauge gauge = Gauge;
        float from = _boatAt ?? gauge.Rest;
        _boatAt = gauge.Rest;
        _sailing?.Stop();
        if (from != gauge.Rest)
        {
            _sailing = Run(Sail(from, gauge));
            return;
        }
        ShowBoat(gauge.Rest);
        ShowLamp(gauge);
    }

    /// <summary>Moves the boat after the drawn pieces have been shown. When it passes the lamp, it starts again at the left.</summary>
    private IEnumerator Sail(float from, GachaGauge gauge)
    {
        ShowBoat(from);
        yield return Waits.While(() => GC_PopupController.isPopupShowing);
        float way = (gauge.Rest - from + GachaGauge.Full) % GachaGauge.Full;
        yield return Tween.To(Gacha_Gauge, () => from, value => ShowBoat(value % GachaGauge.Full), from + way, SailSeconds, Ease.InOutSine);
        ShowLamp(gauge);
    }

    private void ShowBoat(float at)
    {
        Gacha_Gauge.Part<Slider>("Slider").Value = at;
        Gacha_Gauge.Part<Text>("Slider/Boat/Text").Value = MathF.Round(at).ToString(CultureInfo.InvariantCulture);
    }

    /// <summary>Shows the number of guaranteed pieces; it is off if there are none.</summary>
    private void ShowLamp(GachaGauge gauge)
    {
        Image lamp = Gacha_Gauge.Part<Image>("Image_Confirmed_NextTime");
        lamp.Grey = gauge.Guaranteed_GachaFlag ? 0f : 1f;
        lamp.Color = gauge.Guaranteed_GachaFlag ? Color.White : LampOut;
        Gacha_Gauge.Part<Text>("Image_Confirmed_NextTime/Text_Confirmed_NextTime").Value = gauge.Get_Guaranteed_Gacha_Num.ToString(CultureInfo.InvariantCulture);
    }
}
