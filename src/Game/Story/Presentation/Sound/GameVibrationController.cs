using Game.App;
using Game.Ui;

namespace Game.Story;

/// <summary>Vibrates for scripts, maps and clips.</summary>
public sealed class GameVibrationController : ExtendedBehaviour<SM_StoryGame>
{
    private static readonly Dictionary<string, Haptic> Patterns = new(StringComparer.Ordinal)
    {
        ["selection"] = Haptic.Selection,
        ["success"] = Haptic.Success,
        ["warning"] = Haptic.Warning,
        ["failure"] = Haptic.Failure,
        ["lightimpact"] = Haptic.LightImpact,
        ["mediumimpact"] = Haptic.MediumImpact,
        ["heavyimpact"] = Haptic.HeavyImpact,
        ["rigid"] = Haptic.RigidImpact,
        ["soft"] = Haptic.SoftImpact,
    };

    private static readonly string[] Clips = ["vibe", "dice", "drum", "gameover", "heartbeats", "laser", "poweroff", "reload", "teleport", "carillon"];

    private bool _goesOn;

    /// <summary>Plays sounds and vibration for the events of a puppet's clips.</summary>
    public void Follow(Puppet puppet) => puppet.EventFired += (_, fired) => PlayEvent(fired);

    /// <summary>Plays the sound and the vibration of an event.</summary>
    internal static void PlayEvent(PuppetEvent fired)
    {
        if (fired.Sound != "")
            AudioExtentions.Play(fired.Sound);
        if (fired.Name.StartsWith("vibra", StringComparison.Ordinal))
            Vibrate(fired.Text);
    }

    internal static IEnumerable<string> Names => Patterns.Keys.Concat(Clips);

    internal static bool IsVibration(string tag) => Names.Contains(tag);

    internal static bool CanGoOn(string tag) => Clips.Contains(tag);

    /// <param name="tag">The name of a pattern or a clip.</param>
    /// <param name="goesOn">The clip repeats until another one, <see cref="StopVibra"/>, or the end of the story.</param>
    public void PlayVibra(string tag, bool goesOn = false)
    {
        if (SceneManager.MainController.IsPassingOver && !goesOn)
            return;
        Vibrate(tag, goesOn);
        if (CanGoOn(tag))
            _goesOn = goesOn;
    }

    public void StopVibra()
    {
        if (_goesOn)
            Device.Current.StopVibrating();
        _goesOn = false;
    }

    protected override void OnDestroyed() => StopVibra();

    private static void Vibrate(string tag, bool goesOn = false)
    {
        if (Patterns.TryGetValue(tag, out Haptic pattern))
            Device.Current.Vibrate(pattern);
        else if (Clips.Contains(tag))
            Device.Current.Vibrate(tag, goesOn);
    }
}
