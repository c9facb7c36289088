using Game.Framework;

namespace Game.Debug;

public sealed class AppDebugManager : Component
{
    private static readonly PerWorld<bool> Here = new(() => true);

    public static bool DebugViewEnable { get => Here.Value; set => Here.Value = value; }

    public static string DebugAppVer => AppInfo.Version;
}
