namespace Game.Debug;

/// <summary>Where the tools leave what they write: beside the player's save.</summary>
internal static class ToolFiles
{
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
}
