using System.Numerics;
using Raylib_cs;
using Rectangle = System.Drawing.Rectangle;

namespace Desktop;

/// <summary>Brings a picture that was drawn aside to the window, with the effects that are wanted.</summary>
internal sealed class ScreenPass : IDisposable
{
    private const float GlitchesPerSecond = 12f;

    private readonly ShaderProgram _copy = new("screen.vert", "copy.frag");
    private readonly ShaderProgram _lay = new("screen.vert", "lay.frag");
    private readonly ShaderProgram _bright = new("screen.vert", "bright.frag");
    private readonly ShaderProgram _look = new("screen.vert", "look.frag");
    private readonly ShaderProgram _flight = new("screen.vert", "look.frag", "FLIGHT");
    private readonly ShaderProgram _all = new("screen.vert", "look.frag", "ALL");
    private readonly ShaderProgram _fly = new("screen.vert", "flight.frag");
    private readonly ShaderProgram _vignette = new("screen.vert", "vignette.frag");
    private readonly Softener _blur;
    private readonly Softener _glow;
    private readonly uint _noVertices = Rlgl.LoadVertexArray();
    private OffScreen? _brightParts;
    private OffScreen? _flown;
    private ShaderProgram? _darkroom;                   // built when it is first wanted, for few scenes want it

    public ScreenPass()
    {
        var bell = new ShaderProgram("screen.vert", "bell.frag");
        _blur = new Softener(_copy, bell);
        _glow = new Softener(_copy, bell);
    }

    /// <param name="place">In pixels of the window, from its lower left corner.</param>
    public void Show(OffScreen picture, ScreenEffects effects, Rectangle place)
    {
        Rlgl.DisableColorBlend();
        Rlgl.EnableVertexArray(_noVertices);
        float pixelsInUnit = picture.Width / Engine.Screen.Size.X;
        if (effects.Blur > 0f)
            picture = _blur.Soften(picture, effects.Blur / 2f * pixelsInUnit);
        uint glow = picture.Texture;
        if (effects.Bloom > 0f)
            glow = Glow(picture, effects, (4f + 30f * effects.BloomScatter) * pixelsInUnit);
        uint flown = effects.RadialBlur > 0f ? Flown(picture, effects.RadialBlur) : picture.Texture;
        Rlgl.DisableFramebuffer();
        Rlgl.Viewport(place.X, place.Y, place.Width, place.Height);
        if (LookFor(effects) is { } look)
        {
            look.Use();
            if (effects.NeedsDarkroom)
                Develop(look, effects, (float)place.Width / place.Height);
            look.Read("glow", 1, glow);
            look.Read("flown", 3, flown);
            look.Set("bloom", effects.Bloom * (1f - effects.BloomThreshold) * new Vector3(effects.BloomColor.R, effects.BloomColor.G, effects.BloomColor.B));
            look.Set("memory", effects.Memory);
            look.Set("flight", effects.RadialBlur);
            look.Set("shift", effects.ColorShift);
            look.Read("picture", 0, picture.Texture);
        }
        else
        {
            _copy.Use();
            _copy.Read("picture", 0, picture.Texture);
        }
        Rlgl.DrawVertexArray(0, 3);
        Rlgl.EnableColorBlend();
    }

    /// <summary>Lays a picture that is clear around its things over what has been drawn.</summary>
    /// <param name="edgeReach">How far the light around them reaches, in pixels.</param>
    public void Lay(OffScreen picture, Whole whole, float edgeReach)
    {
        Rlgl.EnableVertexArray(_noVertices);
        _lay.Use();
        _lay.Read("picture", 0, picture.Texture);
        _lay.Set("alpha", whole.Alpha);
        _lay.Set("edge", new Vector4(whole.Edge.R, whole.Edge.G, whole.Edge.B, whole.Edge.A));
        _lay.Set("reach", new Vector2(edgeReach / picture.Width, edgeReach / picture.Height));
        Rlgl.DrawVertexArray(0, 3);
    }

    /// <summary>Colours the edges of what has been drawn.</summary>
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
        _flown?.Dispose();
        _blur.Dispose();
        _glow.Dispose();
        Rlgl.UnloadVertexArray(_noVertices);
    }

    /// <summary>The one that does no more than is wanted; null when nothing is.</summary>
    private ShaderProgram? LookFor(ScreenEffects effects)
    {
        bool isFlying = effects.RadialBlur > 0f;
        bool isLit = effects.Bloom > 0f || effects.Memory > 0f;
        if (effects.NeedsDarkroom)
            return _darkroom ??= new ShaderProgram("screen.vert", "look.frag", "DARKROOM");
        if (effects.ColorShift != Vector2.Zero || isFlying && isLit)
            return _all;
        return isFlying ? _flight : isLit ? _look : null;
    }

    /// <summary>The settings of what bends a picture and changes its colours.</summary>
    private static void Develop(ShaderProgram look, ScreenEffects effects, float shape)
    {
        look.Set("lens", LensOf(effects.Lens, shape));
        look.Set("glitch", new Vector2(effects.Glitch, MathF.Floor((float)Clock.Time * GlitchesPerSecond) % 100f));
        look.Set("sharpness", effects.Sharpness);
        Matrix4x4 colours = Matrix4x4.Transpose(effects.Grading);
        look.Set("toRed", colours.X);
        look.Set("toGreen", colours.Y);
        look.Set("toBlue", colours.Z);
        look.Set("gamma", MathF.Pow(2f, -effects.Gamma));
        bool isLookedUp = effects is { Lookup: not null, LookupShare: > 0f };
        look.Set("tableUse", isLookedUp && GpuTexture.Of(effects.Lookup!.Texture) is { } table ? UseTable(look, effects.Lookup, table, effects.LookupShare) : Vector2.Zero);
    }

    /// <summary>A round lens in a picture of any shape, which goes on filling the window.</summary>
    private static Vector3 LensOf(float strength, float shape)
    {
        var share = new Vector2(shape * shape, 1f) / (shape * shape + 1f);          // of a corner's distance, squared
        return new Vector3(4f * strength * share, 1f / (1f + strength * (strength > 0f ? 1f : MathF.Min(share.X, share.Y))));
    }

    private static Vector2 UseTable(ShaderProgram look, Sprite sprite, GpuTexture table, float share)
    {
        look.Set("tablePlace", new Vector4(sprite.PlaceMin, sprite.PlaceMax.X, sprite.PlaceMax.Y));
        look.Read("table", 2, table.Id);
        return new Vector2(MathF.Round(sprite.Size.X / sprite.Size.Y), share);
    }

    /// <summary>What flies is smeared, so half its size is enough.</summary>
    private uint Flown(OffScreen picture, float flight)
    {
        OffScreen flown = OffScreen.Begin(ref _flown, picture.Width / 2, picture.Height / 2);
        _fly.Use();
        _fly.Set("flight", flight);
        _fly.Read("picture", 0, picture.Texture);
        Rlgl.DrawVertexArray(0, 3);
        return flown.Texture;
    }

    private uint Glow(OffScreen picture, ScreenEffects effects, float spread)
    {
        OffScreen bright = OffScreen.Begin(ref _brightParts, picture.Width / 2, picture.Height / 2);
        _bright.Use();
        _bright.Set("threshold", effects.BloomThreshold);
        _bright.Set("knee", effects.BloomThreshold * effects.BloomSoftness);
        _bright.Read("picture", 0, picture.Texture);
        Rlgl.DrawVertexArray(0, 3);
        return _glow.Soften(bright, spread / 2f).Texture;
    }
}
