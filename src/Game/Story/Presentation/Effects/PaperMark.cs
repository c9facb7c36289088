using System.Numerics;

namespace Game.Story;

/// <summary>A piece of cut paper that jumps into the picture and disappears after a moment.</summary>
public sealed class PaperMark : Component
{
    private const float JumpSeconds = 0.12f;
    private const float FadeSeconds = 0.2f;

    public float Seconds = 0.6f;                    // set by the template

    protected override void OnStart()
    {
        Vector2 size = Node.Scale;
        Node.Scale = size * 0.6f;
        new Sequence(Node)
            .Append(Node.ScaleTo(size, JumpSeconds, Ease.OutBack))
            .Interval(Seconds)
            .Append(Node.FadeTo(0f, FadeSeconds))
            .OnDone(Node.Destroy);
    }
}
