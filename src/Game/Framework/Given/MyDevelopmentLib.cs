// These members work, but the game itself does not call them.

namespace Game.Framework.Util;

public static class MyDevelopmentLib
{
    /// <summary>The part of a path before the last "/"; empty if there is none.</summary>
    public static string GetFolderName(string filePath) => filePath[..Math.Max(0, filePath.LastIndexOf('/'))];
}
