// Nothing in the game calls these: they belong to what was agreed for its classes, and work.

namespace Game.Framework;

public static partial class GlobalData
{
    public const string DataTimeDefaultFormat = PPManager.DateText;

    private static readonly PerWorld<bool> IsSpecialStorySample = new();

    public static bool bIsPlaySpecialStorySample { get => IsSpecialStorySample.Value; set => IsSpecialStorySample.Value = value; }
}
