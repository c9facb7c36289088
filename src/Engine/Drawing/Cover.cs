using System.Numerics;

namespace Engine;

/// <summary>
/// Covers its node's rectangle with one colour, not all at once but in the shape of a mask: its black parts first, its white ones last.
/// Without a mask it simply fades in.
/// </summary>
public sealed class Cover : Graphic
{
    /// <summary>Decoded as soon as it is set: a cover that is a frame late lets the screen flash.</summary>
    public Sprite? Mask
    {
        get;
        set
        {
            field = value;
            value?.Texture.Request();
        }
    }

    /// <summary>From 0, nothing is covered, to 1, everything is.</summary>
    public float Coverage { get; set; } = 1f;

    /// <summary>How many of the mask's greys, as a share of all, are half covered at a time.</summary>
    public float Softness { get; set; } = 0.08f;

    protected internal override Rect Bounds => Node.Rect;

    protected internal override void Draw(DrawList list, in DrawScope scope)
    {
        if (Coverage <= 0f)
            return;
        bool isMasked = Mask is not null && Coverage < 1f;
        DrawScope own = scope;
        if (isMasked)
            own.Effect = new Effect(EffectKind.Cover, A: new Vector4(Coverage, MathF.Max(Softness, 0.001f), 0f, 0f));
        list.Add(isMasked ? Mask : null, Node.Rect, Node.ToWorld, Color.Premultiplied(isMasked ? scope.Alpha : scope.Alpha * Coverage), own);
    }
}
