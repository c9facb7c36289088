using System.Runtime.CompilerServices;
using Raylib_cs;
using Picture = Engine.Picture;

namespace Desktop;

/// <summary>
/// Sends the draw list to the GPU. The main picture goes straight to the screen, unless an effect wants it drawn aside first;
/// the UI picture lies over it.
/// </summary>
internal sealed unsafe class Painter : IDisposable
{
    private const int Float = 0x1406;
    private const int UnsignedByte = 0x1401;

    /// <summary>As many as numbers of 16 bits can name the corners of.</summary>
    private const int MostQuads = 16384;

    private static readonly int VertexSize = Unsafe.SizeOf<Vertex>();

    private readonly ShaderProgram _plain = new("quad.vert", "quad.frag");
    private readonly ShaderProgram _withEffect = new("quad.vert", "effect.frag");
    private readonly ScreenPass _screen = new();
    private readonly uint _array;
    private readonly uint _vertices;
    private readonly uint _corners;
    private readonly uint _white;
    private OffScreen? _aside;
    private int _uploadedFrom = -1;

    public Painter()
    {
        _array = Rlgl.LoadVertexArray();
        Rlgl.EnableVertexArray(_array);
        _vertices = Rlgl.LoadVertexBuffer(null, MostQuads * 4 * VertexSize, true);
        int offset = 0;
        foreach ((uint place, int count, int type, bool isShare) in (ReadOnlySpan<(uint, int, int, bool)>)
                 [(0, 2, Float, false), (1, 2, Float, false), (2, 4, UnsignedByte, true), (3, 1, Float, false), (4, 4, Float, false)])
        {
            Rlgl.SetVertexAttribute(place, count, type, isShare, VertexSize, offset);
            Rlgl.EnableVertexAttribute(place);
            offset += count * (type == Float ? 4 : 1);
        }
        fixed (ushort* corners = QuadCorners())
            _corners = Rlgl.LoadVertexBufferElement(corners, MostQuads * 6 * sizeof(ushort), false);
        Rlgl.DisableVertexArray();
        uint white = 0xFFFFFFFF;
        _white = Rlgl.LoadTexture(&white, 1, 1, PixelFormat.UncompressedR8G8B8A8, 1);
    }

    public int DrawCalls { get; private set; }

    /// <summary>Some picture that belongs to this frame has not been decoded yet.</summary>
    public bool IsWaiting { get; private set; }

    public void Draw(DrawList list, int windowWidth, int windowHeight)
    {
        DrawCalls = 0;
        IsWaiting = false;
        _uploadedFrom = -1;
        Rect picture = Screen.PictureInWindow;
        (int x, int y, int width, int height) = ((int)picture.Min.X, windowHeight - (int)picture.Max.Y, (int)picture.Width, (int)picture.Height);

        Rlgl.DisableDepthTest();
        Rlgl.DisableBackfaceCulling();
        Rlgl.SetBlendMode(BlendMode.AlphaPremultiply);
        Rlgl.Viewport(0, 0, windowWidth, windowHeight);
        Rlgl.ClearColor(0, 0, 0, 255);
        Rlgl.ClearScreenBuffers();

        int split = 0;
        while (split < list.Commands.Length && list.Commands[split].Picture == Picture.Main)
            split++;
        ScreenEffects effects = ScreenEffects.Main;
        if (effects.NeedsPass)
        {
            OffScreen aside = OffScreen.Fit(ref _aside, width, height);
            aside.Begin();
            Rlgl.ClearScreenBuffers();
            DrawPart(list, 0, split);
            _screen.Show(aside, effects, x, y);
        }
        else
        {
            Rlgl.Viewport(x, y, width, height);
            DrawPart(list, 0, split);
        }
        _screen.Vignette(effects, width, height);
        DrawPart(list, split, list.Commands.Length);
        _screen.Vignette(ScreenEffects.UI, width, height);
        Rlgl.DisableVertexArray();
        Rlgl.DisableShader();
        Rlgl.Viewport(0, 0, windowWidth, windowHeight);
    }

    /// <summary>Draws once with every shader, so that none is built in the middle of the game.</summary>
    public void WarmUp()
    {
        using var small = new OffScreen(16, 16);
        small.Begin();
        var everything = new ScreenEffects { Blur = 1f, Bloom = 1f, Vignette = 1f };
        _screen.Show(small, everything, 0, 0);
        _screen.Vignette(everything, 16, 16);
        _withEffect.Use();
        Rlgl.EnableVertexArray(_array);
        Rlgl.DrawVertexArrayElements(0, 6, null);
        Rlgl.DisableVertexArray();
        Rlgl.DisableFramebuffer();
    }

    public void Dispose()
    {
        _aside?.Dispose();
        _screen.Dispose();
        Rlgl.UnloadVertexBuffer(_vertices);
        Rlgl.UnloadVertexBuffer(_corners);
        Rlgl.UnloadVertexArray(_array);
        Rlgl.UnloadTexture(_white);
    }

    private static ushort[] QuadCorners()
    {
        ushort[] corners = new ushort[MostQuads * 6];
        for (int quad = 0; quad < MostQuads; quad++)
        {
            ReadOnlySpan<int> order = [0, 1, 2, 0, 2, 3];
            for (int i = 0; i < order.Length; i++)
                corners[quad * 6 + i] = (ushort)(quad * 4 + order[i]);
        }
        return corners;
    }

    private void DrawPart(DrawList list, int from, int to)
    {
        if (from == to)
            return;
        ShaderProgram? used = null;
        Rlgl.EnableVertexArray(_array);
        for (int i = from; i < to; i++)
        {
            DrawCommand command = list.Commands[i];
            uint texture = command.Texture is null ? _white : GpuTexture.IdOf(command.Texture);
            if (texture == 0)
            {
                IsWaiting = true;
                continue;
            }
            ShaderProgram shader = command.Effect.Kind == EffectKind.None ? _plain : _withEffect;
            if (shader != used)
            {
                used = shader;
                shader.Use();
                shader.Set("halfSize", Screen.Size / 2f);
                shader.Set("picture", 0);
            }
            if (shader == _withEffect)
                SetEffect(command.Effect);
            Rlgl.ActiveTextureSlot(0);
            Rlgl.EnableTexture(texture);
            DrawQuads(list, command.FirstQuad, command.QuadCount);
        }
    }

    private void SetEffect(in Effect effect)
    {
        _withEffect.Set("mask", 1);
        _withEffect.Set("kind", (int)effect.Kind);
        _withEffect.Set("a", effect.A);
        _withEffect.Set("b", effect.B);
        Rlgl.ActiveTextureSlot(1);
        Rlgl.EnableTexture(effect.Mask is null ? _white : GpuTexture.IdOf(effect.Mask));
    }

    /// <summary>The GPU holds a part of the list at a time; nearly always that is all of it.</summary>
    private void DrawQuads(DrawList list, int first, int count)
    {
        while (count > 0)
        {
            if (_uploadedFrom < 0 || first < _uploadedFrom || first >= _uploadedFrom + MostQuads)
                Upload(list.Vertices, first);
            int now = Math.Min(count, _uploadedFrom + MostQuads - first);
            Rlgl.DrawVertexArrayElements((first - _uploadedFrom) * 6, now * 6, null);
            DrawCalls++;
            first += now;
            count -= now;
        }
    }

    private void Upload(ReadOnlySpan<Vertex> vertices, int firstQuad)
    {
        _uploadedFrom = firstQuad;
        ReadOnlySpan<Vertex> part = vertices[(firstQuad * 4)..];
        part = part[..Math.Min(part.Length, MostQuads * 4)];
        fixed (Vertex* data = part)
            Rlgl.UpdateVertexBuffer(_vertices, data, part.Length * VertexSize, 0);
    }
}
