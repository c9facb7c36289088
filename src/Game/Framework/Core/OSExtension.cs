namespace Game.Framework;

public static class OSExtension
{
    /// <summary>The operating system in the bundle host's folders and in players' saves. For this game it is always this one.</summary>
    public static string GetOSName() => "Android";
}
