using Game.Ui;

namespace Game.Story;

// Stands in for commands of the story's sounds that are not there yet, and goes when they come.
internal static class SoundsToCome
{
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
