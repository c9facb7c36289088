// These members work, but the game itself does not call them.

using System.Collections;
using System.Numerics;

namespace Game.Ui;

/// <summary>
/// Sets the effects on the main picture for a scene, or for an animation in it. Three seconds after the start the picture is fully blurred, and becomes clear
/// during the next three. Effects that are switched off here are left as they are, but all are reset when this component is removed.
/// </summary>
public sealed class MobilePostProcessManager : Component
{
    private const float BlurredSeconds = 3f;
    private const float ClearingSeconds = 3f;

    /// <summary>The strength of the blur for an amount of 1, in design units.</summary>
    private const float FullBlur = 30f;

    public bool Blur;
    public float BlurAmount = 1f;

    public bool Bloom;
    public Color BloomColor = Color.White;
    public float BloomAmount = 1f;

    /// <summary>How far the glow reaches.</summary>
    public float BloomDiffuse = 1f;
    public float BloomThreshold;
    public float BloomSoftness;

    /// <summary>If true, every colour is looked up in <see cref="SourceLut"/>.</summary>
    public bool LUT;
    public float LutAmount;
    public Sprite? SourceLut;

    /// <summary>If true, the colours are graded.</summary>
    public bool ImageFiltering;
    public Color Color = Color.White;
    public float Contrast;
    public float Brightness;
    public float Saturation;
    public float Exposure;
    public float Gamma;
    public float Sharpness;

    /// <summary>If true, red is shifted to one side by <see cref="Offset"/>, and blue to the other.</summary>
    public bool ChromaticAberration;
    public float Offset;
    public float FishEyeDistortion;
    public float GlitchAmount;

    public bool Distortion;
    public float LensDistortion;

    public bool Vignette;
    public Color VignetteColor = Color.Black;
    public float VignetteAmount;
    public float VignetteSoftness = 0.001f;

    protected override void OnStart() => Run(startBlur());

    protected override void OnUpdate(float delta)
    {
        ScreenEffects picture = ScreenEffects.Main;
        if (Blur)
            picture.Blur = BlurAmount * FullBlur;
        if (Bloom)
        {
            (picture.Bloom, picture.BloomScatter, picture.BloomColor) = (BloomAmount, BloomDiffuse, BloomColor);
            (picture.BloomThreshold, picture.BloomSoftness) = (BloomThreshold, BloomSoftness);
        }
        if (LUT)
            (picture.Lookup, picture.LookupShare) = (SourceLut, LutAmount);
        if (ImageFiltering)
        {
            (picture.Tint, picture.Contrast, picture.Brightness, picture.Saturation) = (Color, Contrast, Brightness, Saturation);
            (picture.Exposure, picture.Gamma, picture.Sharpness) = (Exposure, Gamma, Sharpness);
        }
        if (ChromaticAberration)
            (picture.ColorShift, picture.Glitch) = (new Vector2(Offset, 0f), GlitchAmount);
        if (ChromaticAberration || Distortion)
            picture.Lens = (ChromaticAberration ? FishEyeDistortion : 0f) + (Distortion ? LensDistortion : 0f);
        if (Vignette)
            (picture.Vignette, picture.VignetteColor, picture.VignetteSoftness) = (VignetteAmount, VignetteColor, VignetteSoftness);
    }

    protected override void OnDestroyed() => ScreenEffects.Main.Reset();

    private IEnumerator startBlur()
    {
        yield return Waits.Seconds(BlurredSeconds);
        ctrBlur(1f, 0f, ClearingSeconds);
    }

    private void ctrBlur(float start, float end, float seconds)
    {
        Blur = true;
        BlurAmount = start;
        Tween.To(Node, () => BlurAmount, value => BlurAmount = value, end, seconds);
    }
}
