using System.Numerics;
using Raylib_cs;
using Rectangle = System.Drawing.Rectangle;

namespace Desktop;

/// <summary>
/// Draws a frame. The main picture goes straight to the window, or through a render target if it has effects; the UI picture is drawn over it.
/// </summary>
internal sealed class Painter : IDisposable
{
    /// <summary>How many frames a software GPU may be working on at once; each render target counts as one.</summary>
    private const int FramePlaces = 16;

    /// <summary>Behind an overlay of at least this alpha, out of 255, half the resolution is enough.</summary>
    private const uint DarkAlpha = 128;

    /// <summary>A blur of this radius, in pixels, hides that a picture has half the resolution.</summary>
    private const float SoftPixels = 2f;

    private readonly QuadDrawer _quads = new();
    private readonly ScreenPass _screen = new();
    private RenderTarget? _mainTarget;
    private RenderTarget? _groupTarget;

    public int DrawCalls => _quads.DrawCalls;

    /// <summary>A picture of this frame has not been decoded yet.</summary>
    public bool IsWaiting => _quads.IsWaiting;

    public void Draw(DrawList list, int windowWidth, int windowHeight)
    {
        Rect picture = Screen.PictureInWindow;
        var viewport = new Rectangle((int)picture.Min.X, windowHeight - (int)picture.Max.Y, (int)picture.Width, (int)picture.Height);
        int split = 0;
        while (split < list.Commands.Length && list.Commands[split].Picture == ScreenPicture.Main)
            split++;

        Rlgl.DisableDepthTest();
        Rlgl.DisableDepthMask();                             // or each frame clears a depth buffer that is never used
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
            // At a lower resolution where nobody sees the difference, which is much faster
            int shrink = effects.Blur * Screen.PixelsPerUnit > 4f * SoftPixels ? 4 : effects.Blur > 0f || dark > 0 ? 2 : 1;
            RenderTarget offScreen = RenderTarget.Begin(ref _mainTarget, viewport.Width / shrink, viewport.Height / shrink);
            Rlgl.ClearScreenBuffers();
            Draw(list, 0, dark > 0 ? dark : split, viewport, offScreen);
            _screen.Show(offScreen, effects, viewport);
        }
        else
        {
            Rlgl.Viewport(viewport.X, viewport.Y, viewport.Width, viewport.Height);
        }
        if (!effects.NeedsPass)
            Draw(list, dark, split, viewport);
        _screen.Vignette(effects);
        Draw(list, split, list.Commands.Length, viewport);
        _screen.Vignette(ScreenEffects.UI);
        _quads.End();
        Rlgl.DisableVertexArray();
        Rlgl.DisableShader();
    }

    /// <summary>Draws once with every shader, so that none is compiled in the middle of the game.</summary>
    public void WarmUp()
    {
        RenderTarget? small = null;
        var viewport = new Rectangle(0, 0, 16, 16);
        foreach (ScreenEffects effects in (ScreenEffects[])
            [new() { Blur = 100f }, new() { Bloom = 1f }, new() { RadialBlur = 1f, Vignette = 1f }, new() { RadialBlur = 1f, Bloom = 1f }])
        {
            _screen.Show(RenderTarget.Begin(ref small, 64, 64), effects, viewport);
            _screen.Vignette(effects);
        }
        _screen.Composite(small!, default, 0f);
        small!.Dispose();
        _quads.WarmUp();
    }

    /// <summary>
    /// A software GPU frees the textures of a frame, even deleted ones, only when another frame takes its slot. It uses the first free slot, so that may never
    /// happen. Therefore, while it is still busy with this frame, it gets a tiny one for each slot.
    /// </summary>
    public unsafe void ForgetFrames()
    {
        RenderTarget? work = null;
        if (IsWaiting)
        {
            // A frame whose pictures are missing would be finished too soon
            RenderTarget.Begin(ref work, 512, 512);
            for (int i = 0; i < 4; i++)
                _screen.Vignette(new ScreenEffects { Vignette = 1f });
        }
        RenderTarget? one = null;
        RenderTarget? other = null;
        for (int i = 0; i < FramePlaces; i++)
        {
            RenderTarget.Begin(ref i % 2 == 0 ? ref one : ref other, 4, 4);
            Rlgl.ClearScreenBuffers();
        }
        if (IsWaiting)
            Raylib.MemFree(Rlgl.ReadScreenPixels(1, 1));            // this frame is not shown, so nothing else waits for it to finish
        foreach (RenderTarget? used in (RenderTarget?[])[work, one, other])
            used?.Dispose();
        Rlgl.DisableFramebuffer();
    }

    public void Dispose()
    {
        _mainTarget?.Dispose();
        _groupTarget?.Dispose();
        _screen.Dispose();
        _quads.Dispose();
    }

    /// <summary>How many commands of the main picture lie behind a dark overlay: all up to the last such overlay, which is included.</summary>
    private static int InTheDark(DrawList list, int split)
    {
        Vector2 corner = Screen.Size / 2f;
        for (int i = split - 1; i > 0; i--)
        {
            DrawCommand command = list.Commands[i];
            if (command.Texture is not null || command.QuadCount != 1 || command.Effect.Kind != EffectKind.None || command.Group != default)
                continue;
            (Vertex low, Vertex high) = (list.Vertices[command.FirstQuad * 4], list.Vertices[command.FirstQuad * 4 + 2]);
            if (low.Color >> 24 >= DarkAlpha && low.Position.X <= -corner.X && low.Position.Y <= -corner.Y && high.Position.X >= corner.X && high.Position.Y >= corner.Y)
                return i + 1;
        }
        return 0;
    }

    /// <summary>An opacity group is drawn to a render target first, opaque, and then composited.</summary>
    /// <param name="target">Null for the window.</param>
    private void Draw(DrawList list, int from, int to, Rectangle viewport, RenderTarget? target = null)
    {
        for (int end; from < to; from = end)
        {
            OpacityGroup group = list.Commands[from].Group;
            for (end = from + 1; end < to && list.Commands[end].Group == group; end++)
            {
            }
            if (group == default)
            {
                _quads.Draw(from, end);
                continue;
            }
            RenderTarget offScreen = RenderTarget.Begin(ref _groupTarget, target?.Width ?? viewport.Width, target?.Height ?? viewport.Height);
            float reach = OpacityGroup.EdgeReach * offScreen.Width / Screen.Size.X;
            Rectangle part = PartOf(offScreen, list, from, end);
            Rectangle cleared = Rectangle.Inflate(part, (int)reach + 1, (int)reach + 1);        // the shader looks for the outline this far around
            Rlgl.EnableScissorTest();
            Rlgl.Scissor(cleared.X, cleared.Y, cleared.Width, cleared.Height);
            Rlgl.ClearColor(0, 0, 0, 0);
            Rlgl.ClearScreenBuffers();
            _quads.Draw(from, end);
            Rlgl.Scissor(part.X, part.Y, part.Width, part.Height);
            if (target is null)
            {
                Rlgl.DisableFramebuffer();
                Rlgl.Viewport(viewport.X, viewport.Y, viewport.Width, viewport.Height);
                Rlgl.Scissor(viewport.X + part.X, viewport.Y + part.Y, part.Width, part.Height);
            }
            target?.Begin();
            _screen.Composite(offScreen, group, reach);
            Rlgl.DisableScissorTest();
        }
    }

    /// <summary>The bounding box of these commands, in pixels.</summary>
    private static Rectangle PartOf(RenderTarget picture, DrawList list, int from, int to)
    {
        (Vector2 min, Vector2 max) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
        foreach (DrawCommand command in list.Commands[from..to])
        {
            foreach (ref readonly Vertex corner in list.Vertices.Slice(command.FirstQuad * 4, command.QuadCount * 4))
                (min, max) = (Vector2.Min(min, corner.Position), Vector2.Max(max, corner.Position));
        }
        var pixels = new Vector2(picture.Width, picture.Height);
        (min, max) = (min - new Vector2(OpacityGroup.EdgeReach), max + new Vector2(OpacityGroup.EdgeReach));
        min = Vector2.Clamp((min / Screen.Size + new Vector2(0.5f)) * pixels, Vector2.Zero, pixels);
        max = Vector2.Clamp((max / Screen.Size + new Vector2(0.5f)) * pixels, Vector2.Zero, pixels);
        return Rectangle.FromLTRB((int)min.X, (int)min.Y, (int)MathF.Ceiling(max.X), (int)MathF.Ceiling(max.Y));
    }
}
