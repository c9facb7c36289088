using System.Collections;
using System.Globalization;

namespace Game.Framework;

/// <summary>Finds out which bundles must be downloaded, and how large they are.</summary>
public abstract partial class AssetBundleChecker : AssetBundleBase
{
    private const double TableLimitSeconds = 10;

    private bool _hasTable;

    public void GetAssetbundleVersion(Action<bool> onResult) =>
        SendRequestGetText(NTPTimeManager.URLCombineTime(AssetBundleVersionURL_Release), (isRead, text) => onResult(isRead && InitializeWithVersion(text)),
            TableLimitSeconds);

    /// <summary>Reads the list of all bundles with their checksums.</summary>
    public void GetCRCFromServer(Action<bool> onCompleted)
    {
        if (SelectABLoadType == AssetbundleLocation.StreamingAsset)
            Run(FileHelper.LoadTextStreamingAsset("bundles/all.csv", text => onCompleted(text != "" && ReadTable(text))));
        else
            SendRequestGetText(NTPTimeManager.URLCombineTime(baseURL.URLCombine("all.csv")), (isRead, text) => onCompleted(isRead && ReadTable(text)),
                TableLimitSeconds);
    }

    /// <summary>Makes sure that the host's tables are loaded. Calls back with false if that fails.</summary>
    public IEnumerator EnsureTable(Action<bool> then)
    {
        bool? isLoaded = _hasTable || SelectABLoadType == AssetbundleLocation.StreamingAsset ? true : null;
        if (isLoaded is null)
        {
            GetAssetbundleVersion(isRead =>
            {
                if (isRead)
                    GetCRCFromServer(isComplete => isLoaded = isComplete);
                else
                    isLoaded = false;
            });
        }
        yield return Waits.Until(() => isLoaded is not null);
        then(isLoaded!.Value);
    }

    /// <summary>
    /// Calls back with true if the copies of these bundles are current. If not, the text is empty, or names a bundle that the table does not contain.
    /// </summary>
    public void CheckCRCOfAssetBundles(IEnumerable<string> assetBundleNames, Action<bool, string> callback)
    {
        if (SelectABLoadType != AssetbundleLocation.StreamingAsset)
        {
            foreach (string name in assetBundleNames)
            {
                if (!mAssetbundleObjects.TryGetValue(name, out AssetbundleObject? bundle))
                {
                    callback(false, $"CRC Dictionary not contains key {name}\n{HintFor(name)}");
                    return;
                }
                if (!IsCurrent(bundle))
                {
                    callback(false, "");
                    return;
                }
            }
        }
        callback(true, "");
    }

    /// <summary>How much of these must be downloaded, in MiB.</summary>
    public IEnumerator _GetSizeMustDownload(IEnumerable<string> assetBundleNames, Action<double> onCompleted) =>
        _SendRequestGetFileSize(assetBundleNames
            .Where(name => !mAssetbundleObjects.TryGetValue(name, out AssetbundleObject? bundle) || !IsCurrent(bundle))
            .Select(name => baseURL.URLCombine(name)), onCompleted);

    private static bool IsCurrent(AssetbundleObject bundle) => File.Exists(bundle.File);

    private static string HintFor(string name) =>
        name.Contains(' ') ? "半角をチェック！！！" : name.Contains('\u3000') ? "全角をチェック！！！" : "";

    private bool ReadTable(string text)
    {
        string[] lines = text.Split(['\r', '\n'], StringSplitOptions.RemoveEmptyEntries);
        char separator = lines.Length > 0 && lines[0].Contains('\t') ? '\t' : ',';
        foreach (string line in lines)
        {
            string[] cells = line.Split(separator);
            if (cells.Length < 2 || !uint.TryParse(cells[1], NumberStyles.None, CultureInfo.InvariantCulture, out uint crc))
                return false;
            Entry(cells[0]).CRC = crc;
        }
        _hasTable = true;
        return true;
    }
}
