using Game.Framework;
using Game.Shop;

namespace Game.Home;

/// <summary>What the foyer advertises, for ever or from one date to another; a ware only as long as it can be had.</summary>
public sealed class HomeBannerData
{
    /// <summary>Goes with the last of the first missions.</summary>
    private const string ForBeginners = "banner_home_mission";

    /// <summary>Its picture, by which it is also known.</summary>
    public string BannerImage { get; set; } = "";

    /// <summary>Where a tap leads.</summary>
    public string GoToScene { get; set; } = "";

    /// <summary>The ware; empty for anything else.</summary>
    public string StoreID { get; set; } = "";

    /// <summary>One date alone is the first day.</summary>
    public string SaleLimitDates { get; set; } = "";

    /// <summary>The banners that advertise something now, in their order. One that several wares share comes once.</summary>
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
