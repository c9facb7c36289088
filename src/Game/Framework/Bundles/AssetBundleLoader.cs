namespace Game.Framework;

/// <summary>Loads content by its bundle and its path in it. All code uses this class for that.</summary>
public static class AssetBundleLoader
{
    public static T? Load<T>(string assetbundleName, string filePath, bool skipError = false) where T : class
    {
        if (assetbundleName == "" || filePath == "" || AssetBundleDownloader.Instance is not { } bundles)
            return null;
        return bundles.SelectABLoadType == AssetbundleLocation.Resources
            ? ResourceLoad<T>(filePath)
            : bundles.GetAsset<T>(assetbundleName, filePath, skipError);
    }

    /// <summary>The same for built-in content. If it does not exist, a text is empty, and anything else null.</summary>
    public static T? ResourceLoad<T>(string filePath) where T : class =>
        (Assets.BuiltIn is { } bundle ? Take<T>(bundle, filePath) : null) ?? (typeof(T) == typeof(string) ? (T)(object)"" : null);

    public static string GetfileName(string filePath) => filePath[(filePath.LastIndexOf('/') + 1)..];

    /// <summary>Returns null if it does not exist or cannot be read. The path may have a file extension.</summary>
    internal static T? Take<T>(Bundle bundle, string path) where T : class
    {
        try
        {
            return Find<T>(bundle, path) ?? Find<T>(bundle, path.RemoveExtension());
        }
        catch (Exception exception) when (exception is InvalidDataException or IOException)
        {
            Log.Note(exception.Message);
            return null;
        }
    }

    private static T? Find<T>(Bundle bundle, string path) where T : class
    {
        object? asset = typeof(T) == typeof(string) ? bundle.Text(path)
            : typeof(T) == typeof(Sprite) ? bundle.Sprite(path)
            : typeof(T) == typeof(Template) ? bundle.Template(path)
            : typeof(T) == typeof(SoundClip) ? bundle.Clip(path)
            : typeof(T) == typeof(byte[]) ? bundle.Bytes(path)
            : throw new NotSupportedException($"Bundles cannot contain a {typeof(T).Name}.");
        return (T?)asset;
    }
}
