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
        if (NTPTimeManager.Instance is { } time)
            time.GetNow(now => Show(now ?? Clock.Date), forceGet: false);
        else
            Show(Clock.Date);

        void Show(DateTime now)
        {
            if (this.Exists())
                Banners.SetData(HomeBannerData.Worth(all, now));
        }
    }
}
