using System.Numerics;
using Raylib_cs;
using Rectangle = System.Drawing.Rectangle;
using Picture = Engine.Picture;

namespace Desktop;

/// <summary>
/// Draws a frame. The main picture goes straight to the window, unless an effect wants it drawn aside first; the UI picture lies over it.
/// </summary>
internal sealed class Painter : IDisposable
{
    /// <summary>So many frames a software GPU may have begun at once, what is drawn aside counted as one of its own.</summary>
    private const int FramePlaces = 16;

    /// <summary>Behind a sheet of this alpha, of 255, nobody looks closely.</summary>
    private const uint DarkAlpha = 128;

    /// <summary>So far, in pixels, must a blur reach that hides the pixels of a picture that is half as large.</summary>
    private const float SoftPixels = 2f;

    private readonly QuadDrawer _quads = new();
    private readonly ScreenPass _screen = new();
    private OffScreen? _aside;
    private OffScreen? _whole;

    public int DrawCalls => _quads.DrawCalls;

    /// <summary>Some picture that belongs to this frame has not been decoded yet.</summary>
    public bool IsWaiting => _quads.IsWaiting;

    public void Draw(DrawList list, int windowWidth, int windowHeight)
    {
        Rect picture = Screen.PictureInWindow;
        var place = new Rectangle((int)picture.Min.X, windowHeight - (int)picture.Max.Y, (int)picture.Width, (int)picture.Height);
        int split = 0;
        while (split < list.Commands.Length && list.Commands[split].Picture == Picture.Main)
            split++;

        Rlgl.DisableDepthTest();
        Rlgl.DisableDepthMask();                             // or each frame clears a depth buffer that nobody reads
        Rlgl.DisableBackfaceCulling();
        Rlgl.SetBlendMode(BlendMode.AlphaPremultiply);
        Rlgl.Viewport(0, 0, windowWidth, windowHeight);
        Rlgl.ClearColor(0, 0, 0, 255);
        Rlgl.ClearScreenBuffers();
        _quads.Begin(list);
        ScreenEffects effects = ScreenEffects.Main;
        int dark = effects.NeedsPass ? 0 : InTheDark(list, split);
        if (effects.NeedsPass || dark > 0)
        {
            // Smaller where nobody sees the difference, which takes so much less time
            int shrink = effects.Blur * Screen.PixelsPerUnit > 4f * SoftPixels ? 4 : effects.Blur > 0f || dark > 0 ? 2 : 1;
            OffScreen aside = OffScreen.Begin(ref _aside, place.Width / shrink, place.Height / shrink);
            Rlgl.ClearScreenBuffers();
            Draw(list, 0, dark > 0 ? dark : split, place, aside);
            _screen.Show(aside, effects, place);
        }
        else
        {
            Rlgl.Viewport(place.X, place.Y, place.Width, place.Height);
        }
        if (!effects.NeedsPass)
            Draw(list, dark, split, place);
        _screen.Vignette(effects);
        Draw(list, split, list.Commands.Length, place);
        _screen.Vignette(ScreenEffects.UI);
        _quads.End();
        Rlgl.DisableVertexArray();
        Rlgl.DisableShader();
    }

    /// <summary>Draws once with every shader, so that none is built in the middle of the game.</summary>
    public void WarmUp()
    {
        OffScreen? small = null;
        var place = new Rectangle(0, 0, 16, 16);
        foreach (ScreenEffects effects in (ScreenEffects[])
            [new() { Blur = 100f }, new() { Bloom = 1f }, new() { RadialBlur = 1f, Vignette = 1f }, new() { RadialBlur = 1f, Bloom = 1f }])
        {
            _screen.Show(OffScreen.Begin(ref small, 64, 64), effects, place);
            _screen.Vignette(effects);
        }
        _screen.Lay(small!, default, 0f);
        small!.Dispose();
        _quads.WarmUp();
    }

    /// <summary>
    /// A software GPU keeps all pictures of a frame, also dropped ones, until it has another frame for the same place: that may be never, for it takes the
    /// first free one. So while it still works on this frame it gets a tiny one for each place.
    /// </summary>
    public unsafe void ForgetFrames()
    {
        OffScreen? work = null;
        if (IsWaiting)
        {
            // A frame that lacks its pictures would be done too soon
            OffScreen.Begin(ref work, 512, 512);
            for (int i = 0; i < 4; i++)
                _screen.Vignette(new ScreenEffects { Vignette = 1f });
        }
        OffScreen? one = null;
        OffScreen? other = null;
        for (int i = 0; i < FramePlaces; i++)
        {
            OffScreen.Begin(ref i % 2 == 0 ? ref one : ref other, 4, 4);
            Rlgl.ClearScreenBuffers();
        }
        if (IsWaiting)
            Raylib.MemFree(Rlgl.ReadScreenPixels(1, 1));            // it is not shown either, so nothing else waits until it is done
        foreach (OffScreen? used in (OffScreen?[])[work, one, other])
            used?.Dispose();
        Rlgl.DisableFramebuffer();
    }

    public void Dispose()
    {
        _aside?.Dispose();
        _whole?.Dispose();
        _screen.Dispose();
        _quads.Dispose();
    }

    /// <summary>So many commands of the main picture are seen in the dark: all up to the last sheet that darkens them, and the sheet itself.</summary>
    private static int InTheDark(DrawList list, int split)
    {
        Vector2 corner = Screen.Size / 2f;
        for (int i = split - 1; i > 0; i--)
        {
            DrawCommand command = list.Commands[i];
            if (command.Texture is not null || command.QuadCount != 1 || command.Effect.Kind != EffectKind.None || command.Whole != default)
                continue;
            (Vertex low, Vertex high) = (list.Vertices[command.FirstQuad * 4], list.Vertices[command.FirstQuad * 4 + 2]);
            if (low.Color >> 24 >= DarkAlpha && low.Position.X <= -corner.X && low.Position.Y <= -corner.Y && high.Position.X >= corner.X && high.Position.Y >= corner.Y)
                return i + 1;
        }
        return 0;
    }

    /// <summary>Things that fade as one are drawn aside first, solid, and then laid over the rest.</summary>
    /// <param name="target">Null: the window.</param>
    private void Draw(DrawList list, int from, int to, Rectangle place, OffScreen? target = null)
    {
        for (int end; from < to; from = end)
        {
            Whole whole = list.Commands[from].Whole;
            for (end = from + 1; end < to && list.Commands[end].Whole == whole; end++)
            {
            }
            if (whole == default)
            {
                _quads.Draw(from, end);
                continue;
            }
            OffScreen aside = OffScreen.Begin(ref _whole, target?.Width ?? place.Width, target?.Height ?? place.Height);
            float reach = Whole.EdgeReach * aside.Width / Screen.Size.X;
            Rectangle part = PartOf(aside, list, from, end);
            Rectangle cleared = Rectangle.Inflate(part, (int)reach + 1, (int)reach + 1);        // the light of an edge is looked for as far around
            Rlgl.EnableScissorTest();
            Rlgl.Scissor(cleared.X, cleared.Y, cleared.Width, cleared.Height);
            Rlgl.ClearColor(0, 0, 0, 0);
            Rlgl.ClearScreenBuffers();
            _quads.Draw(from, end);
            Rlgl.Scissor(part.X, part.Y, part.Width, part.Height);
            if (target is null)
            {
                Rlgl.DisableFramebuffer();
                Rlgl.Viewport(place.X, place.Y, place.Width, place.Height);
                Rlgl.Scissor(place.X + part.X, place.Y + part.Y, part.Width, part.Height);
            }
            target?.Begin();
            _screen.Lay(aside, whole, reach);
            Rlgl.DisableScissorTest();
        }
    }

    /// <summary>The pixels that these commands can reach.</summary>
    private static Rectangle PartOf(OffScreen picture, DrawList list, int from, int to)
    {
        (Vector2 min, Vector2 max) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
        foreach (DrawCommand command in list.Commands[from..to])
        {
            foreach (ref readonly Vertex corner in list.Vertices.Slice(command.FirstQuad * 4, command.QuadCount * 4))
                (min, max) = (Vector2.Min(min, corner.Position), Vector2.Max(max, corner.Position));
        }
        var pixels = new Vector2(picture.Width, picture.Height);
        (min, max) = (min - new Vector2(Whole.EdgeReach), max + new Vector2(Whole.EdgeReach));
        min = Vector2.Clamp((min / Screen.Size + new Vector2(0.5f)) * pixels, Vector2.Zero, pixels);
        max = Vector2.Clamp((max / Screen.Size + new Vector2(0.5f)) * pixels, Vector2.Zero, pixels);
        return Rectangle.FromLTRB((int)min.X, (int)min.Y, (int)MathF.Ceiling(max.X), (int)MathF.Ceiling(max.Y));
    }
}
