using System.Numerics;

namespace Game.Ui;

/// <summary>An animation of its node, given as curves over time. An <see cref="AnimationManager"/> beside it plays it by its name.</summary>
public sealed class Clip : Component
{
    public string Name = "";
    public float Seconds = 1f;

    // To the right and up from where the node stands
    public Curve? X;
    public Curve? Y;

    public Curve? Size;
    public Curve? Turn;

    /// <summary>Needs a <see cref="Group"/> on the node.</summary>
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
