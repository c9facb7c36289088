// These members work, but the game itself does not call them.

namespace Game.Framework;

public static partial class GlobalData
{
    public const string DataTimeDefaultFormat = PPManager.DateText;

    private static readonly PerWorld<bool> IsSpecialStorySample = new();

    public static bool bIsPlaySpecialStorySample { get => IsSpecialStorySample.Value; set => IsSpecialStorySample.Value = value; }
}
