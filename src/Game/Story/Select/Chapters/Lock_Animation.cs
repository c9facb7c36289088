using System.Numerics;
using Game.App;
using Game.Ui;

namespace Game.Story;

/// <summary>A lock that shakes, springs open and is gone. Taps are off from then on; whoever plays it switches them on.</summary>
public sealed class Lock_Animation : ExtendedBehaviour
{
    private Image Image_Key => Get<Image>()!;

    private Node Rec_Key => Node;

    public void Init()
    {
        Image_Key.Alpha = 1f;
        Rec_Key.Scale = Vector2.One;
    }

    public void PlayAnimation_UnLock(Action? completion = null)
    {
        TapDisable();
        float shake = MyExDOTween.DODuration(1.3f);
        new Sequence(Node)
            .Callback(() => AudioExtentions.Play("ui/unlock2"))
            .Append(Rec_Key.PunchPosition(new Vector2(10f, 0f), shake))
            .Join(Rec_Key.ScaleTo(0.8f, shake))
            .Append(Rec_Key.ScaleTo(1.8f, MyExDOTween.DODuration(0.4f)))
            .Join(Image_Key.FadeTo(0f, MyExDOTween.DODuration(0.8f)))
            .Delay(MyExDOTween.DODuration(1f))
            .OnDone(() =>
            {
                Rec_Key.Scale = Vector2.One;
                completion?.Invoke();
            });
    }

    protected override void OnCreated() => Init();
}
