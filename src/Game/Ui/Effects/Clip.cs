using System.Numerics;

namespace Game.Ui;

/// <summary>An animation of its node, defined by curves over time. The <see cref="AnimationManager"/> on the same node plays it by name.</summary>
public sealed class Clip : Component
{
    public string Name = "";
    public float Seconds = 1f;

    // Offsets to the right and up, relative to the node's position
    public Curve? X;
    public Curve? Y;

    public Curve? Size;
    public Curve? Turn;

    /// <summary>Requires a <see cref="Group"/> on the node.</summary>
    public Curve? Alpha;

    internal void Show(float time, Vector2 home)
    {
        if (X is not null || Y is not null)
            Node.AnchoredPosition = home + new Vector2(X?.At(time) ?? 0f, Y?.At(time) ?? 0f);
        if (Size is not null)
            Node.Scale = new Vector2(Size.At(time));
        if (Turn is not null)
            Node.Rotation = Turn.At(time);
        if (Alpha is not null && Get<Group>() is { } group)
            group.Alpha = Alpha.At(time);
    }
}
