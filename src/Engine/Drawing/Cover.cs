using System.Numerics;

namespace Engine;

/// <summary>
/// Covers its node's rectangle with one colour, gradually: first where the mask is black, last where it is white. Without a mask it simply fades in.
/// </summary>
public sealed class Cover : Graphic
{
    /// <summary>Decoded as soon as it is set: if the cover came a frame late, the screen would flash.</summary>
    public Sprite? Mask
    {
        get;
        set
        {
            field = value;
            value?.Texture.Request();
        }
    }

    /// <summary>From 0 (nothing is covered) to 1 (everything is).</summary>
    public float Coverage { get; set; } = 1f;

    /// <summary>Width of the soft edge, as a fraction of the mask's range of greys.</summary>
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
