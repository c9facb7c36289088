using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>A corner of a quad, in the GPU's layout.</summary>
[StructLayout(LayoutKind.Sequential)]
public struct Vertex
{
    public Vector2 Position;
    public Vector2 Uv;
    public uint Color;

    /// <summary>
    /// At 0 the colours stay as they are; up to 1 they turn grey, down to -1 white. At 2 only the red of the picture counts, at 3 the green, at 4 the
    /// blue. The alpha stays.
    /// </summary>
    public float Tone;

    /// <summary>The visible rectangle: left, bottom, right, top, in design units as the position.</summary>
    public Vector4 Clip;
}
