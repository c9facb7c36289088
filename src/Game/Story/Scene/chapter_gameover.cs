using System.Collections;
using Game.Ui;

namespace Game.Story;

/// <summary>The card after a stage that the player has lost.</summary>
public sealed class chapter_gameover : StoryCard, ITapAnimation
{
    private const float OpeningSeconds = 2f;
    private const float QuietSeconds = 0.3f;
    private const float LeaveSeconds = 0.2f;

    /// <summary>With 1 the sound starts together with the animation, with any other value before it.</summary>
    public int iGameOverPattern = 1;

    // Set by the template
    public Puppet skanime = null!;
    public Puppet neko = null!;

    public Action? OnScreenTap { get; set; }

    [FromContent]
    public void tapAction()
    {
        if (!goTapBtn.Active)
            return;
        goTapBtn.Active = false;
        AudioExtentions.Play("ui/start");
        fadeInOut(false, ClosingSeconds, EndVignette);
        Wait(LeaveSeconds, () => OnScreenTap?.Invoke());
    }

    protected override void OnStart()
    {
        (string sound, float soundAfter, float animationAfter, float tapAfter) = iGameOverPattern == 1
            ? ("ui/gameover1", 1.5f, 1.5f, 0.45f)
            : ("ui/gameover2", 0.1f, 1f, 0.01f);
        AudioManager.AudioManagerInstance?._StopAll(QuietSeconds);
        BeginVignette();
        goTapBtn.Active = false;
        fadeInOut(true, OpeningSeconds);
        if (SceneManager.SaveController.GetFlag(StoryFlag.Hand) is { Length: > 0 } carried)
            neko.Show(CharaAnimationBase.Hand, carried);
        Wait(soundAfter, () => AudioExtentions.Play(sound));
        Run(Play(Hold(skanime, "gameover"), animationAfter, tapAfter));
    }

    private IEnumerator Play(PuppetEntry? animation, float after, float tapAfter)
    {
        yield return Waits.Seconds(after);
        animation?.TimeScale = 1f;
        yield return Waits.Until(() => animation is not { IsComplete: false });
        yield return Waits.Seconds(tapAfter);
        goTapBtn.Active = true;
    }
}
