using Game.Framework;

namespace Game.Ui;

/// <summary>The game's sounds: music, effects and voices.</summary>
public sealed class AudioManager : ExtendedBehaviour
{
    private static readonly Only<AudioManager> One = new();

    public static AudioManager? AudioManagerInstance => One.Instance;

    /// <summary>The music that plays; empty for none.</summary>
    public string PlayBGMName { get; set; } = "";

    public void setBGMVolume(float value)
    {
    }

    public void setSEVolume(float value)
    {
    }

    public void setVOICEVolume(float value)
    {
    }

    public void PlaySE(string name, float volume = 0.4f)
    {
    }

    /// <summary>An effect that goes on until the story ends it; empty for none.</summary>
    public string strLoopSE { get; set; } = "";

    /// <summary>Length of the voice that plays; 0 for none.</summary>
    public float returnUntilEndVoice() => 0f;

    public float returnPlayingVoiceLength(string name) => 0f;

    public void StopSE(string name, float seconds)
    {
    }

    public void StopSE(float seconds)
    {
    }

    public void _StopAll()
    {
    }

    public void StopBGM(float seconds)
    {
    }

    public void UnloadAllAudio()
    {
    }

    protected override void OnCreated() => One.Claim(this);
}
