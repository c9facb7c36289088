namespace Game.Framework;

public static partial class GlobalGameSetting
{
    private static readonly PerWorld<string> DeveloperFolder = new(FindDeveloperFolder);

    /// <summary>The files that came with the program. They are never written.</summary>
    public static string ReadOnlyFolder => Assets.Folder;

    /// <summary>The bundles that came with the program; on a developer's machine they are in his own folder.</summary>
    public static string AssetbundleInDropboxPath =>
        Developer == "" ? Path.Combine(ReadOnlyFolder, "bundles") : Path.Combine(Developer, "Assetbundles", OSExtension.GetOSName());

    /// <summary>Pictures that a developer tries out before they are built; empty on other machines.</summary>
    public static string ResourcesInLocalDropboxPath => Developer == "" ? "" : Path.Combine(Developer, "Resources");

    private static string Developer => DeveloperFolder.Value;

    /// <summary>Returns a picture from a bundle, or from the developer's folder if <see cref="LoadingRegion"/> says so; null if it does not exist.</summary>
    public static Sprite? GetImage(string bundleName, string path, bool skipError = false)
    {
        if (path.EndsWith('/'))
            return null;
        return LoadingRegion == ResourcesRegion.SystemSetting ? AssetBundleLoader.Load<Sprite>(bundleName, path, skipError) : ReadImage(path);
    }

    private static Sprite? ReadImage(string path)
    {
        string? file = Developer == ""
            ? null
            : FileHelper.PathInside(ResourcesInLocalDropboxPath, path.EndsWith("png", StringComparison.Ordinal) ? path : $"{path}.png");
        return File.Exists(file) ? PictureFile.Decode(path, File.ReadAllBytes(file)) : null;
    }

    /// <summary>The parent of the first folder in the list "CustomURLPath" that exists on this machine; empty if none does.</summary>
    private static string FindDeveloperFolder()
    {
        if (!Assets.Exists("CustomURLPath"))
            return "";
        foreach (string line in Assets.Text("CustomURLPath").SplitByNewLine(StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries))
        {
            if (Directory.Exists(line) && Path.GetDirectoryName(line.TrimEnd('/', '\\')) is { } parent)
                return parent;
        }
        return "";
    }
}
