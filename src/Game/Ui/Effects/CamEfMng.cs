using Game.Framework;

namespace Game.Ui;

/// <summary>
/// Controls the effects of the two pictures, either at once or by a tween between two values. The last call for an effect wins. All effects are reset when a
/// scene has loaded, as they would otherwise carry over from the previous one.
/// </summary>
public sealed partial class CamEfMng : WaitBehaviour
{
    /// <summary>The strength of the blur at the largest focal length, in design units.</summary>
    private const float BlurOfFullFocalLength = 22f;
    private const float FullFocalLength = 300f;

    /// <summary>The strength of the blur at a radius of 1, in design units.</summary>
    private const float BlurOfRadius = 9f;

    private const float BloomOfIntensity = 0.12f;

    private static readonly Singleton<CamEfMng> One = new();

    private readonly Dictionary<(enumTgLay, enumCamEfType), Tween> _running = [];

    public enum enumTgLay
    {
        Main = 0,
        UI = 1,
    }

    public enum enumCamEfType
    {
        Blur = 0,
        ColorAdjust = 1,
        Bloom = 2,
        RedialBlur = 3,
        Vignette = 4,
    }

    public static CamEfMng? instance => One.Instance;

    public static ScreenEffects? getTargetLayer(enumTgLay layer) => layer switch
    {
        enumTgLay.Main => ScreenEffects.Main,
        enumTgLay.UI => ScreenEffects.UI,
        _ => null,
    };

    public void BlurOn(enumTgLay layer, bool tween, float start, float end, float duration, Action? action = null) =>
        Drive(layer, tween, start, end, duration, enumCamEfType.Blur, SetFocalLength, action);

    public void BlurOff(enumTgLay layer, bool tween, float start, float end, float duration) =>
        Drive(layer, tween, start, end, duration, enumCamEfType.Blur, SetFocalLength, () => getTargetLayer(layer)!.Blur = 0f);

    public void BlurOn_Mobile(enumTgLay layer, bool tween, float start, float end, float duration, Action? action = null) =>
        Drive(layer, tween, start, end, duration, enumCamEfType.Blur, SetRadius, action);

    public void BlurOff_Mobile(enumTgLay layer, bool tween, float start, float end, float duration) =>
        Drive(layer, tween, start, end, duration, enumCamEfType.Blur, SetRadius, () => getTargetLayer(layer)!.Blur = 0f);

    public void BlurOnOff_Mobile(enumTgLay layer, float start, float end, float duration) =>
        BlurOn_Mobile(layer, true, start, end, duration, () => BlurOff_Mobile(layer, true, end, start, duration));

    /// <summary>The sepia look of a memory.</summary>
    public void ColorAdjust(enumTgLay layer, bool isOn)
    {
        if (getTargetLayer(layer) is { } effects)
            effects.Sepia = isOn ? 1f : 0f;
    }

    public void BloomOn(enumTgLay layer, bool tween, float start, float end, float scatter, float duration, Action? action = null)
    {
        if (getTargetLayer(layer) is { } effects)
            effects.BloomScatter = scatter;
        Drive(layer, tween, start, end, duration, enumCamEfType.Bloom, SetBloom, action);
    }

    public void BloomOff(enumTgLay layer, bool tween, float start, float end, float duration) =>
        Drive(layer, tween, start, end, duration, enumCamEfType.Bloom, SetBloom, () => getTargetLayer(layer)!.Bloom = 0f);

    public void BloomOnOff(enumTgLay layer, float start, float end, float scatter, float duration) =>
        BloomOn(layer, true, start, end, scatter, duration, () => BloomOff(layer, true, end, start, duration));

    public void RedialBlurOn(enumTgLay layer, bool tween, float start, float end, float duration, Action? action = null) =>
        Drive(layer, tween, start, end, duration, enumCamEfType.RedialBlur, SetRadialBlur, action);

    public void RedialBlurOff(enumTgLay layer, bool tween, float start, float end, float duration) =>
        Drive(layer, tween, start, end, duration, enumCamEfType.RedialBlur, SetRadialBlur, () => getTargetLayer(layer)!.RadialBlur = 0f);

    /// <param name="shake">If true, it flickers. Ignored with a tween.</param>
    public void VignetteOn(enumTgLay layer, bool tween, float start, float end, float duration, float smoothness, Color color, Action? action = null,
        bool shake = false)
    {
        if (getTargetLayer(layer) is not { } effects)
            return;
        effects.VignetteColor = color;
        effects.VignetteSoftness = smoothness;
        Drive(layer, tween, start, end, duration, enumCamEfType.Vignette, SetVignette, action);
        if (!tween && shake)
            ShakeVignette(layer, effects);
    }

    public void VignetteOff(enumTgLay layer, bool tween, float start, float end, float duration) =>
        Drive(layer, tween, start, end, duration, enumCamEfType.Vignette, SetVignette, () => getTargetLayer(layer)!.Vignette = 0f);

    /// <summary>Switches all effects of both pictures off.</summary>
    public void ResetAll()
    {
        foreach (Tween running in _running.Values)
            running.Kill();
        _running.Clear();
        ScreenEffects.Main.Reset();
        ScreenEffects.UI.Reset();
    }

    protected override void OnCreated() => One.Claim(this);

    protected override void OnStart() => Scenes.Loaded += SceneLoaded;

    protected override void OnDestroyed() => Scenes.Loaded -= SceneLoaded;

    private static void SetFocalLength(ScreenEffects effects, float value) =>
        effects.Blur = MathF.Max(0f, value - 1f) / FullFocalLength * BlurOfFullFocalLength;

    private static void SetRadius(ScreenEffects effects, float value) => effects.Blur = value * BlurOfRadius;

    private static void SetBloom(ScreenEffects effects, float value) => effects.Bloom = value * BloomOfIntensity;

    private static void SetRadialBlur(ScreenEffects effects, float value) => effects.RadialBlur = Math.Clamp(value, 0f, 1f);

    private static void SetVignette(ScreenEffects effects, float value) => effects.Vignette = value;

    private void Drive(enumTgLay layer, bool tween, float start, float end, float duration, enumCamEfType kind, Action<ScreenEffects, float> set, Action? then)
    {
        if (getTargetLayer(layer) is not { } effects)
            return;
        if (_running.Remove((layer, kind), out Tween? before))
            before.Kill();
        if (tween)
        {
            float value = start;
            _running[(layer, kind)] = Tween.To(Node, () => value, next => set(effects, value = next), end, duration).OnDone(then);
            return;
        }
        set(effects, end);
        then?.Invoke();
    }

    private void ShakeVignette(enumTgLay layer, ScreenEffects effects)
    {
        Random chance = World.Current.Chance;
        float to = effects.Vignette - float.Lerp(0.01f, 0.02f, chance.NextSingle());
        _running[(layer, enumCamEfType.Vignette)] = Tween
            .To(Node, () => effects.Vignette, value => effects.Vignette = value, to, float.Lerp(0.05f, 0.15f, chance.NextSingle()))
            .Loops(Tween.Forever, LoopKind.BackAndForth);
    }

    private void SceneLoaded(string scene) => ResetAll();
}
