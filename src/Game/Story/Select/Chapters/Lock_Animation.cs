using System.Numerics;
using Game.App;
using Game.Ui;

namespace Game.Story;

/// <summary>A lock that shakes, springs open and disappears.</summary>
public sealed class Lock_Animation : ExtendedBehaviour
{
    private Image Picture => Get<Image>()!;

    public void Init()
    {
        Picture.Alpha = 1f;
        Node.Scale = Vector2.One;
    }

    public void PlayAnimation_UnLock(Action? completion = null)
    {
        float shake = MyExDOTween.DODuration(1.3f);
        new Sequence(Node)
            .Callback(() => AudioExtentions.Play("ui/unlock2"))
            .Append(Node.PunchPosition(new Vector2(10f, 0f), shake))
            .Join(Node.ScaleTo(0.8f, shake))
            .Append(Node.ScaleTo(1.8f, MyExDOTween.DODuration(0.4f)))
            .Join(Picture.FadeTo(0f, MyExDOTween.DODuration(0.8f)))
            .Delay(MyExDOTween.DODuration(1f))
            .OnDone(() =>
            {
                Node.Scale = Vector2.One;
                completion?.Invoke();
            });
    }

    protected override void OnCreated() => Init();
}
