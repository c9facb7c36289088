using System.Numerics;
using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>
/// Everything that the window draws in one frame. The arrays are reused; consecutive quads with the same texture and effect share a draw call.
/// </summary>
public sealed class DrawList
{
    private Vertex[] _vertices = new Vertex[4096];
    private DrawCommand[] _commands = new DrawCommand[256];
    private int _quadCount;
    private int _commandCount;
    private int _groupCount;
    private OpacityGroup _group;

    public ReadOnlySpan<Vertex> Vertices => _vertices.AsSpan(0, _quadCount * 4);

    public ReadOnlySpan<DrawCommand> Commands => _commands.AsSpan(0, _commandCount);

    /// <summary>Something is missing in this frame until its pictures are decoded: the window may keep the last frame for a moment.</summary>
    public bool IsIncomplete { get; set; }

    internal int QuadCount => _quadCount;

    public void Clear()
    {
        IsIncomplete = false;
        _quadCount = 0;
        _commandCount = 0;
        _groupCount = 0;
    }

    /// <summary>Room for the four corners of a quad: lower left, lower right, upper right, upper left. The caller fills all of them.</summary>
    public Span<Vertex> Quad(ScreenPicture picture, Texture? texture, in Effect effect) => Quads(1, picture, texture, effect);

    /// <summary>The same for several quads at once. Fill them before you ask for more: the array may have to grow.</summary>
    public Span<Vertex> Quads(int count, ScreenPicture picture, Texture? texture, in Effect effect)
    {
        while ((_quadCount + count) * 4 > _vertices.Length)
            Array.Resize(ref _vertices, _vertices.Length * 2);
        if (_commandCount > 0 && Continues(_commands[_commandCount - 1], picture, texture, effect))
            _commands[_commandCount - 1] = _commands[_commandCount - 1] with { QuadCount = _commands[_commandCount - 1].QuadCount + count };
        else
            Begin(new DrawCommand(picture, texture, effect, _quadCount, count, _group));
        Span<Vertex> room = _vertices.AsSpan(_quadCount * 4, count * 4);
        _quadCount += count;
        return room;
    }

    /// <summary>
    /// Puts what a graphic adds from now on into one <see cref="OpacityGroup"/>: as it fades, no arm shows through the coat, and the outline runs around the
    /// whole. Its own colours must be opaque.
    /// </summary>
    internal void BeginGroup(float alpha, Color edge) => _group = alpha >= 1f && edge.A <= 0f ? default : new OpacityGroup(++_groupCount, MathF.Min(alpha, 1f), edge);

    /// <summary>A whole sprite, or a plain colour, on a rectangle of some node.</summary>
    public void Add(Sprite? sprite, in Rect pixels, in Matrix3x2 toWorld, uint color, in DrawScope scope) =>
        Write(Quad(scope.Picture, sprite?.Texture, scope.Effect), pixels, sprite?.UvMin ?? Vector2.Zero, sprite?.UvMax ?? Vector2.One, toWorld, color);

    /// <summary>Fills the corners of an upright rectangle. Texture coordinates grow downwards, so the upper left corner has the smallest.</summary>
    internal static void Write(Span<Vertex> corners, in Rect rect, Vector2 uvMin, Vector2 uvMax, in Matrix3x2 toWorld, uint color)
    {
        Vector2 corner = Vector2.Transform(rect.Min, toWorld);
        Vector2 along = new Vector2(toWorld.M11, toWorld.M12) * rect.Width;
        Vector2 up = new Vector2(toWorld.M21, toWorld.M22) * rect.Height;
        Write(ref corners[0], corner, new Vector2(uvMin.X, uvMax.Y), color);
        Write(ref corners[1], corner + along, uvMax, color);
        Write(ref corners[2], corner + along + up, new Vector2(uvMax.X, uvMin.Y), color);
        Write(ref corners[3], corner + up, uvMin, color);
    }

    /// <summary>Removes all quads after the first <paramref name="quads"/>.</summary>
    internal void Truncate(int quads)
    {
        _quadCount = quads;
        while (_commandCount > 0 && _commands[_commandCount - 1].FirstQuad >= quads)
            _commandCount--;
        if (_commandCount > 0)
            _commands[_commandCount - 1] = _commands[_commandCount - 1] with { QuadCount = quads - _commands[_commandCount - 1].FirstQuad };
    }

    /// <summary>Lights all quads since <paramref name="first"/> in one colour, and returns the tone to use with it.</summary>
    internal float Light(int first, Color light)
    {
        foreach (ref Vertex vertex in _vertices.AsSpan(first * 4, (_quadCount - first) * 4))
            vertex.Color = light.On(vertex.Color);
        return light.R >= light.G && light.R >= light.B ? 2f : light.G >= light.B ? 3f : 4f;
    }

    /// <summary>Applies clip, tone and camera to all quads since <paramref name="first"/>.</summary>
    internal void Finish(int first, in Rect clip, float tone, Camera? camera)
    {
        _group = default;
        Span<Vertex> vertices = _vertices.AsSpan(first * 4, (_quadCount - first) * 4);
        Vector4 edges = (camera?.ToScreen(clip) ?? clip).Edges;
        foreach (ref Vertex vertex in vertices)
        {
            vertex.Clip = edges;
            vertex.Tone = tone;
        }
        if (camera is not null)
        {
            foreach (ref Vertex vertex in vertices)
                vertex.Position = camera.ToScreen(vertex.Position);
        }
        for (int i = 0; i < vertices.Length && clip != Rect.Everything; i += 4)
            Trim(vertices.Slice(i, 4), new Vector2(edges.X, edges.Y), new Vector2(edges.Z, edges.W));
    }

    /// <summary>Cuts an upright quad of one colour to its clip, so that the GPU need not test each pixel.</summary>
    private static void Trim(Span<Vertex> quad, Vector2 min, Vector2 max)
    {
        (Vertex low, Vertex high) = (quad[0], quad[2]);
        (Vector2 from, Vector2 to) = (Vector2.Clamp(low.Position, min, max), Vector2.Clamp(high.Position, min, max));
        Vector2 size = high.Position - low.Position;
        bool isCut = from != low.Position || to != high.Position;
        if (!isCut || size.X == 0f || size.Y == 0f || !IsCorner(quad[1], high, low) || !IsCorner(quad[3], low, high))
            return;
        Vector2 uvPerUnit = (high.Uv - low.Uv) / size;
        (Vector2 first, Vector2 last) = (low.Uv + (from - low.Position) * uvPerUnit, low.Uv + (to - low.Position) * uvPerUnit);
        (quad[0].Position, quad[0].Uv) = (from, first);
        (quad[1].Position, quad[1].Uv) = (new Vector2(to.X, from.Y), new Vector2(last.X, first.Y));
        (quad[2].Position, quad[2].Uv) = (to, last);
        (quad[3].Position, quad[3].Uv) = (new Vector2(from.X, to.Y), new Vector2(first.X, last.Y));
    }

    /// <summary>Whether it lies directly below or above the one and beside the other, and has their colour.</summary>
    private static bool IsCorner(in Vertex corner, in Vertex x, in Vertex y) => corner.Color == x.Color && corner.Color == y.Color
        && corner.Position == new Vector2(x.Position.X, y.Position.Y) && corner.Uv == new Vector2(x.Uv.X, y.Uv.Y);

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    private bool Continues(in DrawCommand last, ScreenPicture picture, Texture? texture, in Effect effect) =>
        ReferenceEquals(last.Texture, texture) && last.Picture == picture && last.Group == _group && last.Effect == effect;

    private static void Write(ref Vertex vertex, Vector2 position, Vector2 uv, uint color)
    {
        vertex.Position = position;
        vertex.Uv = uv;
        vertex.Color = color;
    }

    private void Begin(in DrawCommand command)
    {
        if (_commandCount == _commands.Length)
            Array.Resize(ref _commands, _commands.Length * 2);
        _commands[_commandCount++] = command;
    }
}
