namespace Engine;

/// <summary>Plays the clips of the content, many at once. For the one music there is <see cref="Music"/>.</summary>
public static class Sound
{
    private static Mixer Mixer => World.Current.Mixer;

    /// <summary>All that plays now or waits for its turn, the oldest first.</summary>
    public static IEnumerable<PlayingSound> All => Mixer.All.ToArray().Where(playing => !playing.IsOver);

    public static PlayingSound Play(SoundClip clip, SoundKind kind = SoundKind.Effect, float volume = 1f, float pitch = 1f, int loops = 1) =>
        Begin(new PlayingSound(clip, kind) { Volume = volume, Pitch = pitch, Loops = loops });

    /// <summary>Begins with the very sample after the other one's last. If that is stopped before, this one never begins and is over, too.</summary>
    public static PlayingSound PlayAfter(PlayingSound before, SoundClip clip, float volume = 1f, int loops = 1) =>
        Begin(new PlayingSound(clip, before.Kind, before) { Volume = volume, Loops = loops });

    public static float GetVolume(SoundKind kind) => Mixer.GetVolume(kind);

    /// <summary>How loud all sounds of this kind are, from 0 to 1: the player's setting.</summary>
    public static void SetVolume(SoundKind kind, float volume) => Mixer.SetVolume(kind, volume);

    public static void StopAll(float fadeSeconds = 0f)
    {
        foreach (PlayingSound playing in Mixer.All)
            playing.Stop(fadeSeconds);
    }

    internal static PlayingSound Begin(PlayingSound playing)
    {
        Mixer.Add(playing);
        return playing;
    }
}
