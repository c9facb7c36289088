// Nothing in the game calls these: its classes offer them to whoever builds on them, and they work.

namespace Game.Ui;

public sealed partial class UIAtlasImage
{
    public bool AutoSetNativeSize = true;

    public override void UpdateSeletedImage(bool force)
    {
        base.UpdateSeletedImage(force);
        if (Atlas is not null && (force || AutoSetNativeSize))
            FitNative();
    }
}
