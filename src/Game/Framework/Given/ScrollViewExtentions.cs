// These members work, but the game itself does not call them.

using System.Numerics;

namespace Game.Framework.Util;

/// <summary>Scrolls to a node without animation.</summary>
public static class ScrollViewExtentions
{
    /// <summary>A node's rectangle in the coordinates of another one.</summary>
    public static Rect TransformBoundsTo(this Node source, Node target) =>
        Matrix3x2.Invert(target.ToWorld, out Matrix3x2 back) ? source.Rect.Transform(source.ToWorld * back) : default;

    /// <summary>A distance along an axis (0 horizontal, 1 vertical) as a fraction of the scroll range.</summary>
    public static float NormalizeScrollDistance(this ScrollView scrollView, int axis, float distance) => distance / scrollView.Range[axis];

    /// <summary>Scrolls the target to the centre, or as close as the ends of the content allow.</summary>
    public static void ScrollToCenterVertically(this ScrollView scrollView, Node target) => scrollView.Move(WayToCenter(scrollView, target) * -Vector2.UnitY);

    /// <inheritdoc cref="ScrollToCenterVertically"/>
    public static void ScrollToCenterHorizontal(this ScrollView scrollView, Node target) => scrollView.Move(WayToCenter(scrollView, target) * Vector2.UnitX);

    private static void Move(this ScrollView scrollView, Vector2 way)
    {
        scrollView.Stop();
        scrollView.Position = Vector2.Clamp(scrollView.Position + way, Vector2.Zero, scrollView.Range);
    }

    private static Vector2 WayToCenter(ScrollView scrollView, Node target)
    {
        Node window = scrollView.Content!.Parent!;
        return target.TransformBoundsTo(window).Center - window.Rect.Center;
    }
}
