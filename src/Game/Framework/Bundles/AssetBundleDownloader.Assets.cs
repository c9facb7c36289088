namespace Game.Framework;

public sealed partial class AssetBundleDownloader
{
    /// <summary>
    /// Were to be open since the last change of scene; without network, or without voices, they are not. None for a scene that is shown by itself: it has what it
    /// was given.
    /// </summary>
    private HashSet<string>? _expected;

    /// <summary>These belong to the scene, also where the player does not want to download them.</summary>
    public void Expect(IEnumerable<string> names) => _expected?.UnionWith(names);

    /// <summary>
    /// A thing out of an open bundle: a text, a sprite, a template or bytes. None when it is not there, which is a mistake unless the player goes without it.
    /// </summary>
    public T? GetAsset<T>(string bundleName, string path, bool skipError = false) where T : class
    {
        T? asset = LoadAsset<T>(bundleName, path);
        if (asset is not null || skipError)
            return asset;
        if (CheckLoadedAssetBundles([bundleName]))
            Log.Content($"bundle {bundleName}", $"{path} is not in it");
        else if (_expected?.Contains(bundleName) != false)
            Log.Note($"{path} is missing: the bundle {bundleName} has not come.");
        else
            Log.Content($"bundle {bundleName}", $"nobody has brought it, and {path} is asked of it");
        return null;
    }

    public T? LoadAsset<T>(string bundleName, string path) where T : class =>
        mAssetbundleObjects.GetValueOrDefault(bundleName)?.Assetbundle is { } bundle ? AssetBundleLoader.Take<T>(bundle, path) : null;
}
