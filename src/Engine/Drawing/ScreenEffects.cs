using System.Numerics;

namespace Engine;

/// <summary>
/// What is done to a whole picture after it has been drawn. All values are plain numbers that a tween can move; at their defaults
/// nothing is done, and nothing is paid for it. The UI picture knows only the vignette.
/// </summary>
public sealed class ScreenEffects
{
    private const float BloomFrom = 0.62f;
    private const float BloomReach = 0.7f;

    private static readonly Vector3 Brightnesses = new(0.299f, 0.587f, 0.114f);         // of red, green and blue, for the eye
    private static readonly PerWorld<ScreenEffects[]> Both = new(() => [new ScreenEffects(), new ScreenEffects()]);

    public static ScreenEffects Main => Both.Value[(int)Picture.Main];

    public static ScreenEffects UI => Both.Value[(int)Picture.UI];

    /// <summary>How far each point spreads, in design units.</summary>
    public float Blur { get; set; }

    /// <summary>How strongly bright parts glow.</summary>
    public float Bloom { get; set; }

    /// <summary>How far the glow reaches, from 0 to 1.</summary>
    public float BloomScatter { get; set; } = BloomReach;

    /// <summary>What is brighter than this glows, from 0 to 1.</summary>
    public float BloomThreshold { get; set; } = BloomFrom;

    /// <summary>How much of what is a little darker glows, too, from 0 to 1.</summary>
    public float BloomSoftness { get; set; }

    public Color BloomColor { get; set; } = Color.White;

    /// <summary>Towards the brown of an old photograph, from 0 to 1.</summary>
    public float Memory { get; set; }

    /// <summary>Everything flies out from the middle, from 0 to 1.</summary>
    public float RadialBlur { get; set; }

    /// <summary>How far red slips to one side and blue to the other, as a share of the picture.</summary>
    public Vector2 ColorShift { get; set; }

    /// <summary>Above 0 the middle bulges towards who looks, as through a peephole; below, down to -1, it falls back.</summary>
    public float Lens { get; set; }

    /// <summary>How far rows of the picture jump to the side, as a share of it.</summary>
    public float Glitch { get; set; }

    /// <summary>How much each point sets itself apart from its neighbours.</summary>
    public float Sharpness { get; set; }

    /// <summary>The light that falls on all.</summary>
    public Color Tint { get; set; } = Color.White;

    /// <summary>Each 1 doubles the light.</summary>
    public float Exposure { get; set; }

    /// <summary>Is added to every colour.</summary>
    public float Brightness { get; set; }

    /// <summary>-1: everything is of the same grey.</summary>
    public float Contrast { get; set; }

    /// <summary>-1: no colours are left.</summary>
    public float Saturation { get; set; }

    /// <summary>Above 0 it is lighter in the shadows, below 0 darker; black and white stay.</summary>
    public float Gamma { get; set; }

    /// <summary>A <see cref="ColorTable"/> in which every colour is looked up at last.</summary>
    public Sprite? Lookup { get; set; }

    /// <summary>How much of what was found there counts, from 0 to 1.</summary>
    public float LookupShare { get; set; }

    /// <summary>The edges take on <see cref="VignetteColor"/>, from 0 to 1.</summary>
    public float Vignette { get; set; }

    /// <summary>How softly the edges begin, from 0 to 1.</summary>
    public float VignetteSoftness { get; set; } = 0.2f;

    public Color VignetteColor { get; set; } = Color.Black;

    /// <summary>The picture must be drawn aside before it can be changed.</summary>
    public bool NeedsPass => Blur > 0f || Bloom > 0f || Memory > 0f || RadialBlur > 0f || ColorShift != Vector2.Zero || NeedsDarkroom;

    /// <summary>Something is wanted that the game does not use all the time.</summary>
    public bool NeedsDarkroom => Lens != 0f || Glitch != 0f || Sharpness != 0f || Tint != Color.White || Exposure != 0f || Brightness != 0f || Contrast != 0f
        || Saturation != 0f || Gamma != 0f || (Lookup is not null && LookupShare > 0f);

    /// <summary>Light, contrast and saturation as one step: what becomes of red, green and blue.</summary>
    public Matrix4x4 Grading
    {
        get
        {
            Vector3 light = new Vector3(Tint.R, Tint.G, Tint.B) * MathF.Pow(2f, Exposure);
            Vector3 grey = -Saturation * Brightnesses;
            Matrix4x4 towardsGrey = new(
                grey.X, grey.X, grey.X, 0f,
                grey.Y, grey.Y, grey.Y, 0f,
                grey.Z, grey.Z, grey.Z, 0f,
                0f, 0f, 0f, 0f);
            return Matrix4x4.CreateScale(light) * Matrix4x4.CreateTranslation(new Vector3(Brightness))
                * Matrix4x4.CreateScale(1f + Contrast, new Vector3(0.5f))
                * (Matrix4x4.CreateScale(1f + Saturation) + towardsGrey);
        }
    }

    public void Reset()
    {
        Blur = Bloom = Memory = RadialBlur = Vignette = 0f;
        ColorShift = Vector2.Zero;
        (BloomThreshold, BloomSoftness, BloomColor) = (BloomFrom, 0f, Color.White);
        Lens = Glitch = Sharpness = Exposure = Brightness = Contrast = Saturation = Gamma = LookupShare = 0f;
        (Tint, Lookup) = (Color.White, null);
    }
}
