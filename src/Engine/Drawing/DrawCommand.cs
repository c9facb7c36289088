namespace Engine;

/// <summary>The two pictures of which a frame consists. Effects apply to the main one; that of the UI, on top of it, stays sharp.</summary>
public enum ScreenPicture
{
    Main,
    UI,
}

/// <summary>
/// Quads that go to the GPU in one draw call. The vertices of each: lower left, lower right, upper right, upper left, or clockwise when it is mirrored. Two
/// corners may coincide. Without a texture it is a plain colour.
/// </summary>
public readonly record struct DrawCommand(ScreenPicture Picture, Texture? Texture, Effect Effect, int FirstQuad, int QuadCount, OpacityGroup Group = default);

/// <summary>
/// Draws with the same number are flattened before they fade: they cover each other as if opaque, and share one outline, which may glow. Number 0 means no
/// group.
/// </summary>
public readonly record struct OpacityGroup(int Number, float Alpha, Color Edge)
{
    /// <summary>Width of the glow around the outline, in design units.</summary>
    public const float EdgeReach = 5f;
}
