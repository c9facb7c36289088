using System.Numerics;

namespace Engine;

/// <summary>How the pixels of a draw call are computed. Rectangles are left, bottom, right, top in the units of the positions.</summary>
public enum EffectKind
{
    None,

    /// <summary>
    /// Multiplied by the alpha of <see cref="Effect.Mask"/>, of which the part B (left, top, right, bottom, from 0 to 1) lies on rectangle A.
    /// Nothing is seen outside A.
    /// </summary>
    Mask,

    /// <summary>The same turned inside out: seen where the mask is clear, and everywhere outside A.</summary>
    InverseMask,

    /// <summary>Fades out towards the edges of rectangle A over the widths B (left, bottom, right, top).</summary>
    SoftEdge,

    /// <summary>
    /// The draw's own texture is a mask of greys, which only says where the colour goes: black is covered first, white last.
    /// A.X is the coverage from 0 to 1, A.Y the softness of its edge: alpha = clamp((coverage * (1 + softness) - grey) / softness).
    /// </summary>
    Cover,

    /// <summary>Clear within a circle: A.X and A.Y are its middle, A.Z the radius, A.W the width of the soft edge around it.</summary>
    Hole,

    /// <summary>
    /// A slanting band of light crosses rectangle A: at B.X = 0 it is just about to come in at the left, at 1 it has just left at the right.
    /// B.Y, B.Z and B.W are the red, green and blue that are added in its middle, where there is a pixel to shine on.
    /// </summary>
    Shine,

    /// <summary>
    /// Ripples like moving water, as strongly as A.X says, from 0 to 1. B is the sprite's part of the texture, which sampling must not leave.
    /// </summary>
    Ripple,
}

/// <summary>Consecutive quads with equal effects share a draw call.</summary>
public readonly record struct Effect(EffectKind Kind, Texture? Mask = null, Vector4 A = default, Vector4 B = default)
{
    /// <summary>A clear circle around a point of a node, in the node's units.</summary>
    internal static Effect Hole(Node node, Vector2 middle, float radius, float softness)
    {
        float size = node.ToWorld.Size().X;
        return new Effect(EffectKind.Hole, A: new Vector4(Vector2.Transform(middle, node.ToWorld), radius * size, MathF.Max(softness * size, 0.01f)));
    }

    /// <summary>The same effect after a camera's transform.</summary>
    internal Effect SeenThrough(Camera camera)
    {
        switch (Kind)
        {
            case EffectKind.Mask or EffectKind.InverseMask or EffectKind.Shine:
                return this with { A = Seen(A, camera) };
            case EffectKind.SoftEdge:
                return this with { A = Seen(A, camera), B = B * camera.Zoom };
            case EffectKind.Hole:
                return this with { A = new Vector4(camera.ToScreen(new Vector2(A.X, A.Y)), A.Z * camera.Zoom, A.W * camera.Zoom) };
            default:
                return this;
        }
    }

    private static Vector4 Seen(Vector4 edges, Camera camera) =>
        camera.ToScreen(new Rect(new Vector2(edges.X, edges.Y), new Vector2(edges.Z, edges.W))).Edges;
}
