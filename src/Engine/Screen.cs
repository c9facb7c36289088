using System.Numerics;

namespace Engine;

/// <summary>
/// The picture's shape. A scene is laid out for 2778 x 1284 units (2778 x 1713 on screens of 1.7 to 1 and less), of which the window shows as much as fits its
/// shape. When that changes, <c>OnScreenChanged</c> is called on all components.
/// </summary>
public static class Screen
{
    public const float FullWidth = 2778f;
    public const float PhoneHeight = 1284f;
    public const float TabletHeight = 1713f;
    public const double TabletRatio = 1.7;

    /// <summary>Bars of a pixel or two would look like a mistake, so below this share of the window there are none.</summary>
    private const float NoBar = 0.005f;

    private static readonly PerWorld<State> Here = new(() => new State());

    /// <summary>What the open scene shows, in design units; the origin is in its middle.</summary>
    public static Vector2 Size => Here.Value.Size;

    /// <summary>A high screen: it shows more above and below, and less at the sides.</summary>
    public static bool IsTablet => Size.X / Size.Y <= TabletRatio;

    /// <summary>Where the picture stands in the window, in whole pixels from the top left; the rest is black.</summary>
    public static Rect PictureInWindow
    {
        get
        {
            State here = Here.Value;
            Vector2 size = Vector2.Round(here.Size * MathF.Min(here.Window.X / here.Size.X, here.Window.Y / here.Size.Y));
            Vector2 corner = Vector2.Round((here.Window - size) / 2);
            return new Rect(corner, corner + size);
        }
    }

    /// <summary>Pixels of the window to a design unit.</summary>
    public static float PixelsPerUnit => PictureInWindow.Width / Size.X;

    /// <summary>Sets the window's size, in pixels.</summary>
    public static void Resize(int width, int height)
    {
        State here = Here.Value;
        var window = new Vector2(MathF.Max(1, width), MathF.Max(1, height));
        if (here.Window == window)
            return;
        here.Window = window;
        Fit(here.Narrowest, here.Widest);
    }

    /// <summary>A point of the window, in pixels from the top left, in design units from the middle.</summary>
    public static Vector2 FromWindow(Vector2 pixel)
    {
        Rect picture = PictureInWindow;
        Vector2 share = (pixel - picture.Min) / picture.Size;
        return new Vector2(share.X - 0.5f, 0.5f - share.Y) * Size;
    }

    /// <summary>The inverse of <see cref="FromWindow"/>.</summary>
    public static Vector2 ToWindow(Vector2 point)
    {
        Rect picture = PictureInWindow;
        return picture.Min + new Vector2(point.X / Size.X + 0.5f, 0.5f - point.Y / Size.Y) * picture.Size;
    }

    /// <summary>How much of the design a window of this size shows.</summary>
    public static Vector2 SizeFor(Vector2 window)
    {
        float height = window.X / window.Y <= TabletRatio ? TabletHeight : PhoneHeight;
        return window / MathF.Max(window.X / FullWidth, window.Y / height);
    }

    /// <summary>Adapts to the window's shape, now and whenever it changes, within these limits of width to height. Beyond them it has black bars.</summary>
    public static void Fit(float narrowest = 0f, float widest = float.MaxValue)
    {
        State here = Here.Value;
        (here.Narrowest, here.Widest) = (narrowest, widest);
        float ratio = here.Window.X / here.Window.Y;
        float shown = Math.Clamp(ratio, narrowest, widest);
        if (MathF.Abs(shown - ratio) < ratio * NoBar)
            shown = ratio;
        Vector2 used = shown < ratio ? here.Window with { X = here.Window.Y * shown } : here.Window with { Y = here.Window.X / shown };
        Vector2 size = SizeFor(used);
        if (here.Size == size)
            return;
        here.Size = size;
        World.Current.ScreenChanged();
    }

    private sealed class State
    {
        public Vector2 Window = new(1389, 642);
        public Vector2 Size = new(FullWidth, PhoneHeight);
        public float Narrowest;
        public float Widest = float.MaxValue;
    }
}
