// Nothing in the game calls these: its classes offer them to whoever builds on them, and they work.

namespace Game.Framework.Util;

public static class MyDevelopmentLib
{
    /// <summary>What stands before the last "/" of a path; empty without one.</summary>
    public static string GetFolderName(string filePath) => filePath[..Math.Max(0, filePath.LastIndexOf('/'))];
}
