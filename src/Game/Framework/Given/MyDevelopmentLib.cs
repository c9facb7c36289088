// Nothing in the game calls these: they belong to what was agreed for its classes, and work.

namespace Game.Framework.Util;

public static class MyDevelopmentLib
{
    /// <summary>What stands before the last "/" of a path; empty without one.</summary>
    public static string GetFolderName(string filePath) => filePath[..Math.Max(0, filePath.LastIndexOf('/'))];
}
