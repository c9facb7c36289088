// These members work, but the game itself does not call them.

namespace Game.Framework.Util;

public static class MyDevelopmentLib
{
    /// <summary>What stands before the last "/" of a path; empty without one.</summary>
    public static string GetFolderName(string filePath) => filePath[..Math.Max(0, filePath.LastIndexOf('/'))];
}
