// These members work, but the game itself does not call them.

using Game.Ui;

namespace Game.Story;

public sealed partial class GA_Still_8_20
{
    /// <summary>The colours of a memory.</summary>
    [FromContent]
    public void KaisouView(bool mViewFlg) => CamEfMng.instance?.ColorAdjust(Main, mViewFlg);
}
