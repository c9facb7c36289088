using System.Collections;
using System.Numerics;

namespace Game.Ui;

/// <summary>
/// Lets a scene, or a movement in it, say how its main picture looks. At its begin the picture is blurred, and three seconds later it becomes clear. What is
/// switched off here belongs to others.
/// </summary>
public sealed class MobilePostProcessManager : Component
{
    private const float BlurredSeconds = 3f;
    private const float ClearingSeconds = 3f;

    /// <summary>In design units, for an amount of 1.</summary>
    private const float FullBlur = 30f;

    public bool Blur;
    public float BlurAmount = 1f;
    public bool Bloom;
    public float BloomAmount = 1f;

    /// <summary>How far the glow reaches.</summary>
    public float BloomDiffuse = 1f;

    /// <summary>Red slips to one side by <see cref="Offset"/>, and blue to the other.</summary>
    public bool ChromaticAberration;
    public float Offset;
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
            (picture.Bloom, picture.BloomScatter) = (BloomAmount, BloomDiffuse);
        if (ChromaticAberration)
            picture.ColorShift = new Vector2(Offset, 0f);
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
