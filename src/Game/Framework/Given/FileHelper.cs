// These members work, but the game itself does not call them.

using System.Text;

namespace Game.Framework;

public static partial class FileHelper
{
    /// <summary>The text of a built-in file.</summary>
    public static string? LoadTextAssetResource(string fileName) => Assets.BuiltIn is { } bundle ? AssetBundleLoader.Take<string>(bundle, fileName) : null;

    public static bool SaveStringToFile(string fileName, string text) => SaveStringToFile(text, "", fileName);

    public static bool SaveStringToFile(string text, string directory, string fileName) =>
        SaveRawBytesToFile(Encoding.UTF8.GetBytes(text), directory, fileName);

    /// <summary>Returns false if writing fails, or if the name leads out of the player's folder.</summary>
    public static bool SaveRawBytesToFile(byte[] bytes, string directory, string fileName) => Write(PlayersPath(directory, fileName), bytes);

    /// <summary>Saves a picture as a PNG file in the player's folder.</summary>
    public static bool SaveTextureToFile(Photo texture, string directory, string fileName) =>
        SaveRawBytesToFile(PictureFile.Encode(texture), directory, fileName);

    /// <summary>Saves a picture as a PNG file at any path.</summary>
    public static bool SaveTextureToFile(Photo texture, string path) => Write(path, PictureFile.Encode(texture));

    public static string? LoadTextFromFile(string fileName) => TextOf(Read(PlayersPath("", fileName)));

    /// <summary>Loads a picture from the player's folder.</summary>
    public static Sprite? LoadTextureFromFile(string path) => LoadCacheTextureFromFile(PlayersPath("", path));

    /// <summary>Loads a picture from any path.</summary>
    public static Sprite? LoadCacheTextureFromFile(string? path) => Read(path) is { } file ? PictureFile.Decode(path!, file) : null;

    public static bool FileExist(string directory, string fileName) => File.Exists(PlayersPath(directory, fileName));

    public static void DeleteFile(string directory, string fileName)
    {
        if (FileExist(directory, fileName))
            File.Delete(PlayersPath(directory, fileName)!);
    }

    public static void DeleteFile(string filePath) => DeleteFile("", filePath);

    private static bool Write(string? path, byte[] bytes)
    {
        if (path is null)
            return false;
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
            File.WriteAllBytes(path, bytes);
            return true;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            return false;
        }
    }

    /// <summary>Also null if the run keeps no files.</summary>
    private static string? PlayersPath(string directory, string fileName) =>
        World.Current.Options.DataFolder is var folder and not "" ? PathInside(folder, Path.Combine(directory, fileName)) : null;
}
