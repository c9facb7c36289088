using Game.Framework;
using Game.Shop;

namespace Game.Home;

/// <summary>A banner in the lobby, permanent or limited by dates. A banner for an item is shown only while the player can get that item.</summary>
public sealed class HomeBannerData
{
    /// <summary>Shown until the first missions are completed.</summary>
    private const string ForBeginners = "banner_home_mission";

    /// <summary>Its picture, which is also its id.</summary>
    public string BannerImage { get; set; } = "";

    /// <summary>The scene that a tap opens.</summary>
    public string GoToScene { get; set; } = "";

    /// <summary>The advertised item; empty for none.</summary>
    public string StoreID { get; set; } = "";

    /// <summary>A single date is the start.</summary>
    public string SaleLimitDates { get; set; } = "";

    /// <summary>Returns the banners to show now, in their order. If several items share a banner, it is listed once.</summary>
    public static List<HomeBannerData> Worth(List<HomeBannerData> all, DateTime now) =>
        [.. all.Where(banner => banner.IsOffered(now)).DistinctBy(banner => banner.BannerImage)];

    private bool IsOffered(DateTime now)
    {
        if (BannerImage == ForBeginners && PPManager.GetInt(PPKey.int_Mission_BeginnerMission_Clear) == 1)
            return false;
        string dates = SaleLimitDates.Contains('-') ? SaleLimitDates : $"{SaleLimitDates} -";
        return SaleWindow.Read(dates).Contains(now)
            && (StoreID == "" || PurchaseManager.Instance?.GetItemWithID(StoreID) is { } ware && ShopShelves.HasNow(ware, now));
    }
}
