using System.Numerics;

namespace Engine;

/// <summary>
/// Post-processing of a whole picture. All values are plain numbers that a tween can change; at their defaults they do nothing and cost nothing. The UI picture
/// supports only the vignette.
/// </summary>
public sealed class ScreenEffects
{
    private const float BloomFrom = 0.62f;
    private const float BloomReach = 0.7f;

    private static readonly Vector3 Brightnesses = new(0.299f, 0.587f, 0.114f);         // luminance of red, green and blue
    private static readonly PerWorld<ScreenEffects[]> Both = new(() => [new ScreenEffects(), new ScreenEffects()]);

    public static ScreenEffects Main => Both.Value[(int)ScreenPicture.Main];

    public static ScreenEffects UI => Both.Value[(int)ScreenPicture.UI];

    /// <summary>The radius, in design units.</summary>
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

    /// <summary>From 0 to 1.</summary>
    public float Sepia { get; set; }

    /// <summary>Everything is smeared outwards from the centre, from 0 to 1.</summary>
    public float RadialBlur { get; set; }

    /// <summary>Chromatic aberration: how far red moves to one side and blue to the other, as a fraction of the picture.</summary>
    public Vector2 ColorShift { get; set; }

    /// <summary>Lens distortion: above 0 the middle bulges as through a peephole; below 0, down to -1, it recedes.</summary>
    public float Lens { get; set; }

    /// <summary>How far rows of the picture jump sideways, as a fraction of its width.</summary>
    public float Glitch { get; set; }

    /// <summary>How strongly each pixel is contrasted with its neighbours.</summary>
    public float Sharpness { get; set; }

    /// <summary>Every colour is multiplied by it.</summary>
    public Color Tint { get; set; } = Color.White;

    /// <summary>In stops: each 1 doubles the brightness.</summary>
    public float Exposure { get; set; }

    /// <summary>Added to every colour.</summary>
    public float Brightness { get; set; }

    /// <summary>-1 turns everything the same grey.</summary>
    public float Contrast { get; set; }

    /// <summary>-1 removes all colour.</summary>
    public float Saturation { get; set; }

    /// <summary>Above 0 the shadows get lighter, below 0 darker; black and white stay as they are.</summary>
    public float Gamma { get; set; }

    /// <summary>A <see cref="ColorTable"/> that is applied last.</summary>
    public Sprite? Lookup { get; set; }

    /// <summary>How much the table changes the colours, from 0 to 1.</summary>
    public float LookupShare { get; set; }

    /// <summary>The edges take on <see cref="VignetteColor"/>, from 0 to 1.</summary>
    public float Vignette { get; set; }

    /// <summary>How softly the edges begin, from 0 to 1.</summary>
    public float VignetteSoftness { get; set; } = 0.2f;

    public Color VignetteColor { get; set; } = Color.Black;

    /// <summary>The picture has to be drawn to a render target first.</summary>
    public bool NeedsPass => Blur > 0f || Bloom > 0f || Sepia > 0f || RadialBlur > 0f || ColorShift != Vector2.Zero || NeedsGrading;

    /// <summary>Lens distortion, glitch, sharpness or colour grading is on, which few scenes use.</summary>
    public bool NeedsGrading => Lens != 0f || Glitch != 0f || Sharpness != 0f || Tint != Color.White || Exposure != 0f || Brightness != 0f || Contrast != 0f
        || Saturation != 0f || Gamma != 0f || (Lookup is not null && LookupShare > 0f);

    /// <summary>Tint, exposure, brightness, contrast and saturation as one matrix.</summary>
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
        Blur = Bloom = Sepia = RadialBlur = Vignette = 0f;
        ColorShift = Vector2.Zero;
        (BloomThreshold, BloomSoftness, BloomColor) = (BloomFrom, 0f, Color.White);
        Lens = Glitch = Sharpness = Exposure = Brightness = Contrast = Saturation = Gamma = LookupShare = 0f;
        (Tint, Lookup) = (Color.White, null);
    }
}
