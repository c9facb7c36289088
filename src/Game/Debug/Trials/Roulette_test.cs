using Game.App;
using Game.Framework;

namespace Game.Debug;

/// <summary>Opens the wheel outside of the home scene. It can still be turned only once in half a day.</summary>
public sealed class Roulette_test : ExtendedBehaviour<SceneBaseManager>
{
    private const string Bundle = "template_roulette";

    [FromContent]
    public void SampleCreatePopup_ShowCustomPopup() => AssetBundleDownloader.Instance!.DownloadAssetBundle([Bundle], (_, isComplete, _) =>
    {
        if (isComplete)
            GC_PopupController.ShowCustomPopup(AssetBundleLoader.Load<Template>(Bundle, "Home/template_roulette/roulette")!, playSound: false);
    });
}
