using System.Collections;
using Game.App;
using Game.Framework;
using Game.Ui;

namespace Game.Debug;

/// <summary>Covers the whole screen and uncovers it.</summary>
public sealed class AppSamle_Fade : ExtendedBehaviour<SM_AppSamle>
{
    private const float Seconds = 1f;
    private const float Half = 0.5f;
    private const float Thin = 0.3f;

    /// <summary>By the start of the name; the first match is used.</summary>
    private static readonly (string Start, Action<FadeMng> Fade)[] Fades =
    [
        ("FadeIn", fade => fade.FadeInBlack(Seconds, () => DebugEx.Log("FadeIn"))),
        ("FadeOut", fade => fade.FadeOutWhite(Seconds, () => Tween.Call(fade.Node, Half, () => fade.SetAlpha()))),
        ("FadeWrapCustom", fade => fade.FadeOutBlack(Seconds, () => fade.FadeBlack(Seconds, Thin, 0f, () => DebugEx.Log("FadeWrapCustom")), Thin)),
        ("FadeWrap", fade => fade.FadeWrapBlack(Half, Seconds, Half, () => DebugEx.Log("between"), () => DebugEx.Log("FadeWrap"))),
    ];

    /// <summary>All fades of <see cref="FadeMng"/>, up to half their strength. Each calls back when it has ended.</summary>
    private static readonly (string Name, Action<FadeMng, Action> Fade)[] All =
    [
        (nameof(FadeMng.FadeOutCustom), (fade, done) =>
        {
            fade.UpdateFadeMaterial(0, new Color(0.6f, 0.2f, 0.1f));            // a shape, and any colour
            fade.FadeOutCustom(Half, done, Half);
        }),
        (nameof(FadeMng.FadeCustom), (fade, done) => fade.FadeCustom(Half, Half, Thin, done)),
        (nameof(FadeMng.FadeInCustom), (fade, done) => fade.FadeInCustom(Half, done, startAlpha: Thin)),
        (nameof(FadeMng.FadeOutBlack), (fade, done) => fade.FadeOutBlack(Half, done, Half)),
        (nameof(FadeMng.FadeBlack), (fade, done) => fade.FadeBlack(Half, Half, Thin, done)),
        (nameof(FadeMng.FadeInBlack), (fade, done) => fade.FadeInBlack(Half, done)),
        (nameof(FadeMng.FadeWrapBlack), (fade, done) => fade.FadeWrapBlack(Half, Half, 0f, endAction: done)),
        (nameof(FadeMng.FadeOutWhite), (fade, done) => fade.FadeOutWhite(Half, done, Half)),
        (nameof(FadeMng.FadeWhite), (fade, done) => fade.FadeWhite(Half, Half, Thin, done)),
        (nameof(FadeMng.FadeInWhite), (fade, done) => fade.FadeInWhite(Half, done)),
        (nameof(FadeMng.FadeWrapWhite), (fade, done) => fade.FadeWrapWhite(Half, Half, 0f, endAction: done)),
    ];

    [FromContent]
    public void btn_Sample_Fade(string fadeType) =>
        Array.Find(Fades, fade => fadeType.StartsWith(fade.Start, StringComparison.Ordinal)).Fade?.Invoke(GC_Fade);

    /// <summary>Plays all fades one after another and logs their names.</summary>
    [FromContent]
    public IEnumerator FadeMethodList()
    {
        using var taps = Taps.Block();
        foreach ((string name, Action<FadeMng, Action> fade) in All)
        {
            DebugEx.Log(name);
            yield return Waits.For(done => fade(GC_Fade, done));
        }
    }
}
