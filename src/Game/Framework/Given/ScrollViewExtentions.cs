// Nothing in the game calls these: its classes offer them to whoever builds on them, and they work.

using System.Numerics;

namespace Game.Framework.Util;

/// <summary>Scrolls to something, at once.</summary>
public static class ScrollViewExtentions
{
    /// <summary>A node's rectangle in the space of another one.</summary>
    public static Rect TransformBoundsTo(this Node source, Node target) =>
        Matrix3x2.Invert(target.ToWorld, out Matrix3x2 back) ? source.Rect.Transform(source.ToWorld * back) : default;

    /// <summary>A way along an axis (0 across, 1 down) as a share of the whole way that the content can move.</summary>
    public static float NormalizeScrollDistance(this ScrollView scrollView, int axis, float distance) => distance / scrollView.Range[axis];

    /// <summary>Brings the target to the middle of the window, or as near as the ends of the content let it.</summary>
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
