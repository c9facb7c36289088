using System.Numerics;

namespace Game.Ui;

/// <summary>Catches all taps on its node, except those on another node.</summary>
public sealed class HoledArea : WorldGraphic
{
    public Node Hole = null!;                       // set by the template

    public HoledArea() => CatchesTaps = true;

    protected override bool Covers(Vector2 point) =>
        base.Covers(point) && Matrix3x2.Invert(Hole.ToWorld, out Matrix3x2 back) && !Hole.Rect.Contains(Vector2.Transform(point, back));

    protected override void Draw(DrawList list, in DrawScope scope)
    {
    }
}
