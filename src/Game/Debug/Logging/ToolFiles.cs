using System.Text;

namespace Game.Debug;

/// <summary>Where the tools leave what they write: beside the player's save.</summary>
internal static class ToolFiles
{
    /// <summary>With its byte-order mark, for whoever opens these files elsewhere.</summary>
    private static readonly UTF8Encoding Letters = new(encoderShouldEmitUTF8Identifier: true);

    public static string Folder
    {
        get
        {
            string data = World.Current.Options.DataFolder;
            return Directory.CreateDirectory(Path.Combine(data == "" ? Path.GetTempPath() : data, "reports")).FullName;
        }
    }

    /// <param name="name">Of the file; a folder in it counts for nothing.</param>
    public static string PathOf(string name) => Path.Combine(Folder, Path.GetFileName(name));

    /// <summary>Each text is a line.</summary>
    public static void Write(string path, IEnumerable<string> lines, bool isAppended)
    {
        using var file = new StreamWriter(path, isAppended, Letters) { NewLine = "\n" };
        foreach (string line in lines)
            file.WriteLine(line);
    }
}
