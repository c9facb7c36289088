namespace Engine;

/// <summary>The two pictures on top of each other: effects change the main one, the other stays sharp.</summary>
public enum Picture
{
    Main,
    UI,
}

/// <summary>
/// Quads that go to the GPU in one draw. Their vertices stand one after another: lower left, lower right, upper right, upper left, or the other
/// way round when the thing is mirrored. Two corners may lie on one point. Without a texture it is all colour.
/// </summary>
public readonly record struct DrawCommand(Picture Picture, Texture? Texture, Effect Effect, int FirstQuad, int QuadCount, Whole Whole = default);

/// <summary>
/// Draws of one number hide each other as if they were solid, are seen through as one thing, and have one edge around all of them, which may shine.
/// Number 0 is each for itself.
/// </summary>
public readonly record struct Whole(int Number, float Alpha, Color Edge)
{
    /// <summary>So far the light of an edge reaches, in design units.</summary>
    public const float EdgeReach = 5f;
}
