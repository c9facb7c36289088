using Game.Framework;
using Game.Ui;

namespace Game.Home;

/// <summary>The menu that the header opens over every screen.</summary>
public sealed class Popup_HomeMenu : ExtendedBehaviour, IHomeMenu
{
    private const float SoundVolume = 0.4f;
    private const float CloseAfterSeconds = 0.3f;

    public void Init(Node menu)
    {
        AppScene.HeaderMng?.ChangeRenderingMode(HeaderRenderingMode.UI);
        Get<DOTw_CommonAnimations>()!.DoFadeInAnimation(Node.Find("MainContents")!.GetChilds());
    }

    [FromContent]
    public void MoveTo(SceneName scene)
    {
        SceneLoadManager.Instance?.LoadScene(scene);
        Tween.Call(Node, CloseAfterSeconds, () => AppScene.HeaderMng?.ClosePopup_HomeMenu());       // in the dark
    }

    [FromContent]
    public void CloseByBackKey()
    {
        AudioManager.AudioManagerInstance?.PlaySE("cancel", SoundVolume);
        AppScene.HeaderMng?.ClosePopup_HomeMenu();
        AppScene.HeaderMng?.ChangeRenderingMode(HeaderRenderingMode.PopupFront);
    }
}
