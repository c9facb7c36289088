// These members work, but the game itself does not call them.

namespace Game.Ui;

public abstract partial class FrameAnimation
{
    [FromContent]
    public void Play() => Enabled = frames.Length > 0;

    public bool isPlaying => Enabled;

    [FromContent]
    public void ResetToBeginning() => ShowFrame(0);
}
