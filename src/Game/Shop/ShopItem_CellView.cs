using System.Globalization;
using System.Numerics;
using Game.App;
using Game.Framework;
using Game.Framework.Util;
using Game.Home;
using Game.Story;
using Game.Ui;

namespace Game.Shop;

/// <summary>An item as a ticket. The stub shows the price, and whether it is available.</summary>
public sealed class ShopItem_CellView : ExtendedBehaviour<SM_Shop>
{
    private const string MusicId = "home_bg";
    private const float TurnSeconds = 8f;
    private const float StubSeconds = 0.25f;
    private const float StubWay = 600f;
    private const float DrawnDark = 0.42f;

    // Set by the template: the picture
    public Node Ticket = null!;
    public Node Picture = null!;
    public Image Image_Banner = null!;
    public Text Text_Title = null!;
    public Text Text_Detail = null!;
    public Node Shop_hukidashi = null!;
    public Text Text_Limit = null!;
    public Node Circlebtn_info = null!;
    public Node NumberParent = null!;
    public Node Ribbon = null!;
    public Text StoryKeyDescription = null!;
    public Node RecordIcon = null!;
    public Image RecordHoles = null!;
    public Node RecordRays = null!;
    public Node ListenMark = null!;
    public Node ListeningMark = null!;
    public Image ListeningBar = null!;

    /// <summary>The colour of a disc's holes while it is silent; while it plays, light falls through them.</summary>
    public Color HoleColor;
    public Color LitHoleColor;

    // The stub
    public Node Stub = null!;
    public Node AttentionPoint = null!;
    public Text Text_zaiko = null!;
    public Node Image_inventory = null!;
    public Text Text_inventory = null!;
    public Text Text_Price = null!;
    public Text Text_Rates = null!;

    /// <summary>Says that the price is for one of several.</summary>
    public Node Text_Each = null!;
    public Image Image_Icon = null!;
    public UIButton Btn_Purchase = null!;
    public UIButton Button_Grayout = null!;

    /// <summary>Covers a ticket whose stub is gone.</summary>
    public UIButton Image_soldout = null!;

    private ShopListController _list = null!;
    private ShopData? _row;
    private BGMData? _track;
    private Tween? _turning;
    private Vector2 _stubPlace;
    private bool _isThere;
    private string _reason = "";

    /// <summary>Converts the name of a currency or gift to the id of an item; null if it is no item.</summary>
    public static string? Get_ItemAppName(string word) => word switch
    {
        _ when Has(word, "coin") => AppItemKey.appitem_coin,
        _ when Has(word, "key") => AppItemKey.appitem_storykey,
        _ when Has(word, "piece") || Has(word, "medal") => AppItemKey.appitem_piece,
        _ when Has(word, "skip") => AppItemKey.appitem_adskip,
        _ when Has(word, "bell_silver") => AppItemKey.appitem_bell_silver,
        _ when Has(word, "bell_gold") => AppItemKey.appitem_bell_gold,
        _ when Has(word, "gingerale_candy") => AppItemKey.appitem_gingerale_candy,
        _ when Has(word, "gingerale_drink") => AppItemKey.appitem_gingerale_drink,
        _ when Has(word, "fever_normal") => AppItemKey.appitem_fever_normal,
        _ when Has(word, "fever_ex") => AppItemKey.appitem_fever_ex,
        _ when Has(word, "gachaticket") => AppItemKey.appitem_gachaticket,
        _ => null,
    };

    /// <summary>The icon in front of a price; null if it is not a currency of the game.</summary>
    public static Sprite? GetSprite(enumPaymentType currency) => currency switch
    {
        enumPaymentType.Coin => Assets.Sprite("Atlas_UI/common_icon_coin_s"),
        enumPaymentType.StoryKey => Assets.Sprite("Atlas_UI/common_header_key"),
        enumPaymentType.Medal => Assets.Sprite("Atlas_UI/common_piece_s"),
        _ => null,
    };

    public static Sprite? PictureOf(ShopData row) =>
        AssetBundleLoader.Load<Sprite>($"shop_banner_{row.ItemGroup}", $"shop/AtlasShop_Banner_{row.ItemGroup}/{row.ItemImage}");

    public void SetData(ShopData row, ShopListController list)
    {
        bool isSame = _row == row;
        (_row, _list) = (row, list);
        _track = row.Tab == (int)Shop_TabGroup.Trade_BGM ? SceneManager.TrackOf(row.StoreID.Replace(MusicId, "", StringComparison.Ordinal)) : null;
        UpdateData(row, slidesAway: isSame && _isThere);
    }

    public void UpdatePlayMarks()
    {
        bool isPlaying = _track is not null && _list._PlayingBGMNo == _track.Index;
        ListenMark.Active = _track is not null && _isThere && !isPlaying;
        ListeningMark.Active = RecordRays.Active = isPlaying;
        RecordHoles.Color = isPlaying ? LitHoleColor : HoleColor;
        _turning?.Kill();
        if (isPlaying)
            _turning = RecordIcon.TurnTo(RecordIcon.Rotation - 360f, TurnSeconds, Ease.Linear).Loops(Tween.Forever);
        else
            RecordIcon.Rotation = 0f;
    }

    [FromContent]
    public void PlayBGM()
    {
        if (_track is not null)
            _list._PlayBGM(this, _track, _row!.AuditionTime);
    }

    [FromContent]
    public void ShowDetail() => SceneManager.Exchange.ShowDetail(_row!);

    /// <summary>Buys the item, exchanges it, or takes it for free.</summary>
    [FromContent]
    public void Take() => SceneManager.Exchange.Take(_row!);

    [FromContent]
    public void TellWhyNot() => ShowReason(_reason);

    protected override void OnCreated()
    {
        _stubPlace = Stub.AnchoredPosition;
        ListeningMark.Active = false;
    }

    protected override void OnUpdate(float delta)
    {
        if (ListeningMark.Active)
            ListeningBar.Fill = _list.AuditionLeft;
    }

    private static bool Has(string word, string part) => word.Contains(part, StringComparison.OrdinalIgnoreCase);

    private static void ShowReason(string reason)
    {
        AppScene.instance?.ShowOverflowNotice(reason);
        PlaySound("cancel");
    }

    private static string NameOf(string itemId) => AppItemMnager.GetItemData(itemId)?.ItemName ?? "";

    private string Words(string key) => SceneManager.GetUIText(key);

    private void UpdateData(ShopData row, bool slidesAway)
    {
        StoreData_Json? stock = StoreData_Json.Of(row);
        Image_Banner.Sprite = PictureOf(row);
        Text_Title.Value = row.Title;
        Text_Detail.Value = row.Detail.Replace('@', '\n');
        ShowEnd(row, stock);
        ShowPrice(row);
        Update_BtnEvent(row, stock);
        AttentionPoint.Active = stock is { Attention: true } && !IsOver(row);
        Update_Inventory(row, stock, slidesAway);
        Circlebtn_info.Active = row.Information != "" && _track is null && _isThere;
        Update_Number(row);
        RecordIcon.Active = _track is not null;
        if (_track is not null)
            RecordHoles.Sprite = Assets.Sprite($"AtlasShop_UI/disc_{_track.Index}");
        UpdatePlayMarks();
    }

    private void ShowEnd(ShopData row, StoreData_Json? stock)
    {
        DateTime? end = row.SaleType switch
        {
            enumSaleType.DesignatedSalesPeriod => row.SaleLimitDates_End,
            enumSaleType.HoursAfterConditions or enumSaleType.StartGameTime => Began(row, stock) + row.SaleLimitHour,
            _ => null,
        };
        Shop_hukidashi.Active = end is not null && row.ShowEndDate != "0";
        Text_Limit.Value = end is { } moment ? TrustedNow.OnOwnClock(moment).ToStringFormat("yyyy.MM.dd HH:mm:ss") : "";
    }

    private static DateTime? Began(ShopData row, StoreData_Json? stock) => row.ReleaseCondition == ShopData.NoReleaseAllStage || row.SaleType == enumSaleType.StartGameTime
        ? PPManager.GetDataTime(PPKey.string_UserCreate_Time) ?? TrustedNow.Value
        : stock?.OfferedSince;

    private void ShowPrice(ShopData row)
    {
        bool isFree = row.Payment == enumPaymentType.Free;
        Text_Price.Node.Active = isFree;
        Text_Rates.Node.Active = !isFree;
        Text_Rates.Value = row.PaymentValue;
        Text_Each.Active = row.BuyLimit != 1 && row.Payment is not (enumPaymentType.Free or enumPaymentType.None);
        Text_Rates.FontSize = row.Payment == enumPaymentType.None ? 52f : 80f;
        Image_Icon.Sprite = GetSprite(row.Payment);
        Image_Icon.Node.Active = Image_Icon.Sprite is not null;
    }

    private void Update_BtnEvent(ShopData row, StoreData_Json? stock)
    {
        _reason = WhyNot(row, stock);
        string label = row.Payment == enumPaymentType.Free ? "main_FreeExchange" : row.Tab > (int)Shop_TabGroup.Shop_Item ? "btn_exchange" : "btn_buy";
        Btn_Purchase.Node.Part<Text>("Text").Value = Button_Grayout.Node.Part<Text>("Text").Value = Words(label);
        Button_Grayout.Node.Active = _reason != "";
        Btn_Purchase.Node.Active = _reason == "";
    }

    /// <summary>The reason why it is not available now; empty if it is. If there are several, the last one counts.</summary>
    private string WhyNot(ShopData row, StoreData_Json? stock)
    {
        string reason = "";
        if (row.Payment == enumPaymentType.None)
            reason = Words("text_RealMoney");
        else if (!PurchaseManager.IsCovered(row) && (row.Payment != enumPaymentType.Coin || stock is null or { Stock: > 0 }))
            reason = Words("exchange_errorOverflow").Replace("%A", NameOf(Get_ItemAppName(row.Payment.ToString())!), StringComparison.Ordinal);
        if (row.ReleaseCondition.Contains(ShopData.ReleaseStage, StringComparison.Ordinal) && row.Payment != enumPaymentType.Free && GachaMedalManager.GetGachaMedalValue < row.Price
            && PPManager.GetJson<StoryNormalStage_Json>(row.ReleaseCondition) is not { Release: StageReleaseLevel.Cleared })
            reason = Words("ImpossibleExchange");
        if (PurchaseManager.FindOverflow(row) is { } thing)
            reason = Words("OverPossession").Replace("%A", NameOf(thing), StringComparison.Ordinal);
        return reason;
    }

    private void Update_Inventory(ShopData row, StoreData_Json? stock, bool slidesAway)
    {
        if (row.BuyLimit != ShopData.Unlimited && stock is { Stock: < 0 })
        {
            stock.Stock = 0;
            stock.Save(row, sync: true);
        }
        Image_inventory.Active = row.BuyLimit != ShopData.Unlimited;
        Text_zaiko.Value = Words(row.BuyLimit == ShopData.Unlimited ? "text_Inventory_UnLimited"
            : row.SaleType == enumSaleType.LimitedOfDay ? "text_Inventory_Daily" : "text_Inventory");
        Text_inventory.Value = (stock?.Stock ?? row.BuyLimit).ToString(CultureInfo.InvariantCulture);

        bool isSold = row is { BuyLimit: not ShopData.Unlimited, AfterPurchase: enumAfterPurchase.Soldout } && stock is { Stock: 0 };
        bool isGone = isSold || IsOver(row);
        Image_soldout.SetListener(() => ShowReason(Words(isSold ? "buycomp" : "stagecomp")));
        Image_soldout.Node.Part<Text>("Stamp/Text").Value = Words(row.Tab > (int)Shop_TabGroup.Shop_Item ? "text_Exchanged" : "text_Soldout");
        Image_soldout.Node.Active = isGone;
        Ticket.Active = !isGone;
        Picture.GetOrAdd<Group>().Alpha = isGone ? DrawnDark : 1f;
        Tween.KillAllOf(Stub);                          // the stub of the item that this ticket showed before may still be sliding away
        Stub.Active = !isGone || slidesAway;
        Stub.AnchoredPosition = _stubPlace;
        Stub.GetOrAdd<Group>().Alpha = 1f;
        if (isGone && slidesAway)
        {
            Stub.MoveXTo(_stubPlace.X + StubWay, StubSeconds, Ease.InQuad).OnDone(() => Stub.Active = false);
            Stub.FadeTo(0f, StubSeconds, Ease.InQuad);
        }
        _isThere = !isGone;
    }

    /// <summary>Whether this is help with the story, and the player has already opened all of it.</summary>
    private static bool IsOver(ShopData row) => row.ReleaseCondition == ShopData.NoReleaseAllStage && PurchaseManager.StageAllRelease;

    /// <summary>"2" and "5" have one number for everything; the others an icon and a number for each kind of item.</summary>
    private void Update_Number(ShopData row)
    {
        Dictionary<string, int> gives = row.DictionaryItemsGet;
        Node sum = NumberParent.Part("ItemCountParent");
        sum.Active = row.ShowNumber is "2" or "5";
        sum.Part<Text>("Text").Value = $"×{gives.Values.Sum()}";
        Node pack = NumberParent.Part("PackCountParent");
        pack.Active = row.ShowNumber is "1" or "3" or "4";
        int kind = 0;
        foreach (Node part in pack.Active ? pack.Children : [])
        {
            part.Active = kind < gives.Count;
            if (!part.Active)
                continue;
            (string key, int count) = gives.ElementAt(kind++);
            part.Part<Image>("Icon").Sprite = AppItemMnager.GetItemSprite(Get_ItemAppName(key)!);
            part.Part<Text>("Count").Value = $"×{count}";
        }
        int extra = gives.GetValueOrDefault("Free_storykey");
        Ribbon.Active = row.ShowNumber == "2" && extra > 0;
        StoryKeyDescription.Value = Words("StoryKeyDescription")
            .Replace("%A", $"{gives.GetValueOrDefault("Paid_storykey")}", StringComparison.Ordinal).Replace("%B", $"{extra}", StringComparison.Ordinal);
    }
}
