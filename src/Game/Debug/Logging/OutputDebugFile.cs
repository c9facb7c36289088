namespace Game.Debug.MyDebug;

/// <summary>Lines that are gathered, and files that are written for whoever looks into something.</summary>
public static class OutputDebugFile
{
    public static void AddLogData(string mSt) => MyLibDebug.ListData.Add(mSt);

    public static void AddLog_SeparatorLine(string mSeparatorLine) => AddLogData(mSeparatorLine);

    public static void AddLog_NewLine() => AddLogData("");

    public static void ClearLogData() => MyLibDebug.ListData.Clear();

    /// <summary>Writes what has been gathered, and begins anew.</summary>
    public static void Push_OutputLogData(string mLogFileName)
    {
        OutputLogFile(MyLibDebug.ListData, mLogFileName);
        ClearLogData();
    }

    public static void OutputLogFile(IEnumerable<string> st, string mLogFileName) => ToolFiles.Write(ToolFiles.PathOf(mLogFileName), st, isAppended: false);

    public static void WriteStringToFile(string fileName, string csv, bool AppendText) => ToolFiles.Write(ToolFiles.PathOf(fileName), [csv], AppendText);

    /// <summary>The first file of a run is written anew, all others are added to.</summary>
    public static void DataExport_Text(string mpath, IEnumerable<string> Data)
    {
        ToolFiles.Write(mpath, Data, MyLibDebug.FileOverride);
        MyLibDebug.FileOverride = true;
    }

    public static string GetFolderName(string filePath) => filePath[..Math.Max(0, filePath.LastIndexOf('/'))];
}
