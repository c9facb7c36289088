using Game.Ui;

namespace Game.Story;

// Stands in for the parts of the sound manager that are not there yet, and goes when they come.
internal sealed class SoundHandle
{
    public float Pitch { get; set; }

    public Room? Room { get; set; }

    public bool IsOver => true;
}

internal static class SoundsToCome
{
    public static void StopVoice(this AudioManager sounds, float seconds) => _ = (sounds, seconds);

    public static void _StopAll(this AudioManager sounds) => _ = sounds;

    public static void Play_BGM(this GameSoundController sounds, string command, Action<SoundHandle?> started)
    {
        sounds.Play_BGM(command);
        started(null);
    }

    public static void Play_SE(this GameSoundController sounds, string command, Action<SoundHandle?> started)
    {
        sounds.Play_SE(command);
        started(null);
    }
}
