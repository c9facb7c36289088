using Game.Framework;
using Game.Ui;

namespace Game.App;

/// <summary>A bar with news that slides in, stays for a moment and slides out. Then the next one is shown.</summary>
public sealed class AnimatioNoticebar : AnimationManager
{
    private const string ClipName = "Am_Noticebar";
    private const float BeforeSeconds = 0.02f;
    private const float StaySeconds = 1.5f;

    public void SetTextAndImageData(bool icon, string text)
    {
        Node.Part("IconSetField").Active = icon;
        Node.Part("TextField").Active = !icon;
        Node.Part<Text>(icon ? "IconSetField/text" : "TextField/text").Value = text;
    }

    public void StartPopupNoticeAnimation() => Wait(BeforeSeconds, () => PlayAnimation(ClipName));

    protected override void Animation_Finished() => Wait(StaySeconds, () => PlayAnimation(ClipName, reverse: true));

    protected override void Animation_Init()
    {
        Node.Destroy();
        Tree.Tagged(GlobalData.Tag_SceneManager)?.Get<SceneBaseManager>()?.NoticebarAnimationFinish();
    }
}
