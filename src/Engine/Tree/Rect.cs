using System.Numerics;

namespace Engine;

/// <summary>An axis-aligned rectangle; y grows upwards.</summary>
public readonly record struct Rect(Vector2 Min, Vector2 Max)
{
    public static readonly Rect Everything = new(new Vector2(-1e9f), new Vector2(1e9f));

    public Vector2 Size => Max - Min;

    public Vector2 Center => (Min + Max) / 2;

    public float Width => Max.X - Min.X;

    public float Height => Max.Y - Min.Y;

    /// <summary>Left, bottom, right, top.</summary>
    public Vector4 Edges => new(Min, Max.X, Max.Y);

    public bool IsEmpty => Max.X <= Min.X || Max.Y <= Min.Y;

    public bool Contains(Vector2 point) => point.X >= Min.X && point.Y >= Min.Y && point.X <= Max.X && point.Y <= Max.Y;

    public bool Overlaps(in Rect other) => Min.X < other.Max.X && other.Min.X < Max.X && Min.Y < other.Max.Y && other.Min.Y < Max.Y;

    public Rect Intersect(in Rect other) => new(Vector2.Max(Min, other.Min), Vector2.Min(Max, other.Max));

    /// <summary>The bounding box of this rectangle after a transform.</summary>
    public Rect Transform(in Matrix3x2 by)
    {
        Vector2 a = Vector2.Transform(Min, by);
        Vector2 b = Vector2.Transform(Max, by);
        Vector2 c = Vector2.Transform(new Vector2(Min.X, Max.Y), by);
        Vector2 d = Vector2.Transform(new Vector2(Max.X, Min.Y), by);
        return new Rect(Vector2.Min(Vector2.Min(a, b), Vector2.Min(c, d)), Vector2.Max(Vector2.Max(a, b), Vector2.Max(c, d)));
    }
}
