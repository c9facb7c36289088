using System.Collections;
using Game.Ui;

namespace Game.Story;

/// <summary>The film of her first night on board: a sock says no, and a goose moves over. The first two scenes are played at double speed.</summary>
public sealed class GA_Still_1_4_Mng : CuedScene
{
    private const float BlinkSeconds = 0.3f;
    private const float FadeSeconds = 2f;
    private const float DarkSeconds = 1f;
    private const float Volume = 0.4f;

    protected override Dictionary<string, Action> Cues => new(StringComparer.Ordinal)
    {
        ["end_1"] = () => Run(ChangeScene("Scene_2", 2f)),
        ["end_2"] = () => Run(ChangeScene("Scene_3", 1f)),
        ["end_3"] = () =>
        {
            FadeOut(FadeSeconds);
            FinishAfter(FadeSeconds + DarkSeconds);
        },
        ["effect_suzu2"] = () => PlayBuiltIn("suzu"),
        ["effect_wind2"] = () => PlayBuiltIn("effect_wind2"),
        ["effect_wind"] = () => PlayBuiltIn("effect_wind", 0.13f),
        ["walk_jari"] = () => PlayBuiltIn("walk_jari"),
    };

    public override void startAnimation()
    {
        skanime.TimeScale = 2f;
        FadeIn(2.3f);
        Play("Scene_1");
    }

    protected override void EndAnimation() => LeadOn("s9");

    private static void PlayBuiltIn(string sound, float volume = Volume) => AudioManager.AudioManagerInstance?.PlaySE(sound, volume);

    private IEnumerator ChangeScene(string clip, float speed)
    {
        FadeOut(BlinkSeconds);
        yield return Waits.Seconds(BlinkSeconds);
        skanime.TimeScale = speed;
        Play(clip);
        FadeIn(BlinkSeconds);
    }
}
