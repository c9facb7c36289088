using System.Numerics;

namespace Engine;

/// <summary>The two pictures on top of each other: effects change the main one, the other stays sharp.</summary>
public enum Picture
{
    Main,
    UI,
}

/// <summary>Quads that go to the GPU in one draw. Their vertices stand one after another: lower left, lower right, upper right, upper left.</summary>
public readonly record struct DrawCommand(Picture Picture, Texture? Texture, Effect Effect, int FirstQuad, int QuadCount);

/// <summary>How the pixels of a draw are worked out.</summary>
public enum EffectKind
{
    None,

    /// <summary>Multiplied by <see cref="Effect.Mask"/>; A is the mask's rectangle (left, bottom, right, top), B.X is 1 when it is turned inside out.</summary>
    Mask,

    /// <summary>One colour where the mask is dark enough: B.X is the coverage from 0 to 1, B.Y the softness of the edge.</summary>
    Cover,

    /// <summary>Towards white by B.X.</summary>
    Whiten,

    /// <summary>A band of light at B.X (0 to 1 across the sprite), B.Y wide, B.Z strong.</summary>
    Shine,
}

public readonly record struct Effect(EffectKind Kind, Texture? Mask = null, Vector4 A = default, Vector4 B = default);
