// Nothing in the game calls these: they belong to what was agreed for its classes, and work.

using Game.Ui;

namespace Game.Story;

public sealed partial class GA_Still_8_20
{
    /// <summary>The colours of a memory.</summary>
    [FromContent]
    public void KaisouView(bool mViewFlg) => CamEfMng.instance?.ColorAdjust(Main, mViewFlg);
}
