using Game.Framework;
using Game.Ui;

namespace Game.Story;

/// <summary>The film of a night behind the stage, when only the puppets are there. A special story shows another night in the same place.</summary>
public sealed class GA_Still_1_2 : CuedScene
{
    private static bool IsSpecialStory => IsInStory && GlobalGameSetting.Current_Stage.StartsWith("SS", StringComparison.Ordinal);

    private static float FadeSeconds => IsSpecialStory ? 1f : 0.9f;

    protected override string LinesSheet => IsSpecialStory ? "StillText_ss11_shihai" : "StillText_6_1";

    protected override Dictionary<string, Action> Cues => IsSpecialStory
        ? new(StringComparer.Ordinal)
        {
            ["se/se_kaze"] = () => PlayAudio("se/kaze", 0.3f),
            ["text_start"] = () => ShowLine("k_01", hasBase: false),
            ["manager_10107"] = () => AudioExtentions.Play("voice/manager_10107", voice => voice?.VolumeItem = 2f, autoStop: false),
            ["text_off"] = HideLine,
            ["end_ss10"] = Finish,
        }
        : new(StringComparer.Ordinal)
        {
            ["se/se_kaze"] = () => PlayAudio("se/kaze", 0.3f),
            ["se/se_don3"] = () => PlayAudio("se/don3", 0.5f),
            ["text_off"] = HideLine,
            ["end1_2"] = Finish,
        };

    public override void startAnimation()
    {
        FadeIn(IsSpecialStory ? 0.5f : 2f);
        Play("1_2");
    }

    protected override void EndAnimation()
    {
        HideLine();
        FadeOut(FadeSeconds);
        Tween.Call(Node, FadeSeconds, () =>
        {
            if (IsSpecialStory)
                HandBack();
            else
                LeadOn("s9");
        }).Unscaled();
    }
}
