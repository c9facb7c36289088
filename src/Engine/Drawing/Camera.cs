using System.Numerics;

namespace Engine;

/// <summary>
/// Shows its node's position in the world at the centre of the screen. Everything outside a canvas is seen through the camera of its picture; without one, the
/// origin of the world is at the centre.
/// </summary>
public sealed class Camera : Component
{
    public ScreenPicture Picture { get; set; }

    /// <summary>2 shows everything twice as large.</summary>
    public float Zoom { get; set; } = 1f;

    public Vector2 ToScreen(Vector2 world) => (world - Node.WorldPosition) * Zoom;

    public Vector2 ToWorld(Vector2 screen) => screen / Zoom + Node.WorldPosition;

    internal Rect ToScreen(in Rect world) => new(ToScreen(world.Min), ToScreen(world.Max));

    internal Rect ToWorld(in Rect screen) => new(ToWorld(screen.Min), ToWorld(screen.Max));
}
