using System.Collections;

namespace Game.Framework;

public static partial class TextLoader
{
    /// <summary>Loads a sheet into the scene's cache, even if it is already there. Calls back even if there is no such sheet.</summary>
    public static void Caches(string csvTag, string csvName, Action? onCompleted = null) =>
        Background.Run(Read(csvTag, csvName, CachesText.CachesText_Add, onCompleted));

    /// <summary>Loads a sheet into the cache for the whole run, unless it is already there.</summary>
    public static void AlwaysCaches(string csvTag, string csvName, Action? onCompleted = null)
    {
        if (CachesText.AlwaysCachesText_IsExist(csvTag, csvName))
            onCompleted?.Invoke();
        else
            Background.Run(Read(csvTag, csvName, CachesText.AlwaysCachesText_Add, onCompleted));
    }

    /// <summary>Loads, at the same time, all of these sheets that are not in the scene's cache yet.</summary>
    public static void Caches(IReadOnlyCollection<(string Tag, string Sheet)> sheets, Action? onCompleted = null) =>
        Background.Run(ReadAll(sheets, onCompleted));

    private static IEnumerator ReadAll(IReadOnlyCollection<(string Tag, string Sheet)> sheets, Action? onCompleted)
    {
        int missing = 0;
        foreach ((string tag, string sheet) in sheets)
        {
            if (CachesText.CachesText_IsExist(tag, sheet))
                continue;
            missing++;
            Caches(tag, sheet, () => missing--);
        }
        do
            yield return null;
        while (missing > 0);
        onCompleted?.Invoke();
    }

    private static IEnumerator Read(string tag, string name, Action<string, string, Grid> keep, Action? onCompleted)
    {
        yield return null;
        if (tag != "" || name != "")
        {
            string text = (CachesText.CheckTag(tag) == TextLocation.Assetbundle
                ? AssetBundleLoader.Load<string>($"csv_{tag}", $"CSV/{tag}/{name}")
                : AssetBundleLoader.ResourceLoad<string>(LanguageManager.GetCSVPath.URLCombine(tag).URLCombine(name))) ?? "";
            if (ParseFromTextAsset(text) is { } grid)
                keep(tag, name, grid);
            else if (text != "")
                Log.Content($"{tag}/{name}", "A line of this sheet has more cells than its first line, so none of it can be read.");
        }
        onCompleted?.Invoke();
    }
}
