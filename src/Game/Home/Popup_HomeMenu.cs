using Game.App;
using Game.Framework;
using Game.Ui;

namespace Game.Home;

/// <summary>The menu that the header opens over every screen.</summary>
public sealed class Popup_HomeMenu : ExtendedBehaviour, IHomeMenu
{
    private const float CloseAfterSeconds = 0.3f;

    public void Init(Node menu)
    {
        AppScene.HeaderMng?.ChangeRenderingMode(HeaderRenderingMode.UI);
        Get<DOTw_CommonAnimations>()!.DoFadeInAnimation(Node.Part("MainContents").GetChilds());
    }

    [FromContent]
    public void MoveTo(SceneName scene)
    {
        SceneLoadManager.Instance?.LoadScene(scene);
        Tween.Call(Node, CloseAfterSeconds, Close);             // in the dark
    }

    [FromContent]
    public void CloseByBackKey()
    {
        PlaySound("cancel");
        Close();
        AppScene.HeaderMng?.ChangeRenderingMode(HeaderRenderingMode.PopupFront);
    }

    private void Close()
    {
        Node? menu = Node;
        GC_PopupController.CloseCustomPopup(ref menu);
    }
}
