using System.Text.Json;

namespace Game.Framework;

/// <summary>The table of all bundles, and the folder on the host that belongs to this version of the game.</summary>
public abstract class AssetBundleBase : NetworkExtensions
{
    public const string CRC_Key = "crc_assetbundleversioncache_";
    public const string VERSION_Key = "version_assetbundleversioncache_";

    private static readonly PerWorld<AssetbundleLocation> ForThisRun = new(() => AssetbundleLocation.StreamingAsset);

    /// <summary>Bundles that no scene change closes; set by the scene file.</summary>
    public List<string> listAssetBundleAlwayLoad = [];

    public AssetbundleLocation SelectABLoadType = Location;

    /// <summary>Where this run takes its bundles from, unless the scene file says otherwise.</summary>
    public static AssetbundleLocation Location { get => ForThisRun.Value; set => ForThisRun.Value = value; }

    protected Dictionary<string, AssetbundleObject> mAssetbundleObjects { get; } = new(StringComparer.Ordinal);

    protected string baseURL { get; private set; } = "";

    public string AssetbundleVersion { get; private set; } = "";

    protected static string AssetBundleURL_Release => ServerAddresses.Current.BundleHost;

    protected static string AssetBundleVersionURL_Release => AssetBundleURL_Release.URLCombine("version.json");

    /// <summary>Finds this version's folder in the table of versions. Returns false if the table does not list this version.</summary>
    public bool InitializeWithVersion(string versionTable)
    {
        try
        {
            using JsonDocument table = JsonDocument.Parse(versionTable);
            if (!table.RootElement.TryGetProperty(AppInfo.Version, out JsonElement systems) ||
                !systems.TryGetProperty(OSExtension.GetOSName(), out JsonElement version))
                return false;
            if (version.ToString() is var text and not "")
                AssetbundleVersion = text;
        }
        catch (Exception exception) when (exception is JsonException or InvalidOperationException)
        {
            return false;
        }
        baseURL = AssetBundleURL_Release.URLCombine(AssetbundleVersion).URLCombine(OSExtension.GetOSName());
        return true;
    }

    protected AssetbundleObject Entry(string bundleName)
    {
        if (!mAssetbundleObjects.TryGetValue(bundleName, out AssetbundleObject? entry))
            mAssetbundleObjects.Add(bundleName, entry = new AssetbundleObject(bundleName));
        return entry;
    }
}
