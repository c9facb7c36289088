namespace Game.App;

/// <summary>Plays a video over the whole screen.</summary>
public sealed class Controller_VideoPlay : ExtendedBehaviour
{
    /// <summary>A video that was never seen to its end cannot be skipped.</summary>
    public bool isVideoFirstNotSkip { get; set; } = true;

    public void LoadVideoClip(string name, string path)
    {
    }

    public void PlayVideoClip(Action endAction, bool checkSkip, float startSeconds, bool stopsMusic) => endAction();
}
