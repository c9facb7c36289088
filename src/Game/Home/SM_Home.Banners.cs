using Game.Framework;

namespace Game.Home;

/// <summary>The banners.</summary>
public sealed partial class SM_Home
{
    public HomeBanner_Controller Banners = null!;       // set by the scene file

    /// <summary>Dates are compared with the trusted time, or with the device's if there is none.</summary>
    private void HomeBannerCheck()
    {
        List<HomeBannerData> all = TextLoader.Load<HomeBannerData>("home", "Zuv_Home_Banner");
        Run(TrustedNow.Read(now => Banners.SetData(HomeBannerData.Worth(all, now ?? Clock.Date)), forceGet: false));
    }
}
