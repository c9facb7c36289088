using Game.Framework;

namespace Game.Home;

/// <summary>What is advertised.</summary>
public sealed partial class SM_Home
{
    public HomeBanner_Controller Banners = null!;       // set by the scene file

    /// <summary>Sales go by the trusted time; where there is none the device's will do.</summary>
    private void HomeBannerCheck()
    {
        List<HomeBannerData> all = TextLoader.Load<HomeBannerData>("home", "Zuv_Home_Banner");
        Run(TrustedNow.Read(now => Banners.SetData(HomeBannerData.Worth(all, now ?? Clock.Date)), forceGet: false));
    }
}
