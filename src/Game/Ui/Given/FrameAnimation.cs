// Nothing in the game calls these: they belong to what was agreed for its classes, and work.

namespace Game.Ui;

public abstract partial class FrameAnimation
{
    [FromContent]
    public void Play() => Enabled = frames.Length > 0;

    public bool isPlaying => Enabled;

    [FromContent]
    public void ResetToBeginning() => ShowFrame(0);
}
