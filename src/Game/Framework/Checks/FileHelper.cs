using System.Collections;
using System.Text;

namespace Game.Framework;

/// <summary>Access to the files that came with the game, and to those in the player's own folder. A file that cannot be read counts as missing.</summary>
public static partial class FileHelper
{
    /// <summary>The text of a file in the read-only folder beside the program; empty if it cannot be read.</summary>
    public static IEnumerator LoadTextStreamingAsset(string fileName, Action<string> onSuccess)
    {
        string folder = GlobalGameSetting.ReadOnlyFolder;
        Task<byte[]?> reading = Work.Run(() => Read(PathInside(folder, fileName)));
        yield return reading;
        onSuccess(TextOf(reading.Result) ?? "");
    }

    /// <summary>The path of a file in a folder. Returns null if the name leads out of it.</summary>
    internal static string? PathInside(string folder, string name)
    {
        string around = Path.TrimEndingDirectorySeparator(Path.GetFullPath(folder)) + Path.DirectorySeparatorChar;
        string path = Path.GetFullPath(Path.Combine(around, name));
        return path.StartsWith(around, StringComparison.Ordinal) ? path : null;
    }

    private static string? TextOf(byte[]? file) => file is null ? null : Encoding.UTF8.GetString(file).TrimStart('\uFEFF');

    private static byte[]? Read(string? path)
    {
        try
        {
            return File.Exists(path) ? File.ReadAllBytes(path) : null;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            return null;
        }
    }
}
