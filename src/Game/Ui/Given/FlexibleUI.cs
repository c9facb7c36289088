// These members work, but the game itself does not call them.

namespace Game.Ui;

public enum UIMode
{
    Tablet = 0,
    Phone = 1,
}

/// <summary>The layout of the open scene: that for phones, or the taller one for tablets.</summary>
public static class FlexibleUI
{
    public static UIMode TargetUIMode => Screen.IsTablet ? UIMode.Tablet : UIMode.Phone;
}
