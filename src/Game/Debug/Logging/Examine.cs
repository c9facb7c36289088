using System.Globalization;

namespace Game.Debug.MyDebug;

/// <summary>How long something takes, and what is seen.</summary>
public static class Examine
{
    public static void Start(string mLogText)
    {
        Log.Note($"Elapsed Starttime[ {mLogText} ]");
        MyLibDebug.D_time = Clock.Date;
    }

    public static void End(string mLogText)
    {
        TimeSpan elapsed = Clock.Date - MyLibDebug.D_time;
        string milliseconds = elapsed.TotalMilliseconds.ToString(CultureInfo.InvariantCulture);
        Log.Note($@"Elapsed Endtime[ {mLogText} ] >> DateTime [{elapsed:hh\:mm\:ss}] Ticks [{milliseconds}] ms");
    }

    /// <summary>Answers the file.</summary>
    public static string DebugCaptureScreenshot()
    {
        string path = ToolFiles.PathOf($"Screenshot_{Clock.Date.ToString("yyyyMMdd_HHmmss", CultureInfo.InvariantCulture)}.png");
        File.WriteAllBytes(path, PictureFile.Encode(Device.Current.TakePhoto()));
        Log.Note($"DebugCaptureScreenshot Path : {path}");
        return path;
    }
}
