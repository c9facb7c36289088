// Nothing in the game calls these: its classes offer them to whoever builds on them, and they work.

namespace Game.Framework;

public static partial class GlobalData
{
    public const string DataTimeDefaultFormat = PPManager.DateText;

    private static readonly PerWorld<bool> IsSpecialStorySample = new();

    public static bool bIsPlaySpecialStorySample { get => IsSpecialStorySample.Value; set => IsSpecialStorySample.Value = value; }
}
