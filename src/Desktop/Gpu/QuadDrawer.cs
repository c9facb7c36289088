using System.Numerics;
using System.Runtime.CompilerServices;
using Raylib_cs;

namespace Desktop;

/// <summary>Sends parts of a draw list to the GPU, with the simplest shader that is enough for each quad.</summary>
internal sealed unsafe class QuadDrawer : IDisposable
{
    private const int Float = 0x1406;
    private const int UnsignedByte = 0x1401;

    /// <summary>As many as 16-bit indices can address.</summary>
    private const int MostQuads = 16384;

    private static readonly int VertexSize = Unsafe.SizeOf<Vertex>();

    private readonly ShaderProgram _quick = new("quad.vert", "quad.frag");
    private readonly ShaderProgram _thorough = new("quad.vert", "effect.frag");
    private readonly ShaderProgram _copy = new("screen.vert", "copy.frag");
    private readonly uint _array = Rlgl.LoadVertexArray();
    private readonly uint _noVertices = Rlgl.LoadVertexArray();
    private readonly uint _vertices;
    private readonly uint _indices;
    private readonly uint _white;
    private DrawList _list = null!;
    private ShaderProgram? _used;
    private GpuTexture? _needsMips;
    private float _pixelsPerUnit;
    private int _uploadedFrom;

    public QuadDrawer()
    {
        Rlgl.EnableVertexArray(_array);
        _vertices = Rlgl.LoadVertexBuffer(null, MostQuads * 4 * VertexSize, true);
        int offset = 0;
        foreach ((uint location, int count, int type, bool isNormalized) in (ReadOnlySpan<(uint, int, int, bool)>)
                 [(0, 2, Float, false), (1, 2, Float, false), (2, 4, UnsignedByte, true), (3, 1, Float, false), (4, 4, Float, false)])
        {
            Rlgl.SetVertexAttribute(location, count, type, isNormalized, VertexSize, offset);
            Rlgl.EnableVertexAttribute(location);
            offset += count * (type == Float ? 4 : 1);
        }
        fixed (ushort* indices = QuadIndices())
            _indices = Rlgl.LoadVertexBufferElement(indices, MostQuads * 6 * sizeof(ushort), false);
        Rlgl.DisableVertexArray();
        uint white = 0xFFFFFFFF;
        _white = Rlgl.LoadTexture(&white, 1, 1, PixelFormat.UncompressedR8G8B8A8, 1);
    }

    /// <summary>In the current frame.</summary>
    public int DrawCalls { get; private set; }

    /// <summary>A texture of this frame has not been decoded yet.</summary>
    public bool IsWaiting { get; private set; }

    public void Begin(DrawList list)
    {
        _list = list;
        _pixelsPerUnit = Screen.PixelsPerUnit;
        _uploadedFrom = -1;
        DrawCalls = 0;
        IsWaiting = list.IsIncomplete;
    }

    /// <summary>Draws a range of the list's commands.</summary>
    public void Draw(int from, int to)
    {
        _used = null;
        Rlgl.EnableVertexArray(_array);
        foreach (ref readonly DrawCommand command in _list.Commands[from..to])
        {
            GpuTexture? texture = command.Texture is null ? null : GpuTexture.Of(command.Texture);
            if (command.Texture is not null && texture is null)
            {
                IsWaiting = true;
                continue;
            }
            for (int first = 0, end; first < command.QuadCount; first = end)
            {
                Way way = WayOf(command, first);
                for (end = first + 1; end < command.QuadCount && WayOf(command, end) == way; end++)
                {
                }
                Rlgl.ActiveTextureSlot(0);
                Rlgl.EnableTexture(texture?.Mip(way.MipLevel) ?? _white);
                Draw(way.IsPlain ? _quick : _thorough, command.Effect, command.FirstQuad + first, end - first);
            }
            if (texture is { NeedsMips: true })
                _needsMips = texture;
        }
    }

    /// <summary>After the frame: prepares what the next ones will need.</summary>
    public void End()
    {
        if (_needsMips is null)
            return;
        Rlgl.DisableColorBlend();
        Rlgl.EnableVertexArray(_noVertices);
        _needsMips.MakeMips(_copy);
        _needsMips = null;
        Rlgl.DisableFramebuffer();
        Rlgl.EnableColorBlend();
    }

    public void WarmUp()
    {
        Rlgl.EnableVertexArray(_array);
        foreach (ShaderProgram shader in (ShaderProgram[])[_quick, _thorough])
        {
            shader.Use();
            Rlgl.DrawVertexArrayElements(0, 6, null);
        }
        Rlgl.DisableVertexArray();
    }

    public void Dispose()
    {
        Rlgl.UnloadVertexBuffer(_vertices);
        Rlgl.UnloadVertexBuffer(_indices);
        Rlgl.UnloadVertexArray(_array);
        Rlgl.UnloadVertexArray(_noVertices);
        Rlgl.UnloadTexture(_white);
    }

    private static ushort[] QuadIndices()
    {
        ushort[] indices = new ushort[MostQuads * 6];
        for (int quad = 0; quad < MostQuads; quad++)
        {
            ReadOnlySpan<int> order = [0, 1, 2, 0, 2, 3];
            for (int i = 0; i < order.Length; i++)
                indices[quad * 6 + i] = (ushort)(quad * 4 + order[i]);
        }
        return indices;
    }

    private Way WayOf(in DrawCommand command, int quad)
    {
        ReadOnlySpan<Vertex> corners = _list.Vertices.Slice((command.FirstQuad + quad) * 4, 4);
        return new Way(command.Effect.Kind == EffectKind.None && IsPlain(corners), command.Texture is null ? 0 : MipLevelFor(corners, command.Texture));
    }

    /// <summary>The quad is not clipped, and its colours are unchanged.</summary>
    private static bool IsPlain(ReadOnlySpan<Vertex> corners)
    {
        foreach (ref readonly Vertex corner in corners)
        {
            (Vector2 position, Vector4 clip) = (corner.Position, corner.Clip);
            if (corner.Tone != 0f || position.X < clip.X || position.Y < clip.Y || position.X > clip.Z || position.Y > clip.W)
                return false;
        }
        return true;
    }

    /// <summary>
    /// The mip level at which no pixel of the texture is skipped; down to half size none is. A texture that is squeezed in one direction only, like the middle
    /// of a short sign, stays sharp: a mip level would lose its fine lines.
    /// </summary>
    private int MipLevelFor(ReadOnlySpan<Vertex> corners, Texture texture)
    {
        const float most = 2.1f;
        var texels = new Vector2(texture.Width, texture.Height);
        float shrinkage = MathF.Min(Shrinkage(corners[0], corners[1], texels), Shrinkage(corners[0], corners[3], texels));
        return shrinkage > most ? Math.Min((int)MathF.Ceiling(MathF.Log2(shrinkage / most)), GpuTexture.MipLevels) : 0;
    }

    /// <summary>Texture pixels per window pixel along one edge.</summary>
    private float Shrinkage(in Vertex from, in Vertex to, Vector2 texels) =>
        ((to.Uv - from.Uv) * texels).Length() / ((to.Position - from.Position).Length() * _pixelsPerUnit);

    private void Draw(ShaderProgram shader, in Effect effect, int first, int count)
    {
        if (shader != _used)
        {
            _used = shader;
            shader.Use();
            shader.Set("halfSize", Screen.Size / 2f);
            shader.Set("picture", 0);
        }
        if (shader == _thorough)
            Set(effect);
        while (count > 0)
        {
            if (_uploadedFrom < 0 || first < _uploadedFrom || first >= _uploadedFrom + MostQuads)
                Upload(first);
            int now = Math.Min(count, _uploadedFrom + MostQuads - first);
            Rlgl.DrawVertexArrayElements((first - _uploadedFrom) * 6, now * 6, null);
            DrawCalls++;
            first += now;
            count -= now;
        }
    }

    private void Set(in Effect effect)
    {
        GpuTexture? mask = effect.Mask is null ? null : GpuTexture.Of(effect.Mask);
        IsWaiting |= effect.Mask is not null && mask is null;
        _thorough.SetTexture("mask", 1, mask?.Id ?? _white);
        _thorough.Set("kind", (int)effect.Kind);
        _thorough.Set("a", effect.A);
        _thorough.Set("b", effect.B);
    }

    /// <summary>The GPU buffer holds one part of the list at a time, which is nearly always all of it.</summary>
    private void Upload(int firstQuad)
    {
        _uploadedFrom = firstQuad;
        ReadOnlySpan<Vertex> part = _list.Vertices[(firstQuad * 4)..];
        part = part[..Math.Min(part.Length, MostQuads * 4)];
        fixed (Vertex* data = part)
            Rlgl.UpdateVertexBuffer(_vertices, data, part.Length * VertexSize, 0);
    }

    /// <summary>What consecutive quads must have in common to share a draw call.</summary>
    private readonly record struct Way(bool IsPlain, int MipLevel);
}
