namespace Game.Framework;

public static partial class GlobalGameSetting
{
    private static readonly PerWorld<string> DeveloperFolder = new(FindDeveloperFolder);

    /// <summary>What came with the program and is never written.</summary>
    public static string ReadOnlyFolder => Assets.Folder;

    /// <summary>Bundles that came with the program; a developer has them in a folder of his own.</summary>
    public static string AssetbundleInDropboxPath =>
        Developer == "" ? Path.Combine(ReadOnlyFolder, "bundles") : Path.Combine(Developer, "Assetbundles", OSExtension.GetOSName());

    /// <summary>Pictures that a developer tries out before they are built; empty without his folder.</summary>
    public static string ResourcesInLocalDropboxPath => Developer == "" ? "" : Path.Combine(Developer, "Resources");

    private static string Developer => DeveloperFolder.Value;

    /// <summary>A picture out of a bundle, or out of the developer's folder when <see cref="LoadingRegion"/> says so; null for whatever is not there.</summary>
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

    /// <summary>The parent of the first folder in the list "CustomURLPath" that exists on this machine; empty without any.</summary>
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
