using Game.Framework;
using Game.Ui;

namespace Game.Story;

/// <summary>The sound commands of a script.</summary>
public sealed class GameSoundController : ExtendedBehaviour<SM_StoryGame>
{
    /// <summary>A fade-out of the music that waits for the next row.</summary>
    public bool bSAfterFadeOut;

    public float fSAfterFadeOutTime;

    /// <summary>An effect that waits for the next row.</summary>
    public string strAfterSound = "";

    /// <param name="started">Learns what plays now; nothing comes when nothing new does.</param>
    public void Play_BGM(string command, Action<SoundHandle?>? started = null)
    {
    }

    /// <inheritdoc cref="Play_BGM"/>
    public void Play_SE(string command, Action<SoundHandle?>? started = null)
    {
    }

    public void Play_Voice(string name, Action<SoundHandle?>? started = null)
    {
    }

    public void chkAfterBGM(string music)
    {
    }
}
