// Nothing in the game calls these: they belong to what was agreed for its classes, and work.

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
