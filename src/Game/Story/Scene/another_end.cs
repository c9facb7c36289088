using System.Collections;
using Game.Engagement;
using Game.Framework;
using Game.Ui;

namespace Game.Story;

/// <summary>Closes a stage that has ended otherwise than the story wanted.</summary>
public sealed class another_end : StoryCard, ITapAnimation
{
    private const float OpeningSeconds = 2f;
    private const float BeforeAnimation = 1.5f;
    private const float AfterBlack = 0.5f;
    private const float Volume = 0.8f;

    // Set by the template
    public Puppet skanime = null!;
    public ShareBtnController shareBtn = null!;

    public Action? OnScreenTap { get; set; }

    [FromContent]
    public void tapAction()
    {
        if (!goTapBtn.Active)
            return;
        goTapBtn.Active = false;
        AudioExtentions.Play("ui/start");
        IDisposable taps = Taps.Block(this);            // what could be opened now would go with the scene
        fadeInOut(false, ClosingSeconds, () => Wait(AfterBlack, () =>
        {
            taps.Dispose();
            EndVignette();
            OnScreenTap?.Invoke();
        }));
    }

    protected override void OnStart()
    {
        BeginVignette();
        goTapBtn.Active = false;
        fadeInOut(true, OpeningSeconds);
        Run(Play(Hold(skanime, "animation")));
    }

    /// <summary>The animation says when the player may tap; its end does so, too.</summary>
    private IEnumerator Play(PuppetEntry? animation)
    {
        yield return Waits.Seconds(BeforeAnimation);
        AudioExtentions.Play("ui/gameover1", sound => sound?.VolumeItem = Volume);
        bool mayTap = false;
        animation?.EventFired += (_, told) => mayTap |= told.Name == "ui_tap";
        animation?.TimeScale = 1f;
        yield return Waits.Until(() => mayTap || animation is not { IsComplete: false });
        goTapBtn.Active = true;
        yield return Waits.For(done => TextLoader.Caches("storyselect", "StorySelect_ShareReward", done));
        shareBtn.Set_btnStatus_AnotherEnd();
    }
}
