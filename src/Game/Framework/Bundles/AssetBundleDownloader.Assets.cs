namespace Game.Framework;

public sealed partial class AssetBundleDownloader
{
    /// <summary>
    /// The bundles that should be open since the last change of scene; without network, or without voices, some are not. Null if the scene was opened without
    /// the loading scene: then it uses whatever is there.
    /// </summary>
    private HashSet<string>? _expected;

    /// <summary>Adds bundles that belong to the scene, even if the player does not want to download them.</summary>
    public void Expect(IEnumerable<string> names) => _expected?.UnionWith(names);

    public void ExpectNothing() => _expected = null;

    /// <summary>
    /// Returns something from an open bundle: a text, a sprite, a template or bytes. Returns null if it does not exist. If no code has requested the bundle
    /// since the last change of scene, that is reported as a mistake.
    /// </summary>
    public T? GetAsset<T>(string bundleName, string path, bool skipError = false) where T : class
    {
        T? asset = LoadAsset<T>(bundleName, path);
        if (asset is not null || skipError)
            return asset;
        bool isOpen = CheckLoadedAssetBundles([bundleName]);
        if (isOpen || _expected?.Contains(bundleName) != false)
            Log.Note($"{path} was requested from the bundle {bundleName}, which {(isOpen ? "does not contain it" : "is not loaded")}.");
        else
            Log.Content($"bundle {bundleName}", $"it was never loaded, but {path} is requested from it");
        return null;
    }

    public T? LoadAsset<T>(string bundleName, string path) where T : class =>
        mAssetbundleObjects.GetValueOrDefault(bundleName)?.Assetbundle is { } bundle ? AssetBundleLoader.Take<T>(bundle, path) : null;
}
