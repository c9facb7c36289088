using Game.Framework;

namespace Game.Story;

/// <summary>The sound commands of a script.</summary>
public sealed class GameSoundController : ExtendedBehaviour<SM_StoryGame>
{
    /// <summary>A fade-out of the music that waits for the next row.</summary>
    public bool bSAfterFadeOut;

    public float fSAfterFadeOutTime;

    /// <summary>An effect that waits for the next row.</summary>
    public string strAfterSound = "";

    public void Play_BGM(string command)
    {
    }

    public void Play_SE(string command)
    {
    }

    public void Play_Voice(string name)
    {
    }

    public void chkAfterBGM(string music)
    {
    }
}
