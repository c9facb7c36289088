namespace Game.Debug;

/// <summary>Where the tools leave what they write: beside the player's save.</summary>
internal static class ToolFiles
{
    /// <summary>Of a run that keeps no save. Nobody else can know its name before, and lay something into its way.</summary>
    private static readonly PerWorld<string> OwnFolder = new(() => Directory.CreateTempSubdirectory("reports").FullName);

    public static string Folder => World.Current.Options.DataFolder is var data and not ""
        ? Directory.CreateDirectory(Path.Combine(data, "reports")).FullName
        : OwnFolder.Value;

    /// <param name="name">The file's name; a folder in it is ignored.</param>
    public static string PathOf(string name) => Path.Combine(Folder, Path.GetFileName(name));
}
