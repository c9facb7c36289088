using Game.App;
using Game.Ui;

namespace Game.Story;

/// <summary>A small screen that comes down, says what has happened, and goes up again. The events of its clips play sounds.</summary>
public abstract class ModeAnimation : ExtendedBehaviour<SM_StoryGame>
{
    /// <summary>Sound and vibration for each event of a clip.</summary>
    private static readonly Dictionary<string, (string Sound, string Vibration)> Cues = new(StringComparer.Ordinal)
    {
        ["se_modechange"] = ("ui/modechange", "warning"),
        ["se_tsukitsuke"] = ("se/tsukitsuke", "warning"),
        ["se_excellent"] = ("se/excellent", "success"),
        ["se_miss"] = ("se/miss", "dice"),
    };

    /// <summary>Called once, even if the animation is removed before its end.</summary>
    public Action? OnCompleted { get; set; }

    protected abstract Puppet Figure { get; }

    /// <summary>The clip of each mode, from mode 1 on.</summary>
    protected abstract string[] Clips { get; }

    /// <summary>Any other mode plays an empty clip, and also ends.</summary>
    public void startModeChange(int mode) => animeStateSet(Clips.ElementAtOrDefault(mode - 1) ?? "empty");

    public void animeStateSet(string clip)
    {
        if (Figure.Play(clip, loops: false, mixSeconds: 0f) is not { } entry)
        {
            Node.Destroy();
            return;
        }
        entry.EventFired += OnSpineEvent_Modechange;
        entry.Completed += endAnim;
    }

    protected override void OnDestroyed() => OnCompleted?.Invoke();

    private void OnSpineEvent_Modechange(PuppetEntry entry, PuppetEvent fired)
    {
        if (!Cues.TryGetValue(fired.Name, out (string Sound, string Vibration) cue))
            return;
        AudioExtentions.Play(cue.Sound);
        SceneManager.VibrationController.PlayVibra(cue.Vibration);
    }

    private void endAnim(PuppetEntry entry) => Node.Destroy();
}
