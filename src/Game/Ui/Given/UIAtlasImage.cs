// These members work, but the game itself does not call them.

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
