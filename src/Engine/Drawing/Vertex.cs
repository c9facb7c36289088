using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>A corner as the GPU gets it. <see cref="Clip"/> is the visible rectangle (left, bottom, right, top), in design units as the position.</summary>
[StructLayout(LayoutKind.Sequential)]
public struct Vertex
{
    public Vector2 Position;
    public Vector2 Place;
    public uint Color;
    public float Grey;
    public Vector4 Clip;
}
