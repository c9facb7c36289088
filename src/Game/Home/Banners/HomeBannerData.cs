using Game.Framework;
using Game.Shop;

namespace Game.Home;

/// <summary>What the foyer advertises.</summary>
public sealed class HomeBannerData
{
    private const string Missions = "banner_home_mission";

    /// <summary>Its picture, by which it is also known.</summary>
    public string BannerImage { get; set; } = "";

    /// <summary>Where a tap leads.</summary>
    public string GoToScene { get; set; } = "";

    /// <summary>What it offers; empty for nothing that could be sold out.</summary>
    public string StoreID { get; set; } = "";

    public string SaleLimitDates { get; set; } = "";

    /// <summary>Those that are worth looking at, in their order.</summary>
    public static List<HomeBannerData> Worth(List<HomeBannerData> all, DateTime now)
    {
        int done = PPManager.GetInt(PPKey.int_Mission_BeginnerMission_Clear) == 1 ? all.FindIndex(banner => banner.BannerImage == Missions) : -1;
        return [.. all.Where((banner, index) => index != done && banner.IsOffered(now))];
    }

    /// <summary>The dates only count for what is sold. One date is a beginning.</summary>
    private bool IsOffered(DateTime now)
    {
        if (StoreID == "")
            return true;
        if (PPManager.GetJson<StoreData_Json>(PPKey.json_StoreData(StoreID)) is { Stock: 0 })
            return false;
        return SaleLimitDates.Contains('-') ? SaleWindow.Read(SaleLimitDates).Contains(now) : !(now < SaleLimitDates.ToDateTime());
    }
}
