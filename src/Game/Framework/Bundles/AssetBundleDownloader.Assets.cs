namespace Game.Framework;

public sealed partial class AssetBundleDownloader
{
    /// <summary>A thing out of an open bundle: a text, a sprite, a template or bytes. None when it is not there.</summary>
    public T? GetAsset<T>(string bundleName, string path, bool skipError = false) where T : class
    {
        T? asset = LoadAsset<T>(bundleName, path);
        if (asset is null && !skipError)
            Log.Note($"{path} was asked of the bundle {bundleName}, which {(CheckLoadedAssetBundles([bundleName]) ? "does not have it" : "is not open")}.");
        return asset;
    }

    public T? LoadAsset<T>(string bundleName, string path) where T : class =>
        mAssetbundleObjects.GetValueOrDefault(bundleName)?.Assetbundle is { } bundle ? AssetBundleLoader.Take<T>(bundle, path) : null;
}
