namespace Game.Framework;

public static partial class GlobalGameSetting
{
    private static readonly PerWorld<string> DeveloperFolder = new(FindDeveloperFolder);

    /// <summary>What came with the program and is never written.</summary>
    public static string ReadOnlyFolder => Assets.Folder;

    /// <summary>Bundles that lie on this machine: in a developer's folder when there is one, else beside the program.</summary>
    public static string AssetbundleInDropboxPath => Path.Combine(DeveloperFolder.Value, "Assetbundles");

    public static string ResourcesInLocalDropboxPath => Path.Combine(DeveloperFolder.Value, "Resources");

    /// <summary>The parent of the first folder in the list "CustomURLPath" that exists on this machine.</summary>
    private static string FindDeveloperFolder()
    {
        if (!Assets.Exists("CustomURLPath"))
            return ReadOnlyFolder;
        foreach (string line in Assets.Text("CustomURLPath").SplitByNewLine(StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries))
        {
            if (Directory.Exists(line) && Path.GetDirectoryName(line.TrimEnd('/', '\\')) is { } parent)
                return parent;
        }
        return ReadOnlyFolder;
    }
}
