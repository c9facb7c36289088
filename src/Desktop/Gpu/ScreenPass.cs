using System.Numerics;
using Raylib_cs;
using Rectangle = System.Drawing.Rectangle;

namespace Desktop;

/// <summary>Post-processing: draws a render target to the window, with the effects that are on.</summary>
internal sealed class ScreenPass : IDisposable
{
    private const float GlitchesPerSecond = 12f;

    private readonly ShaderProgram _copy = new("screen.vert", "copy.frag");
    private readonly ShaderProgram _composite = new("screen.vert", "composite.frag");
    private readonly ShaderProgram _bright = new("screen.vert", "bright.frag");
    private readonly ShaderProgram _post = new("screen.vert", "post.frag");
    private readonly ShaderProgram _postRadialBlur = new("screen.vert", "post.frag", "ONLY_RADIAL_BLUR");
    private readonly ShaderProgram _postAll = new("screen.vert", "post.frag", "ALL");
    private readonly ShaderProgram _radialBlur = new("screen.vert", "radial_blur.frag");
    private readonly ShaderProgram _vignette = new("screen.vert", "vignette.frag");
    private readonly GaussianBlur _blur;
    private readonly GaussianBlur _glow;
    private readonly uint _noVertices = Rlgl.LoadVertexArray();
    private RenderTarget? _brightParts;
    private RenderTarget? _radialBlurTarget;
    private ShaderProgram? _postGrading;                // compiled when first needed, which few scenes do

    public ScreenPass()
    {
        var gaussian = new ShaderProgram("screen.vert", "gaussian.frag");
        _blur = new GaussianBlur(_copy, gaussian);
        _glow = new GaussianBlur(_copy, gaussian);
    }

    /// <param name="viewport">In pixels of the window, from its lower left corner.</param>
    public void Show(RenderTarget picture, ScreenEffects effects, Rectangle viewport)
    {
        Rlgl.DisableColorBlend();
        Rlgl.EnableVertexArray(_noVertices);
        float pixelsInUnit = picture.Width / Engine.Screen.Size.X;
        if (effects.Blur > 0f)
            picture = _blur.Apply(picture, effects.Blur / 2f * pixelsInUnit);
        uint glow = picture.Texture;
        if (effects.Bloom > 0f)
            glow = Glow(picture, effects, (4f + 30f * effects.BloomScatter) * pixelsInUnit);
        uint radialBlur = effects.RadialBlur > 0f ? RadialBlur(picture, effects.RadialBlur) : picture.Texture;
        Rlgl.DisableFramebuffer();
        Rlgl.Viewport(viewport.X, viewport.Y, viewport.Width, viewport.Height);
        if (PostShaderFor(effects) is { } post)
        {
            post.Use();
            if (effects.NeedsGrading)
                SetGrading(post, effects, (float)viewport.Width / viewport.Height);
            post.SetTexture("glow", 1, glow);
            post.SetTexture("radialBlur", 3, radialBlur);
            post.Set("bloom", effects.Bloom * (1f - effects.BloomThreshold) * new Vector3(effects.BloomColor.R, effects.BloomColor.G, effects.BloomColor.B));
            post.Set("sepia", effects.Sepia);
            post.Set("radialBlurStrength", effects.RadialBlur);
            post.Set("shift", effects.ColorShift);
            post.SetTexture("picture", 0, picture.Texture);
        }
        else
        {
            _copy.Use();
            _copy.SetTexture("picture", 0, picture.Texture);
        }
        Rlgl.DrawVertexArray(0, 3);
        Rlgl.EnableColorBlend();
    }

    /// <summary>Composites a picture with a transparent background over what has been drawn.</summary>
    /// <param name="edgeReach">Width of the glow around its outline, in pixels.</param>
    public void Composite(RenderTarget picture, OpacityGroup group, float edgeReach)
    {
        Rlgl.EnableVertexArray(_noVertices);
        _composite.Use();
        _composite.SetTexture("picture", 0, picture.Texture);
        _composite.Set("alpha", group.Alpha);
        _composite.Set("edge", new Vector4(group.Edge.R, group.Edge.G, group.Edge.B, group.Edge.A));
        _composite.Set("reach", new Vector2(edgeReach / picture.Width, edgeReach / picture.Height));
        Rlgl.DrawVertexArray(0, 3);
    }

    /// <summary>Tints the edges of what has been drawn.</summary>
    public void Vignette(ScreenEffects effects)
    {
        if (effects.Vignette <= 0f)
            return;
        Engine.Color colour = effects.VignetteColor;
        Rlgl.EnableVertexArray(_noVertices);
        _vignette.Use();
        _vignette.Set("colour", new Vector4(colour.R, colour.G, colour.B, effects.Vignette));
        _vignette.Set("softness", effects.VignetteSoftness);
        Rlgl.DrawVertexArray(0, 3);
    }

    public void Dispose()
    {
        _brightParts?.Dispose();
        _radialBlurTarget?.Dispose();
        _blur.Dispose();
        _glow.Dispose();
        Rlgl.UnloadVertexArray(_noVertices);
    }

    /// <summary>The cheapest shader that has all effects that are on; null when none is.</summary>
    private ShaderProgram? PostShaderFor(ScreenEffects effects)
    {
        bool hasRadialBlur = effects.RadialBlur > 0f;
        bool hasColors = effects.Bloom > 0f || effects.Sepia > 0f;
        if (effects.NeedsGrading)
            return _postGrading ??= new ShaderProgram("screen.vert", "post.frag", "GRADING");
        if (effects.ColorShift != Vector2.Zero || hasRadialBlur && hasColors)
            return _postAll;
        return hasRadialBlur ? _postRadialBlur : hasColors ? _post : null;
    }

    /// <summary>Lens distortion, glitch, sharpness and colour grading.</summary>
    private static void SetGrading(ShaderProgram post, ScreenEffects effects, float aspect)
    {
        post.Set("lens", LensOf(effects.Lens, aspect));
        post.Set("glitch", new Vector2(effects.Glitch, MathF.Floor((float)Clock.Time * GlitchesPerSecond) % 100f));
        post.Set("sharpness", effects.Sharpness);
        Matrix4x4 colours = Matrix4x4.Transpose(effects.Grading);
        post.Set("toRed", colours.X);
        post.Set("toGreen", colours.Y);
        post.Set("toBlue", colours.Z);
        post.Set("gamma", MathF.Pow(2f, -effects.Gamma));
        bool isLookedUp = effects is { Lookup: not null, LookupShare: > 0f };
        post.Set("tableUse", isLookedUp && GpuTexture.Of(effects.Lookup!.Texture) is { } table ? UseTable(post, effects.Lookup, table, effects.LookupShare) : Vector2.Zero);
    }

    /// <summary>A round lens whatever the aspect ratio; the picture still fills the window.</summary>
    private static Vector3 LensOf(float strength, float aspect)
    {
        var share = new Vector2(aspect * aspect, 1f) / (aspect * aspect + 1f);          // of a corner's distance, squared
        return new Vector3(4f * strength * share, 1f / (1f + strength * (strength > 0f ? 1f : MathF.Min(share.X, share.Y))));
    }

    private static Vector2 UseTable(ShaderProgram post, Sprite sprite, GpuTexture table, float share)
    {
        post.Set("tableUv", new Vector4(sprite.UvMin, sprite.UvMax.X, sprite.UvMax.Y));
        post.SetTexture("table", 2, table.Id);
        return new Vector2(MathF.Round(sprite.Size.X / sprite.Size.Y), share);
    }

    /// <summary>The result is blurred, so half the resolution is enough.</summary>
    private uint RadialBlur(RenderTarget picture, float strength)
    {
        RenderTarget target = RenderTarget.Begin(ref _radialBlurTarget, picture.Width / 2, picture.Height / 2);
        _radialBlur.Use();
        _radialBlur.Set("strength", strength);
        _radialBlur.SetTexture("picture", 0, picture.Texture);
        Rlgl.DrawVertexArray(0, 3);
        return target.Texture;
    }

    private uint Glow(RenderTarget picture, ScreenEffects effects, float spread)
    {
        RenderTarget bright = RenderTarget.Begin(ref _brightParts, picture.Width / 2, picture.Height / 2);
        _bright.Use();
        _bright.Set("threshold", effects.BloomThreshold);
        _bright.Set("knee", effects.BloomThreshold * effects.BloomSoftness);
        _bright.SetTexture("picture", 0, picture.Texture);
        Rlgl.DrawVertexArray(0, 3);
        return _glow.Apply(bright, spread / 2f).Texture;
    }
}
