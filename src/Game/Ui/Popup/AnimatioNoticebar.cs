using Game.Framework;

namespace Game.Ui;

/// <summary>A bar with news that comes in, stays a moment and goes.</summary>
public sealed class AnimatioNoticebar : ExtendedBehaviour
{
    public void SetTextAndImageData(bool icon, string text)
    {
        Node.Find("IconSetField")!.Active = icon;
        Node.Find("TextField")!.Active = !icon;
        Node.Find(icon ? "IconSetField/text" : "TextField/text")!.Get<Text>()!.Value = text;
    }

    public void StartPopupNoticeAnimation()
    {
    }
}
