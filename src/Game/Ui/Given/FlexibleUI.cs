// These members work, but the game itself does not call them.

namespace Game.Ui;

public enum UIMode
{
    Tablet = 0,
    Phone = 1,
}

/// <summary>The layout that the open scene has: that of a phone, or the higher one of a tablet.</summary>
public static class FlexibleUI
{
    public static UIMode TargetUIMode => Screen.IsTablet ? UIMode.Tablet : UIMode.Phone;
}
