namespace Engine;

/// <summary>Background music, one piece at a time: a new one replaces the old one.</summary>
public static class Music
{
    private static readonly PerWorld<PlayingSound?> Here = new();
    private static readonly PerWorld<PlayingSound?> Next = new();

    /// <summary>What plays now; null when nothing does.</summary>
    public static PlayingSound? Current
    {
        get
        {
            if (Here.Value is { IsOver: true })
                (Here.Value, Next.Value) = (Next.Value, null);
            return Here.Value is { IsOver: false } current ? current : null;
        }
    }

    /// <summary>Equal fades make a cross-fade; without any the change is immediate.</summary>
    public static PlayingSound Play(SoundClip clip, float volume = 1f, int loops = PlayingSound.Forever, float fadeIn = 0f, float fadeOut = 0f)
    {
        Stop(fadeOut);
        var playing = new PlayingSound(clip, SoundKind.Music) { Volume = volume, Loops = loops };
        playing.FadeIn(fadeIn);
        return Here.Value = Sound.Begin(playing);
    }

    /// <summary>Follows the current music without a gap; starts at once when there is none.</summary>
    public static PlayingSound PlayAfter(SoundClip clip, float volume = 1f, int loops = PlayingSound.Forever)
    {
        if (Current is not { } current)
            return Play(clip, volume, loops);
        Next.Value?.Stop();
        return Next.Value = Sound.PlayAfter(current, clip, volume, loops);
    }

    public static void Stop(float fadeSeconds = 0f)
    {
        Current?.Stop(fadeSeconds);
        Next.Value?.Stop();
        Here.Value = Next.Value = null;
    }

    public static void Pause(float fadeSeconds = 0f) => Current?.Pause(fadeSeconds);

    public static void Resume(float fadeSeconds = 0f) => Current?.Resume(fadeSeconds);
}
