using Game.App;
using Game.Framework;

namespace Game.Engagement;

/// <summary>Offers what the player has reached to his friends. There is no post on this river yet, and the button says so.</summary>
public sealed class ShareBtnController : ExtendedBehaviour
{
    /// <summary>The chapter whose reward waits.</summary>
    public string Chapter { get; private set; } = "";

    public void Set_btnStatus(string chapter) => Chapter = chapter;

    [FromContent]
    public void btn_Share_click() => AppScene.instance?.ShowOverflowNotice(GlobalText.Get_Common("Share_ToCome"));
}
