using System.Collections;
using System.Numerics;
using Game.App;

namespace Game.Gallery;

/// <summary>A full-screen view over the scene. It opens from the centre, and does not block taps once it has closed.</summary>
public sealed class FullView : ExtendedBehaviour
{
    private const float OpenSeconds = 0.25f;
    private const float CloseSeconds = 0.2f;
    private const float CloseFadeSeconds = 0.18f;

    private Group Look => Node.GetOrAdd<Group>();

    public bool IsOpen => Look.BlocksTaps;

    public void Open() => Run(Grow());

    public void Close(Action? then) => Run(Shrink(then));

    private IEnumerator Grow()
    {
        using IDisposable taps = Taps.Block(this);
        Look.BlocksTaps = true;
        Node.Scale = new Vector2(0.5f);
        Node.Fade(0f, 1f, OpenSeconds, Ease.OutQuint);
        yield return Node.ScaleTo(1f, OpenSeconds, Ease.OutQuint);
    }

    private IEnumerator Shrink(Action? then)
    {
        using IDisposable taps = Taps.Block(this);
        Node.FadeTo(0f, CloseFadeSeconds, Ease.InQuint);
        yield return Node.ScaleTo(0.8f, CloseSeconds, Ease.InQuint);
        Look.BlocksTaps = false;
        then?.Invoke();
    }
}
