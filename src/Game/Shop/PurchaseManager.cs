using Game.App;
using Game.Framework;
using Game.Story;

namespace Game.Shop;

/// <summary>The tabs of the shop, followed by those of the exchange.</summary>
public enum Shop_TabGroup
{
    Shop_Limited = 0,
    Shop_Timesale = 1,
    Shop_Special = 2,
    Shop_StoryKey = 3,
    Shop_Item = 4,
    Trade_Item = 5,
    Trade_BGM = 6,
    Trade_Skin = 7,
    Trade_Unique = 8,
}

/// <summary>The two sides of the stall.</summary>
public enum Shop_Mode
{
    Details_Purchase = 0,
    Details_Exchange = 1,
}

/// <summary>The shop's rows, their stock, prices and contents, available in every scene.</summary>
public sealed partial class PurchaseManager : ExtendedBehaviour
{
    /// <summary>The free coins.</summary>
    public const string CoinFreeID = "quillmar_re_coin_free_tc";

    /// <summary>The tickets that replace adverts. Their stock is unlimited.</summary>
    internal const string EndlessTickets = "skipticket_3";
    internal const string FirstStoryKey = "storykey_1";

    private static readonly Singleton<PurchaseManager> One = new();
    private static readonly PerWorld<Shop_TabGroup> Opens = new();
    private static readonly PerWorld<Shop_Mode> Side = new();

    private List<ShopData>? _purchase;
    private List<ShopData>? _exchange;

    public static PurchaseManager? Instance => One.Instance;

    /// <summary>The tab on which the shop opens.</summary>
    public static Shop_TabGroup Show_TabGroup => Opens.Value;

    public List<ShopData> mDetails_Purchase => _purchase ??= Load("SODB_Shop_PurchaseData");

    public List<ShopData> mDetails_Exchange => _exchange ??= Load("SODB_Shop_ExchangeData");

    /// <summary>The last result of <see cref="Check_HomeAttentionPoint"/>, for the buttons of the lobby.</summary>
    public bool isPurchaseAttentionPoint { get; private set; }

    public bool isExchangeAttentionPoint { get; private set; }

    /// <summary>True if every stage of the chart is opened or cleared.</summary>
    public static bool StageAllRelease => !StageDataManager.SODB_StoryStatus.SODataBase.Exists(IsClosed);

    private IEnumerable<ShopData> All => mDetails_Purchase.Concat(mDetails_Exchange);

    public static void Set_ShowShopTab(Shop_TabGroup tab)
    {
        Opens.Value = tab;
        Set_ShopMode(tab > Shop_TabGroup.Shop_Item ? Shop_Mode.Details_Exchange : Shop_Mode.Details_Purchase);
    }

    public static void Set_ShopMode(Shop_Mode mode) => Side.Value = mode;

    public static void Init_ShowShopTab() => Set_ShowShopTab(Shop_TabGroup.Shop_Limited);

    public List<ShopData> GetListDataInTab(Shop_Mode mode) => mode switch
    {
        Shop_Mode.Details_Purchase => mDetails_Purchase,
        Shop_Mode.Details_Exchange => mDetails_Exchange,
        _ => [],
    };

    public ShopData? GetItemWithID(string storeId) => mDetails_Purchase.Find(row => row.StoreID == storeId);

    public ShopData? GetExchangeItemWithID(string storeId) => mDetails_Exchange.Find(row => row.StoreID == storeId);

    /// <summary>Whether there is something new on this side of the shop. The result is stored for the buttons of the lobby.</summary>
    /// <param name="now">The trusted time; without it the device's date is used.</param>
    public bool Check_HomeAttentionPoint(Shop_Mode mode, DateTime? now = null)
    {
        List<ShopData> rows = GetListDataInTab(mode);
        Create_StoreDataJson(rows, sync: false);
        bool areAllOpen = StageAllRelease;
        bool waits = rows.Exists(row => IsNew(row, now ?? Clock.Date, areAllOpen, isAtHome: true));
        if (mode == Shop_Mode.Details_Purchase)
            isPurchaseAttentionPoint = waits;
        else if (mode == Shop_Mode.Details_Exchange)
            isExchangeAttentionPoint = waits;
        return waits;
    }

    /// <summary>Updates the shop if it is open.</summary>
    public static void Reload()
    {
        Tree.Tagged(GlobalData.Tag_SceneManager)?.Get<ShopListController>()?.Rebuild();
        AppScene.HeaderMng?.RefreshHeader_Coin(0, 0f);
    }

    /// <summary>Whether to show a row's mark: it is new to the player, and available now.</summary>
    internal static bool IsNew(ShopData row, DateTime now, bool areAllOpen, bool isAtHome)
    {
        if (areAllOpen && row.IsStoryKey || StoreData_Json.Of(row) is not { Attention: true } stock)
            return false;
        if (row is { SaleLimitDates_Start: { } start, SaleLimitDates_End: { } end } && (now < start || now >= end))
            return false;
        if (row.SaleLimitHour is { } lasts)
        {
            DateTime? since = row.OfferedSince(stock);
            if (since is null && isAtHome && row.ReleaseCondition != ShopData.NoReleaseAllStage || now >= since + lasts)
                return false;
        }
        return stock.Stock > 0 || row.StoreID == EndlessTickets && (areAllOpen || !isAtHome);
    }

    protected override void OnCreated()
    {
        if (!One.Claim(this))
            return;
        MaintenanceChecker.OffersExtended += AddItemLimitTime;
        MaintenanceChecker.OffersExtended += AddItemLimitTimeForLimitedStorykey;
        GameDay.EachDay(PPKey.string_DailyItem_ResetDate, DateChange_InventoryReset);
        UserInfoManager.RankUpSaved += _ => SetAllAchieveLvDateTime();
    }

    private static List<ShopData> Load(string table) => TableAsset.Load<SODB_ShopPurchase>(table)?.SODataBase ?? [];

    private static bool IsClosed(StoryStatus stage) =>
        (PPManager.GetJson<StoryNormalStage_Json>(PPKey.json_StoryNormalStage(stage.StoryNo))?.Release ?? StageReleaseLevel.Locked) <= StageReleaseLevel.New;
}
