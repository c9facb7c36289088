using Game.App;
using Game.Backend;
using Game.Framework;
using Game.Ui;

namespace Game.Home;

/// <summary>Banners beside the news, with links.</summary>
public sealed class NewsBannerManager : ExtendedBehaviour
{
    private const float SceneSeconds = 0.4f;

    public Node goListParent = null!;               // set by the template; its first child is the pattern of a banner

    private static AWS_APIManager Backend => AWS_APIManager.AWS_APIManagerInstance!;

    public void SetupNewsBanner()
    {
        foreach (Row banner in Backend.KnownNewsBanner)
        {
            Node made = goListParent.Children[0].Copy(goListParent);
            made.Active = true;
            made.Get<UIButton>()!.Clicked += () => Follow(banner);
            Run(Backend.GetTexture($"NewsImage/BannerList/{banner.Text("banner_name")}", made.Get<Image>()!, setNativeSize: true));
        }
    }

    /// <summary>Opens the banner's web page or scene. Unknown names do nothing.</summary>
    private static void Follow(Row banner)
    {
        GC_PopupController.PopupClose(isAll: true);
        EventManager.Instance?.FirebaseLogEvent("select_content", ("item_id", $"newsbanner_{banner.Text("id")}"));
        string goal = banner.Text("jump_to");
        if (goal.Contains("http", StringComparison.Ordinal))
        {
            Device.Current.OpenPage(goal);
            return;
        }
        if (goal is "Work" or "Assist")
        {
            GlobalData.MiniGame_Mode = goal == "Work" ? MiniGameMode.TapJob : MiniGameMode.TimeJob;
            goal = nameof(SceneName.MiniGame);
        }
        if (Enum.TryParse(goal, out SceneName scene) && Scenes.Exists(scene.ToString()))
            SceneLoadManager.Instance?.LoadScene(scene, SceneSeconds);
    }
}
