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

    /// <summary>By how a name begins; the first that fits counts.</summary>
    private static readonly (string Start, Action<FadeMng> Fade)[] Fades =
    [
        ("FadeIn", fade => fade.FadeInBlack(Seconds, () => DebugEx.Log("FadeIn"))),
        ("FadeOut", fade => fade.FadeOutWhite(Seconds, () => Tween.Call(fade.Node, Half, () => fade.SetAlpha()))),
        ("FadeWrapCustom", fade => fade.FadeOutBlack(Seconds, () => fade.FadeBlack(Seconds, Thin, 0f, () => DebugEx.Log("FadeWrapCustom")), Thin)),
        ("FadeWrap", fade => fade.FadeWrapBlack(Half, Seconds, Half, () => DebugEx.Log("between"), () => DebugEx.Log("FadeWrap"))),
    ];

    [FromContent]
    public void btn_Sample_Fade(string fadeType) =>
        Array.Find(Fades, fade => fadeType.StartsWith(fade.Start, StringComparison.Ordinal)).Fade?.Invoke(GC_Fade);
}
