using System.Numerics;
using Raylib_cs;

namespace Desktop;

/// <summary>Shows a picture that was drawn aside, with the screen effects that it asks for. Soft things are worked out at half the size.</summary>
internal sealed class ScreenPass : IDisposable
{
    /// <summary>How far the bell of the blur reaches, in samples.</summary>
    private const float BellReach = 4.5f;

    private const float BloomThreshold = 0.62f;

    private readonly ShaderProgram _blur = new("screen.vert", "blur.frag");
    private readonly ShaderProgram _show = new("screen.vert", "screen.frag");
    private readonly ShaderProgram _vignette = new("screen.vert", "vignette.frag");
    private readonly uint _nothing = Rlgl.LoadVertexArray();
    private OffScreen? _softA;
    private OffScreen? _softB;
    private OffScreen? _glowA;
    private OffScreen? _glowB;

    /// <summary>Puts the picture on the window, with its lower left corner at this pixel.</summary>
    public void Show(OffScreen picture, ScreenEffects effects, int x, int y)
    {
        Rlgl.DisableColorBlend();
        Rlgl.EnableVertexArray(_nothing);
        float pixelsInUnit = picture.Width / Screen.Size.X;
        uint source = picture.Texture;
        if (effects.Blur > 0f)
            source = Soften(source, picture, effects.Blur * pixelsInUnit, -1f, ref _softA, ref _softB);
        uint glow = source;
        if (effects.Bloom > 0f)
            glow = Soften(source, picture, (8f + 60f * effects.BloomScatter) * pixelsInUnit, BloomThreshold, ref _glowA, ref _glowB);
        Rlgl.DisableFramebuffer();
        Rlgl.Viewport(x, y, picture.Width, picture.Height);
        _show.Use();
        Bind(_show, "picture", 0, source);
        Bind(_show, "glow", 1, glow);
        _show.Set("bloom", effects.Bloom);
        _show.Set("memory", effects.Memory);
        _show.Set("radial", effects.RadialBlur);
        Rlgl.DrawVertexArray(0, 3);
        Rlgl.EnableColorBlend();
    }

    public void Vignette(ScreenEffects effects, int width, int height)
    {
        if (effects.Vignette <= 0f)
            return;
        Rlgl.EnableVertexArray(_nothing);
        _vignette.Use();
        _vignette.Set("colour", new Vector4(effects.VignetteColor.R, effects.VignetteColor.G, effects.VignetteColor.B, effects.Vignette));
        _vignette.Set("softness", effects.VignetteSoftness);
        _vignette.Set("ratio", (float)width / height);
        Rlgl.DrawVertexArray(0, 3);
    }

    public void Dispose()
    {
        foreach (OffScreen? kept in (OffScreen?[])[_softA, _softB, _glowA, _glowB])
            kept?.Dispose();
        Rlgl.UnloadVertexArray(_nothing);
    }

    private static void Bind(ShaderProgram shader, string name, int slot, uint texture)
    {
        shader.Set(name, slot);
        Rlgl.ActiveTextureSlot(slot);
        Rlgl.EnableTexture(texture);
    }

    /// <summary>Once across and once upwards; a wide blur does so again, with larger steps.</summary>
    private uint Soften(uint source, OffScreen picture, float pixels, float threshold, ref OffScreen? first, ref OffScreen? second)
    {
        OffScreen a = OffScreen.Fit(ref first, Math.Max(1, picture.Width / 2), Math.Max(1, picture.Height / 2));
        OffScreen b = OffScreen.Fit(ref second, a.Width, a.Height);
        float step = pixels / 2f / BellReach;
        int rounds = step > 1.6f ? 2 : 1;
        for (int i = 0; i < rounds; i++)
        {
            float now = rounds == 1 ? step : step * (i == 0 ? 0.45f : 0.9f);
            Pass(source, a, new Vector2(now / a.Width, 0f), i == 0 ? threshold : -1f);
            Pass(a.Texture, b, new Vector2(0f, now / a.Height), -1f);
            source = b.Texture;
        }
        return source;
    }

    private void Pass(uint source, OffScreen target, Vector2 stride, float threshold)
    {
        target.Begin();
        _blur.Use();
        Bind(_blur, "picture", 0, source);
        _blur.Set("stride", stride);
        _blur.Set("threshold", threshold);
        Rlgl.DrawVertexArray(0, 3);
    }
}
