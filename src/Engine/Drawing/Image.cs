using System.Numerics;

namespace Engine;

/// <summary>From where a picture is filled.</summary>
public enum FillFrom
{
    Left,
    Right,
    Bottom,
    Top,

    /// <summary>From the top all the way round.</summary>
    Clockwise,
    Counterclockwise,
}

/// <summary>A picture that fills its node's rectangle; without a sprite it is one colour. A sprite with a border keeps its corners.</summary>
public sealed class Image : Graphic, ILayoutSize
{
    public Sprite? Sprite { get; set; }

    /// <summary>How much of it is shown, from 0 to 1.</summary>
    public float Fill { get; set; } = 1f;

    public FillFrom FillFrom { get; set; }

    float ILayoutSize.PreferredWidth => Sprite?.Size.X ?? 0f;

    protected internal override Rect Reach => Sprite?.PixelsIn(Node.Rect) ?? Node.Rect;

    /// <summary>Gives the node the size of the sprite.</summary>
    public void FitNative()
    {
        if (Sprite is not null)
            Node.Size = Sprite.Size;
    }

    float ILayoutSize.PreferredHeight(float width) => Sprite?.Size.Y ?? 0f;

    protected internal override void Draw(DrawList list, in DrawScope scope)
    {
        Span<Vertex> corners = list.Quad(scope.Picture, Sprite?.Texture, scope.Effect);
        Rect rect = Reach;
        uint color = Color.Premultiplied(scope.Alpha);
        Vector2 from = Sprite?.PlaceMin ?? Vector2.Zero;
        Vector2 to = Sprite?.PlaceMax ?? Vector2.One;
        corners[0] = new Vertex { Position = Vector2.Transform(rect.Min, Node.ToWorld), Place = new Vector2(from.X, to.Y), Color = color };
        corners[1] = new Vertex { Position = Vector2.Transform(new Vector2(rect.Max.X, rect.Min.Y), Node.ToWorld), Place = to, Color = color };
        corners[2] = new Vertex { Position = Vector2.Transform(rect.Max, Node.ToWorld), Place = new Vector2(to.X, from.Y), Color = color };
        corners[3] = new Vertex { Position = Vector2.Transform(new Vector2(rect.Min.X, rect.Max.Y), Node.ToWorld), Place = from, Color = color };
    }
}
