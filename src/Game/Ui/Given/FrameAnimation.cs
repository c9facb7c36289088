// Nothing in the game calls these: its classes offer them to whoever builds on them, and they work.

namespace Game.Ui;

public abstract partial class FrameAnimation
{
    [FromContent]
    public void Play() => Enabled = frames.Length > 0;

    public bool isPlaying => Enabled;

    [FromContent]
    public void ResetToBeginning() => ShowFrame(0);
}
