// These members work, but the game itself does not call them.

using System.Globalization;
using System.Text;

namespace Game.Debug.MyDebug;

/// <summary>Measures how long something takes, and takes screenshots.</summary>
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

    /// <summary>Returns the file's path.</summary>
    public static string DebugCaptureScreenshot()
    {
        string path = ToolFiles.PathOf($"Screenshot_{Clock.Date.ToString("yyyyMMdd_HHmmss", CultureInfo.InvariantCulture)}.png");
        File.WriteAllBytes(path, PictureFile.Encode(Device.Current.TakePhoto()));
        Log.Note($"DebugCaptureScreenshot Path : {path}");
        return path;
    }
}

/// <summary>Collects lines, and writes text files for debugging.</summary>
public static class OutputDebugFile
{
    /// <summary>With a byte-order mark, because these files are also opened in other programs.</summary>
    private static readonly UTF8Encoding Letters = new(encoderShouldEmitUTF8Identifier: true);

    public static void AddLogData(string mSt) => MyLibDebug.ListData.Add(mSt);

    public static void AddLog_SeparatorLine(string mSeparatorLine) => AddLogData(mSeparatorLine);

    public static void AddLog_NewLine() => AddLogData("");

    public static void ClearLogData() => MyLibDebug.ListData.Clear();

    /// <summary>Writes the collected lines and clears them.</summary>
    public static void Push_OutputLogData(string mLogFileName)
    {
        OutputLogFile(MyLibDebug.ListData, mLogFileName);
        ClearLogData();
    }

    public static void OutputLogFile(IEnumerable<string> st, string mLogFileName) => Write(ToolFiles.PathOf(mLogFileName), st, isAppended: false);

    public static void WriteStringToFile(string fileName, string csv, bool AppendText) => Write(ToolFiles.PathOf(fileName), [csv], AppendText);

    /// <summary>The first call of a run replaces its file; all later ones append to theirs.</summary>
    public static void DataExport_Text(string mpath, IEnumerable<string> Data)
    {
        Write(mpath, Data, MyLibDebug.FileOverride);
        MyLibDebug.FileOverride = true;
    }

    public static string GetFolderName(string filePath) => filePath[..Math.Max(0, filePath.LastIndexOf('/'))];

    private static void Write(string path, IEnumerable<string> lines, bool isAppended)
    {
        using var file = new StreamWriter(path, isAppended, Letters) { NewLine = "\n" };
        foreach (string line in lines)
            file.WriteLine(line);
    }
}

/// <summary>What these helpers remember during a run.</summary>
public static class MyLibDebug
{
    private static readonly PerWorld<State> Here = new(() => new State());

    /// <summary>True once a file has been written: <see cref="OutputDebugFile.DataExport_Text"/> then appends.</summary>
    public static bool FileOverride { get => Here.Value.FileOverride; set => Here.Value.FileOverride = value; }

    /// <summary>If false, the texts of <see cref="LogColor"/> are empty.</summary>
    public static bool ViewLogFlg { get => Here.Value.ViewLogFlg; set => Here.Value.ViewLogFlg = value; }

    public static List<string> ListData => Here.Value.ListData;

    /// <summary>When the measurement began, by the device's clock.</summary>
    public static DateTime D_time { get => Here.Value.D_time; set => Here.Value.D_time = value; }

    private sealed class State
    {
        public bool FileOverride { get; set; }

        public bool ViewLogFlg { get; set; } = true;

        public List<string> ListData { get; } = [];

        public DateTime D_time { get; set; }
    }
}

/// <summary>Texts for the log. The colour has no effect: it only shows readers of the code what kind of note it is.</summary>
public static class LogColor
{
    public static string White(object t) => CustomDebagLog("white", t);

    public static string Red(object t) => CustomDebagLog("red", t);

    public static string Green(object t) => CustomDebagLog("green", t);

    public static string Yellow(object t) => CustomDebagLog("yellow", t);

    public static string Blue(object t) => CustomDebagLog("blue", t);

    public static string CustomDebagLog(string mColor, object mObj) => MyLibDebug.ViewLogFlg ? $"{mObj}" : "";
}
