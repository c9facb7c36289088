namespace Game.Framework;

public static class OSExtension
{
    /// <summary>The bundle host's folders and the players' saves name a system. For this game it is always this one.</summary>
    public static string GetOSName() => "Android";
}
