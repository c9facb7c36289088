using System.Collections;

namespace Game.Framework;

/// <summary>Files that came with the game.</summary>
public static class FileHelper
{
    /// <summary>The text of a file in the read-only folder beside the program; empty when it cannot be read.</summary>
    public static IEnumerator LoadTextStreamingAsset(string fileName, Action<string> onSuccess)
    {
        Task<string> reading = Work.Run(() => Read(Path.Combine(GlobalGameSetting.ReadOnlyFolder, fileName)));
        yield return reading;
        onSuccess(reading.Result);
    }

    private static string Read(string path)
    {
        try
        {
            return File.ReadAllText(path);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            return "";
        }
    }
}
