using System.Numerics;
using Raylib_cs;
using Rectangle = System.Drawing.Rectangle;

namespace Desktop;

/// <summary>Brings a picture that was drawn aside to the window, with the effects that are wanted.</summary>
internal sealed class ScreenPass : IDisposable
{
    private readonly ShaderProgram _copy = new("screen.vert", "copy.frag");
    private readonly ShaderProgram _lay = new("screen.vert", "lay.frag");
    private readonly ShaderProgram _bright = new("screen.vert", "bright.frag");
    private readonly ShaderProgram _look = new("screen.vert", "look.frag");
    private readonly ShaderProgram _flight = new("screen.vert", "look.frag", "FLIGHT");
    private readonly ShaderProgram _vignette = new("screen.vert", "vignette.frag");
    private readonly Softener _blur;
    private readonly Softener _glow;
    private readonly uint _noVertices = Rlgl.LoadVertexArray();
    private OffScreen? _brightParts;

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
            glow = Glow(picture, (4f + 30f * effects.BloomScatter) * pixelsInUnit);
        Rlgl.DisableFramebuffer();
        Rlgl.Viewport(place.X, place.Y, place.Width, place.Height);
        bool isTornApart = effects.RadialBlur > 0f || effects.ColorShift != Vector2.Zero;
        if (effects.Bloom > 0f || effects.Memory > 0f || isTornApart)
        {
            ShaderProgram look = isTornApart ? _flight : _look;
            look.Use();
            look.Read("glow", 1, glow);
            look.Set("bloom", effects.Bloom);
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
        _blur.Dispose();
        _glow.Dispose();
        Rlgl.UnloadVertexArray(_noVertices);
    }

    private uint Glow(OffScreen picture, float spread)
    {
        OffScreen bright = OffScreen.Begin(ref _brightParts, picture.Width / 2, picture.Height / 2);
        _bright.Use();
        _bright.Read("picture", 0, picture.Texture);
        Rlgl.DrawVertexArray(0, 3);
        return _glow.Soften(bright, spread / 2f).Texture;
    }
}
