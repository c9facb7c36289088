using System.Collections;
using System.Text;

namespace Game.Framework;

/// <summary>Files that came with the game, and those in the player's own folder. What cannot be read is not there.</summary>
public static class FileHelper
{
    /// <summary>The text of a file in the read-only folder beside the program; empty when it cannot be read.</summary>
    public static IEnumerator LoadTextStreamingAsset(string fileName, Action<string> onSuccess)
    {
        string folder = GlobalGameSetting.ReadOnlyFolder;
        Task<byte[]?> reading = Work.Run(() => Read(PathInside(folder, fileName)));
        yield return reading;
        onSuccess(TextOf(reading.Result) ?? "");
    }

    /// <summary>The text of a file that is built in.</summary>
    public static string? LoadTextAssetResource(string fileName) => Assets.BuiltIn is { } bundle ? AssetBundleLoader.Take<string>(bundle, fileName) : null;

    public static bool SaveStringToFile(string fileName, string text) => SaveStringToFile(text, "", fileName);

    public static bool SaveStringToFile(string text, string directory, string fileName) =>
        SaveRawBytesToFile(Encoding.UTF8.GetBytes(text), directory, fileName);

    /// <summary>False when the disk does not take it, or when the name leads out of the player's folder.</summary>
    public static bool SaveRawBytesToFile(byte[] bytes, string directory, string fileName)
    {
        if (PlayersPath(directory, fileName) is not { } path)
            return false;
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            File.WriteAllBytes(path, bytes);
            return true;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            return false;
        }
    }

    public static string? LoadTextFromFile(string fileName) => TextOf(Read(PlayersPath("", fileName)));

    /// <summary>A picture from the player's folder.</summary>
    public static Sprite? LoadTextureFromFile(string path) => LoadCacheTextureFromFile(PlayersPath("", path));

    /// <summary>A picture from anywhere.</summary>
    public static Sprite? LoadCacheTextureFromFile(string? path) => Read(path) is { } file ? PictureFile.Decode(path!, file) : null;

    public static bool FileExist(string directory, string fileName) => File.Exists(PlayersPath(directory, fileName));

    public static void DeleteFile(string directory, string fileName)
    {
        if (FileExist(directory, fileName))
            File.Delete(PlayersPath(directory, fileName)!);
    }

    public static void DeleteFile(string filePath) => DeleteFile("", filePath);

    /// <summary>The path of a file in a folder; null for a name that leads out of it.</summary>
    internal static string? PathInside(string folder, string name)
    {
        string around = Path.TrimEndingDirectorySeparator(Path.GetFullPath(folder)) + Path.DirectorySeparatorChar;
        string path = Path.GetFullPath(Path.Combine(around, name));
        return path.StartsWith(around, StringComparison.Ordinal) ? path : null;
    }

    /// <summary>Null also for a run that keeps no files.</summary>
    private static string? PlayersPath(string directory, string fileName) =>
        World.Current.Options.DataFolder is var folder and not "" ? PathInside(folder, Path.Combine(directory, fileName)) : null;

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
