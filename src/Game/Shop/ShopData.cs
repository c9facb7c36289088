using System.Globalization;
using System.Text.Json.Serialization;
using Game.Framework;

namespace Game.Shop;

/// <summary>What happens to a row when its stock is used up.</summary>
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
    /// <summary>Cannot be paid with anything that the player has.</summary>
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

    /// <summary>For a certain time after it was first offered.</summary>
    HoursAfterConditions = 2,

    /// <summary>Its stock is refilled every day.</summary>
    LimitedOfDay = 3,

    /// <summary>For a certain time after the player's first day.</summary>
    StartGameTime = 4,
}

/// <summary>Something that the shop sells or exchanges.</summary>
public sealed class ShopData : SODBListManager
{
    public const int Unlimited = -1;
    public const string ReleaseAllStage = "ReleaseAllStage";
    public const string NoReleaseAllStage = "NoReleaseAllStage";

    /// <summary>The prefix of conditions that name a stage.</summary>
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

    /// <summary>"Free", "Coin", "Piece" or "StoryKey"; anything else is not a currency of the game.</summary>
    public string PaymentType = "";

    /// <summary>The price of one unit, as displayed.</summary>
    public string PaymentValue = "";

    /// <summary>What one unit gives: "Paid_storykey=10@Free_storykey=2".</summary>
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

    /// <summary>0 if the price is not a number.</summary>
    internal int Price => int.TryParse(PaymentValue, NumberStyles.AllowThousands, CultureInfo.InvariantCulture, out int price) ? price : 0;

    /// <summary>What one unit gives, in the order of the text.</summary>
    internal Dictionary<string, int> DictionaryItemsGet => _gives ??= ItemGetList.Read(ItemGet);

    internal DateTime? SaleLimitDates_Start => Window.Start;

    internal DateTime? SaleLimitDates_End => Window.End;

    internal TimeSpan? SaleLimitHour => Window.Lasts;

    /// <summary>Whether its tab is marked when it is new.</summary>
    internal bool IsAnnounced => ItemGroup is "0" or "1" or "2";

    /// <summary>Whether its stock is counted.</summary>
    internal bool IsLimited => IsAnnounced || BuyLimit != Unlimited;

    internal bool IsStoryKey => StoreID.Contains("storykey", StringComparison.Ordinal);

    private SaleWindow Window => _window ??= SaleWindow.Read(SaleLimitDates);

    /// <summary>The start of a limited time: the player's first day, or the moment when the row was first offered.</summary>
    internal DateTime? OfferedSince(StoreData_Json stock) =>
        ReleaseCondition == NoReleaseAllStage ? PPManager.GetDataTime(PPKey.string_UserCreate_Time) : stock.OfferedSince;
}
