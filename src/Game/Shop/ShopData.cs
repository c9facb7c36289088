using System.Globalization;
using System.Text.Json.Serialization;
using Game.Framework;

namespace Game.Shop;

/// <summary>What becomes of a row whose stock is used up.</summary>
[JsonConverter(typeof(JsonStringEnumConverter<enumAfterPurchase>))]
public enum enumAfterPurchase
{
    Hold = 0,
    Soldout = 1,
    Dummy = 2,
    Delete = 3,
}

public enum enumPaymentType
{
    /// <summary>Nothing that the player holds pays for it.</summary>
    None = 0,
    Free = 1,
    Coin = 3,
    Medal = 4,
    StoryKey = 5,
}

[JsonConverter(typeof(JsonStringEnumConverter<enumSaleType>))]
public enum enumSaleType
{
    RegularSales = 0,

    /// <summary>Between two dates.</summary>
    DesignatedSalesPeriod = 1,

    /// <summary>For so long since it was first offered.</summary>
    HoursAfterConditions = 2,

    /// <summary>Its stock comes back every day.</summary>
    LimitedOfDay = 3,

    /// <summary>For so long since the player came aboard.</summary>
    StartGameTime = 4,
}

/// <summary>Something that the shop sells or exchanges.</summary>
public sealed class ShopData : SODBListManager
{
    public const int Unlimited = -1;
    public const string ReleaseAllStage = "ReleaseAllStage";
    public const string NoReleaseAllStage = "NoReleaseAllStage";

    /// <summary>So begins a condition that names a stage.</summary>
    internal const string ReleaseStage = "json_StoryNormalStage";

    public int Index;

    /// <summary>The number of its tab.</summary>
    public string ItemGroup = "";
    public string StoreID = "";
    public string Title = "";
    public string Detail = "";
    public string ItemImage = "";
    public enumAfterPurchase AfterPurchase;
    public int BuyLimit = Unlimited;

    /// <summary>"Free", "Coin", "Piece" or "StoryKey"; anything else is no currency of the game.</summary>
    public string PaymentType = "";

    /// <summary>The price of one unit, as it is shown.</summary>
    public string PaymentValue = "";

    /// <summary>What one unit gives: "Coin=300@appitem=2".</summary>
    public string ItemGet = "";
    public enumSaleType SaleType;

    /// <summary>Two dates joined by '-', or a duration in hours, minutes and seconds joined by ':'.</summary>
    public string SaleLimitDates = "";

    /// <summary>"user_15", "kitchen_3", the saved key of a stage, or one of the two names above.</summary>
    public string ReleaseCondition = "";
    public string Information = "";
    public string AuditionTime = "";
    public string ShowEndDate = "";
    public string ShowNumber = "";
    public string FirebaseID = "";

    private Dictionary<string, int>? _gives;
    private SaleWindow? _window;

    internal int Tab => int.TryParse(ItemGroup, CultureInfo.InvariantCulture, out int tab) ? tab : -1;

    internal enumPaymentType Payment => PaymentType switch
    {
        "Free" => enumPaymentType.Free,
        "Coin" => enumPaymentType.Coin,
        "Piece" or "Clover" or "Medal" => enumPaymentType.Medal,
        "StoryKey" => enumPaymentType.StoryKey,
        _ => enumPaymentType.None,
    };

    /// <summary>0 for a price that is no number.</summary>
    internal int Price => int.TryParse(PaymentValue, NumberStyles.AllowThousands, CultureInfo.InvariantCulture, out int price) ? price : 0;

    /// <summary>What one unit gives, in the order of the text.</summary>
    internal Dictionary<string, int> DictionaryItemsGet => _gives ??= ItemGetList.Read(ItemGet);

    internal DateTime? SaleLimitDates_Start => Window.Start;

    internal DateTime? SaleLimitDates_End => Window.End;

    internal TimeSpan? SaleLimitHour => Window.Lasts;

    /// <summary>Its tab says so when it has something new.</summary>
    internal bool IsAnnounced => ItemGroup is "0" or "1" or "2";

    /// <summary>Its stock is counted.</summary>
    internal bool IsLimited => IsAnnounced || BuyLimit != Unlimited;

    internal bool IsStoryKey => StoreID.Contains("storykey", StringComparison.Ordinal);

    private SaleWindow Window => _window ??= SaleWindow.Read(SaleLimitDates);

    /// <summary>From when a duration counts: from the day the player came aboard, or from the moment the row was first offered.</summary>
    internal DateTime? OfferedSince(StoreData_Json stock) =>
        ReleaseCondition == NoReleaseAllStage ? PPManager.GetDataTime(PPKey.string_UserCreate_Time) : stock.OfferedSince;
}
