using System.Collections;
using System.Globalization;

namespace Game.Framework;

/// <summary>The progress of a download, from 0 to 1; whether it is complete; and the error, if any, that has ended it.</summary>
public delegate void OnDownloadProgressUpdate(float progress, bool isComplete, string? error);

/// <summary>Downloads bundles and keeps them open. A copy is downloaded again only when its checksum differs from the one in the table.</summary>
public sealed partial class AssetBundleDownloader : AssetBundleChecker
{
    public const string en_CannotWrite = "Cannot write to your device's memory!!!@Please check your disk capacity!";

    private static readonly Singleton<AssetBundleDownloader> One = new();

    private static readonly PerWorld<string> Music = new(() => "");

    private readonly HashSet<string> _underWay = new(StringComparer.Ordinal);

    public static AssetBundleDownloader? Instance => One.Instance;

    /// <summary>The bundle of the current music: it stays open when the scene changes.</summary>
    public static string BundleOfMusic { get => Music.Value; set => Music.Value = value; }

    public void DownloadAssetBundle(string assetBundleName, OnDownloadProgressUpdate update) => DownloadAssetBundle([assetBundleName], update);

    public void DownloadAssetBundle(IReadOnlyList<string> assetBundleNames, OnDownloadProgressUpdate update)
    {
        Expect(assetBundleNames);
        Run(SelectABLoadType == AssetbundleLocation.StreamingAsset ? OpenLocal(assetBundleNames, update) : Fetch(assetBundleNames, update));
    }

    public bool CheckLoadedAssetBundles(IEnumerable<string> assetBundleNames) =>
        assetBundleNames.All(name => mAssetbundleObjects.GetValueOrDefault(name)?.Assetbundle is not null);

    public void AddAlwaysLoadAssetbundle(IEnumerable<string> names) => listAssetBundleAlwayLoad.AddRange(names.Except(listAssetBundleAlwayLoad).ToList());

    /// <summary>Closes the bundles of the scene, except those that always stay open and that of the current music.</summary>
    public void UnloadSAFE()
    {
        _expected = new HashSet<string>(StringComparer.Ordinal);
        foreach (AssetbundleObject bundle in mAssetbundleObjects.Values)
        {
            if (!listAssetBundleAlwayLoad.Contains(bundle.AssetbundleName) && !BundleOfMusic.Contains(bundle.AssetbundleName, StringComparison.Ordinal))
                Close(bundle);
        }
    }

    /// <summary>Deletes all downloaded copies.</summary>
    public void AllAssetClearCache(Action<bool> onCompleted) => Run(ClearCache(onCompleted));

    protected override void OnCreated() => One.Claim(this);

    protected override void OnDestroyed()
    {
        foreach (AssetbundleObject bundle in mAssetbundleObjects.Values)
            Close(bundle);
    }

    private static void Close(AssetbundleObject bundle)
    {
        bundle.Assetbundle?.Dispose();
        bundle.Assetbundle = null;
    }

    /// <summary>Returns null if the file is damaged or missing.</summary>
    private static Bundle? OpenFile(string file)
    {
        try
        {
            return Bundle.Open(file);
        }
        catch (Exception exception) when (exception is InvalidDataException or IOException or UnauthorizedAccessException)
        {
            return null;
        }
    }

    /// <summary>The bundle's file in the folder that came with the game. Returns null if the name leads out of that folder.</summary>
    private static string? GetBundlePathForLoadFromFile(string name) => FileHelper.PathInside(GlobalGameSetting.AssetbundleInDropboxPath, name);

    private IEnumerator OpenLocal(IReadOnlyList<string> names, OnDownloadProgressUpdate update)
    {
        foreach (string name in names)
        {
            if (mAssetbundleObjects.GetValueOrDefault(name)?.Assetbundle is null && GetBundlePathForLoadFromFile(name) is { } file &&
                OpenFile(file) is { } bundle)
                Entry(name).Assetbundle = bundle;
        }
        if (names.Count > 0)
            yield return null;
        update(1f, true, null);
    }

    private IEnumerator Fetch(IReadOnlyList<string> names, OnDownloadProgressUpdate update)
    {
        update(0f, false, null);
        for (int i = 0; i < names.Count; i++)
        {
            int done = i;
            string? error = null;
            yield return Fetch(names[i], progress => update((progress + done) / names.Count, false, null), problem => error = problem);
            if (error is null)
                continue;
            BundleCache.Current.Clear(names[i]);
            update(0f, false, error);
            yield break;
        }
        PPManager.SAVE();
        update(1f, true, null);
    }

    private IEnumerator Fetch(string name, Action<float> report, Action<string> fail)
    {
        while (!_underWay.Add(name))
            yield return null;                          // another download is already fetching it
        try
        {
            if (mAssetbundleObjects.GetValueOrDefault(name)?.Assetbundle is not null)
                yield break;
            uint crc = mAssetbundleObjects.GetValueOrDefault(name)?.CRC ?? 0;
            if (crc == 0)
                yield return ReadManifest(name, found => crc = found);
            var copy = new AssetbundleObject(name) { CRC = crc, Fetched = mAssetbundleObjects.GetValueOrDefault(name)?.Fetched ?? default };
            string? error = null;
            if (!File.Exists(copy.File))
                yield return FetchFile(name, report, given => copy.Fetched = (crc, given), problem => error = problem);
            if (error is null && OpenFile(copy.File) is { } bundle)
            {
                NoteChange(name, crc.ToString(CultureInfo.InvariantCulture));
                copy.Assetbundle = bundle;
                mAssetbundleObjects[name] = copy;
            }
            else
            {
                fail(error ?? $"Cannot load content of Assetbundle {name}\nPlease try again!");
            }
        }
        finally
        {
            _underWay.Remove(name);
        }
    }

    private IEnumerator ReadManifest(string name, Action<uint> then)
    {
        using WebRequest request = WebRequest.Get(NTPTimeManager.URLCombineTime($"{baseURL.URLCombine(name)}.manifest"));
        yield return request;
        const string mark = "CRC: ";
        int at = request.Text.IndexOf(mark, StringComparison.Ordinal);
        string number = at < 0 ? "" : request.Text[(at + mark.Length)..].Split('\n')[0].Trim();
        then(request.Error is null && uint.TryParse(number, NumberStyles.None, CultureInfo.InvariantCulture, out uint crc) ? crc : 0);
    }

    /// <summary>Saves which copy this device has, and how many versions it has had so far.</summary>
    private static void NoteChange(string name, string crc)
    {
        string savedCrc = PPManager.GetDeviceText(CRC_Key + name);
        if (savedCrc == crc)
            return;
        PPManager.SetDeviceText(CRC_Key + name, crc);
        string key = VERSION_Key + name;
        int version = int.TryParse(PPManager.GetDeviceText(key), NumberStyles.None, CultureInfo.InvariantCulture, out int saved) ? saved : 1;
        if (savedCrc != "")
            PPManager.SetDeviceText(key, (version + 1).ToString(CultureInfo.InvariantCulture));
    }

    private IEnumerator FetchFile(string name, Action<float> report, Action<uint> then, Action<string> fail)
    {
        BundleCache cache = BundleCache.Current;
        using WebRequest request = WebRequest.Download(baseURL.URLCombine(name), cache.PartFileOf(name));
        do
        {
            report(request.Progress);
            yield return null;
        }
        while (!request.IsOver);
        if (request.Error is not null)
        {
            fail(request.Error.Contains("Unable to write data", StringComparison.Ordinal) ? en_CannotWrite : request.Error);
            yield break;
        }
        Task<uint> taking = Work.Run(() => cache.Take(name));
        yield return taking;
        if (taking.Exception?.InnerException is { } problem)
            fail(problem.Message);                      // for example because the copies were deleted meanwhile
        else
            then(taking.Result);
    }

    private IEnumerator ClearCache(Action<bool> onCompleted)
    {
        foreach (AssetbundleObject bundle in mAssetbundleObjects.Values)
            Close(bundle);
        BundleCache.Current.Clear();
        PPManager.RemoveDeviceTexts(CRC_Key);
        PPManager.RemoveDeviceTexts(VERSION_Key);
        yield return Waits.EndOfFrame;
        onCompleted(true);
    }
}
