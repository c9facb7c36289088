using System.Numerics;

namespace Engine;

/// <summary>
/// What is done to a whole picture after it has been drawn. All values are plain numbers that a tween can move; at their defaults
/// nothing is done, and nothing is paid for it. The UI picture knows only the vignette.
/// </summary>
public sealed class ScreenEffects
{
    private static readonly PerWorld<ScreenEffects[]> Both = new(() => [new ScreenEffects(), new ScreenEffects()]);

    public static ScreenEffects Main => Both.Value[(int)Picture.Main];

    public static ScreenEffects UI => Both.Value[(int)Picture.UI];

    /// <summary>How far each point spreads, in design units.</summary>
    public float Blur { get; set; }

    /// <summary>How strongly bright parts glow.</summary>
    public float Bloom { get; set; }

    /// <summary>How far the glow reaches, from 0 to 1.</summary>
    public float BloomScatter { get; set; } = 0.7f;

    /// <summary>Towards the brown of an old photograph, from 0 to 1.</summary>
    public float Memory { get; set; }

    /// <summary>Everything flies out from the middle, from 0 to 1.</summary>
    public float RadialBlur { get; set; }

    /// <summary>How far red slips to one side and blue to the other, as a share of the picture.</summary>
    public Vector2 ColorShift { get; set; }

    /// <summary>The edges take on <see cref="VignetteColor"/>, from 0 to 1.</summary>
    public float Vignette { get; set; }

    /// <summary>How softly the edges begin, from 0 to 1.</summary>
    public float VignetteSoftness { get; set; } = 0.2f;

    public Color VignetteColor { get; set; } = Color.Black;

    /// <summary>The picture must be drawn aside before it can be changed.</summary>
    public bool NeedsPass => Blur > 0f || Bloom > 0f || Memory > 0f || RadialBlur > 0f || ColorShift != Vector2.Zero;

    public void Reset()
    {
        Blur = Bloom = Memory = RadialBlur = Vignette = 0f;
        ColorShift = Vector2.Zero;
    }
}
