namespace Game.Debug;

/// <summary>The folder for the files that the tools write: beside the player's save.</summary>
internal static class ToolFiles
{
    /// <summary>For a run without a save. Its name is random, so no other program can put something there in advance.</summary>
    private static readonly PerWorld<string> OwnFolder = new(() => Directory.CreateTempSubdirectory("reports").FullName);

    public static string Folder => World.Current.Options.DataFolder is var data and not ""
        ? Directory.CreateDirectory(Path.Combine(data, "reports")).FullName
        : OwnFolder.Value;

    /// <param name="name">The file's name; any folder in it is ignored.</param>
    public static string PathOf(string name) => Path.Combine(Folder, Path.GetFileName(name));
}
