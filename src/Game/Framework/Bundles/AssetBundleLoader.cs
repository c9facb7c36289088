namespace Game.Framework;

/// <summary>The one way to a thing of the content: by its bundle and its path in it.</summary>
public static class AssetBundleLoader
{
    public static T? Load<T>(string assetbundleName, string filePath, bool skipError = false) where T : class
    {
        if (assetbundleName == "" || filePath == "" || AssetBundleDownloader.Instance is not { } bundles)
            return null;
        return bundles.SelectABLoadType == AssetbundleLocation.Resources
            ? Resource<T>(filePath)
            : bundles.GetAsset<T>(assetbundleName, filePath, skipError);
    }

    /// <summary>The same out of what is built in.</summary>
    public static T? Resource<T>(string filePath) where T : class => Assets.BuiltIn is { } bundle ? Take<T>(bundle, filePath) : null;

    public static string GetfileName(string filePath) => filePath[(filePath.LastIndexOf('/') + 1)..];

    internal static T? Take<T>(Bundle bundle, string path) where T : class
    {
        object? asset = typeof(T) == typeof(string) ? bundle.Text(path)
            : typeof(T) == typeof(Sprite) ? bundle.Sprite(path)
            : typeof(T) == typeof(Template) ? bundle.Template(path)
            : typeof(T) == typeof(Clip) ? bundle.Clip(path)
            : typeof(T) == typeof(byte[]) ? bundle.Bytes(path)
            : throw new NotSupportedException($"Content holds no {typeof(T).Name}.");
        return (T?)asset;
    }
}
