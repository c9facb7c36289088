using System.Collections;

namespace Game.Framework;

public static partial class TextLoader
{
    /// <summary>Reads a sheet into the scene's tier, again if it is there already. The callback is also called when there is no such sheet.</summary>
    public static void Caches(string csvTag, string csvName, Action? onCompleted = null) =>
        Background.Run(Read(csvTag, csvName, CachesText.CachesText_Add, onCompleted));

    /// <summary>Reads a sheet for the whole run, once.</summary>
    public static void AlwaysCaches(string csvTag, string csvName, Action? onCompleted = null)
    {
        if (CachesText.AlwaysCachesText_IsExist(csvTag, csvName))
            onCompleted?.Invoke();
        else
            Background.Run(Read(csvTag, csvName, CachesText.AlwaysCachesText_Add, onCompleted));
    }

    /// <summary>Reads all of these sheets that the scene's tier lacks, at the same time.</summary>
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
