namespace Game.Framework;

public static class OSExtension
{
    /// <summary>The bundle host's folders are named by systems, and this is the one that serves this game.</summary>
    public static string GetOSName() => "Android";
}
