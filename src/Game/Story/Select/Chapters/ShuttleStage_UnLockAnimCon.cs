using Game.App;
using Game.Ui;

namespace Game.Story;

/// <summary>Shows on a card that the extra chapter is unlocked: its lock breaks, and its name comes out of the mist. Then it waits for a tap.</summary>
public sealed class ShuttleStage_UnLockAnimCon : ExtendedBehaviour
{
    // Set by the template
    public Group Canvas = null!;
    public Image Image_shuffle = null!;
    public Image Image_TxtFade = null!;
    public Lock_Animation Lock_Animation = null!;
    public Node Tapscreen = null!;

    public void ShowAnimation(Action endAction)
    {
        IDisposable taps = Taps.Block(this);
        Lock_Animation.Init();
        Tapscreen.Part<UIButton>("Button").Clicked += endAction;
        Tapscreen.Active = false;
        Canvas.Alpha = 0f;
        Image_TxtFade.Alpha = 0.5f;
        Image_shuffle.Alpha = 0f;
        new Sequence(Node)
            .Interval(0.8f)
            .Callback(() => AudioExtentions.Play("ui/storynext"))
            .Append(Canvas.FadeTo(1f, 0.2f))
            .Interval(0.5f)
            .Callback(() => Lock_Animation.PlayAnimation_UnLock())
            .Interval(2.35f)
            .Append(Image_shuffle.FadeTo(1f, 0.2f))
            .Join(Image_TxtFade.FadeTo(0f, 0.2f))
            .Interval(0.2f)
            .Callback(() => Tapscreen.Active = true)
            .OnDone(taps.Dispose);
    }
}
