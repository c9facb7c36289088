namespace Game.Framework;

public sealed partial class AssetBundleDownloader
{
    /// <summary>A thing out of an open bundle: a text, a sprite, a template or bytes. None when it is not there.</summary>
    public T? GetAsset<T>(string bundleName, string path, bool skipError = false) where T : class
    {
        if (mAssetbundleObjects.GetValueOrDefault(bundleName)?.Assetbundle is not { } bundle)
        {
            if (!skipError)
                Log.Note($"The bundle {bundleName} is not open; {path} was asked of it.");
            return null;
        }
        T? asset = AssetBundleLoader.Take<T>(bundle, path);
        if (asset is null && !skipError)
            Log.Note($"The bundle {bundleName} has no {path}.");
        return asset;
    }
}
