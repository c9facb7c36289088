using System.Numerics;

namespace Engine;

/// <summary>Where the filled part of a picture starts.</summary>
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

/// <summary>
/// A picture that fills its node's rectangle; without a sprite it is a plain colour. A sprite's border keeps its size however large the rectangle is
/// (nine-slice).
/// </summary>
public sealed class Image : Graphic, ILayoutSize
{
    public Sprite? Sprite { get; set; }

    /// <summary>How much of it is shown, from 0 to 1.</summary>
    public float Fill { get; set; } = 1f;

    public FillFrom FillFrom { get; set; }

    /// <summary>A frame whose middle is transparent, and therefore not drawn.</summary>
    public bool IsHollow { get; set; }

    /// <summary>Glow around its outline; clear for none.</summary>
    public Color Edge { get; set; }

    /// <summary>Ripples like moving water, from 0 (none) to 1 (hardly recognisable). Masks do not affect it then.</summary>
    public float Distortion { get; set; }

    float ILayoutSize.PreferredWidth => Sprite is null ? 0f : IsSliced ? Sprite.Border.X + Sprite.Border.Z : Sprite.Size.X;

    protected internal override Rect Bounds => Sprite?.PixelsIn(Node.Rect) ?? Node.Rect;

    private bool IsSliced => Sprite is not null && Sprite.Border != Vector4.Zero;

    /// <summary>Gives the node the size of the sprite.</summary>
    public void FitNative()
    {
        if (Sprite is not null)
            Node.Size = Sprite.Size;
    }

    float ILayoutSize.PreferredHeight(float width) => Sprite is null ? 0f : IsSliced ? Sprite.Border.Y + Sprite.Border.W : Sprite.Size.Y;

    internal override bool Prepare() => Sprite?.Texture.Request() ?? true;

    protected internal override void Draw(DrawList list, in DrawScope scope)
    {
        bool hasEdge = Edge.A > 0f;
        if (hasEdge)
            list.BeginGroup(Alpha * scope.Alpha, Edge);
        uint color = hasEdge ? Color.WithAlpha(1f).Premultiplied(1f) : Color.Premultiplied(scope.Alpha);
        if (Distortion > 0f && Sprite is not null)
        {
            DrawScope own = scope;
            own.Effect = new Effect(EffectKind.Ripple, A: new Vector4(Distortion, 0f, 0f, 0f),
                B: new Vector4(Sprite.UvMin, Sprite.UvMax.X, Sprite.UvMax.Y));
            list.Add(Sprite, Bounds, Node.ToWorld, color, own);
        }
        else if (Fill >= 1f && !IsSliced)
            list.Add(Sprite, Bounds, Node.ToWorld, color, scope);
        else if (FillFrom < FillFrom.Clockwise || Fill >= 1f)
            DrawStrips(list, scope, color);
        else if (Fill > 0f)
            DrawPie(list, scope, color);
    }

    private void DrawStrips(DrawList list, in DrawScope scope, uint color)
    {
        Rect box = Node.Rect;
        Rect shown = Filled(box);
        Span<Strip> columns = [new Strip(box.Min.X, box.Max.X, 0f, 1f), default, default];
        Span<Strip> rows = [new Strip(box.Min.Y, box.Max.Y, 1f, 0f), default, default];
        int across = 1;
        int up = 1;
        if (Sprite is { } sprite)
        {
            (Vector4 border, Vector4 over) = (sprite.Border, sprite.Overhang);
            across = Strip.Split(columns, sprite.Size.X, new(border.X, border.Z), new(over.X, over.Z), new(sprite.UvMin.X, sprite.UvMax.X));
            up = Strip.Split(rows, sprite.Size.Y, new(border.Y, border.W), new(over.Y, over.W), new(sprite.UvMax.Y, sprite.UvMin.Y));
        }
        for (int i = 0; i < up; i++)
        {
            if (!rows[i].Cut(shown.Min.Y, shown.Max.Y, out Strip row))
                continue;
            for (int j = 0; j < across; j++)
            {
                if (IsHollow && i == 1 && j == 1 || !columns[j].Cut(shown.Min.X, shown.Max.X, out Strip column))
                    continue;
                var rect = new Rect(new Vector2(column.From, row.From), new Vector2(column.To, row.To));
                Span<Vertex> corners = list.Quad(scope.Picture, Sprite?.Texture, scope.Effect);
                DrawList.Write(corners, rect, new Vector2(column.UvFrom, row.UvTo), new Vector2(column.UvTo, row.UvFrom), Node.ToWorld, color);
            }
        }
    }

    /// <summary>The part of the box that is filled. It is unlimited on the full sides, since pixels may extend beyond the box.</summary>
    private Rect Filled(in Rect box)
    {
        Rect all = Rect.Everything;
        float share = Math.Clamp(Fill, 0f, 1f);
        if (share >= 1f)
            return all;
        return FillFrom switch
        {
            FillFrom.Left => all with { Max = all.Max with { X = float.Lerp(box.Min.X, box.Max.X, share) } },
            FillFrom.Right => all with { Min = all.Min with { X = float.Lerp(box.Max.X, box.Min.X, share) } },
            FillFrom.Bottom => all with { Max = all.Max with { Y = float.Lerp(box.Min.Y, box.Max.Y, share) } },
            _ => all with { Min = all.Min with { Y = float.Lerp(box.Max.Y, box.Min.Y, share) } },
        };
    }

    /// <summary>A triangle fan around the centre, two triangles in each quad.</summary>
    private void DrawPie(DrawList list, in DrawScope scope, uint color)
    {
        Rect pixels = Bounds;
        Vector2 middle = Node.Rect.Center;
        Vector2 half = pixels.Size / 2f;
        float angle = Fill * MathF.Tau;
        float corner = MathF.Atan2(half.X, half.Y);
        Span<Vector2> rim = [new(0f, half.Y), half, half with { Y = -half.Y }, -half, half with { X = -half.X }, default];
        ReadOnlySpan<float> passed = [0f, corner, MathF.PI - corner, MathF.PI + corner, MathF.Tau - corner];
        int last = 1;
        while (last < passed.Length && angle > passed[last])
            last++;
        (float sin, float cos) = MathF.SinCos(angle);
        rim[last] = new Vector2(sin, cos) * MathF.Min(half.X / MathF.Max(MathF.Abs(sin), 1e-6f), half.Y / MathF.Max(MathF.Abs(cos), 1e-6f));
        for (int i = 0; i < last; i += 2)
        {
            Span<Vertex> corners = list.Quad(scope.Picture, Sprite?.Texture, scope.Effect);
            Write(ref corners[0], Vector2.Zero);
            Write(ref corners[1], rim[i]);
            Write(ref corners[2], rim[i + 1]);
            Write(ref corners[3], rim[Math.Min(i + 2, last)]);
        }

        void Write(ref Vertex vertex, Vector2 fromMiddle)
        {
            if (FillFrom == FillFrom.Counterclockwise)
                fromMiddle.X = -fromMiddle.X;
            Vector2 point = Vector2.Clamp(middle + fromMiddle, pixels.Min, pixels.Max);
            Vector2 share = (point - pixels.Min) / pixels.Size;
            Vector2 from = Sprite?.UvMin ?? Vector2.Zero;
            Vector2 to = Sprite?.UvMax ?? Vector2.One;
            vertex.Position = Vector2.Transform(point, Node.ToWorld);
            vertex.Uv = new Vector2(float.Lerp(from.X, to.X, share.X), float.Lerp(to.Y, from.Y, share.Y));
            vertex.Color = color;
        }
    }

    /// <summary>Part of a picture along one axis: its position, and its texture coordinates.</summary>
    private readonly record struct Strip(float From, float To, float UvFrom, float UvTo)
    {
        /// <summary>
        /// Divides the first strip for a sprite of this size: into one part, or three when it has a border, which shrinks only when there is no room for it.
        /// Each pair holds a value for the lower and one for the upper end.
        /// </summary>
        public static int Split(Span<Strip> strips, float size, Vector2 border, Vector2 over, Vector2 uv)
        {
            (float from, float to) = (strips[0].From, strips[0].To);
            if (border == Vector2.Zero)
            {
                float stretch = (to - from) / size;
                strips[0] = new Strip(from - over.X * stretch, to + over.Y * stretch, uv.X, uv.Y);
                return 1;
            }
            float scale = MathF.Min(1f, (to - from) / (border.X + border.Y));
            float uvPerUnit = (uv.Y - uv.X) / (size + over.X + over.Y);
            float low = uv.X + (over.X + border.X) * uvPerUnit;
            float high = uv.Y - (over.Y + border.Y) * uvPerUnit;
            strips[0] = new Strip(from - over.X * scale, from + border.X * scale, uv.X, low);
            strips[1] = new Strip(from + border.X * scale, to - border.Y * scale, low, high);
            strips[2] = new Strip(to - border.Y * scale, to + over.Y * scale, high, uv.Y);
            return 3;
        }

        /// <summary>Returns the part between two limits; false when there is none.</summary>
        public bool Cut(float min, float max, out Strip rest)
        {
            float from = MathF.Max(From, min);
            float to = MathF.Min(To, max);
            float uvPerUnit = (UvTo - UvFrom) / (To - From);
            rest = new Strip(from, to, UvFrom + (from - From) * uvPerUnit, UvTo - (To - to) * uvPerUnit);
            return to > from;
        }
    }
}
