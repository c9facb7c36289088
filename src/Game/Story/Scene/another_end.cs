using System.Collections;
using Game.Engagement;
using Game.Framework;
using Game.Ui;

namespace Game.Story;

/// <summary>The card after a stage that ends in another way than the main story.</summary>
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
        IDisposable taps = Taps.Block(this);            // anything opened now would close with the scene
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
        Wait(Waits.For(done => TextLoader.Caches("storyselect", "StorySelect_ShareReward", done)), shareBtn.Set_btnStatus_AnotherEnd);
    }

    /// <summary>Plays the animation. The card reacts to taps from its event "ui_tap" on, or else from its end.</summary>
    private IEnumerator Play(PuppetEntry? animation)
    {
        yield return Waits.Seconds(BeforeAnimation);
        AudioExtentions.Play("ui/gameover1", sound => sound?.VolumeItem = Volume);
        bool mayTap = false;
        animation?.EventFired += (_, fired) => mayTap |= fired.Name == "ui_tap";
        animation?.TimeScale = 1f;
        yield return Waits.Until(() => mayTap || animation is not { IsComplete: false });
        goTapBtn.Active = true;
    }
}
