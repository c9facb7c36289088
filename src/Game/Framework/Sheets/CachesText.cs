namespace Game.Framework;

public enum TextLocation
{
    GoogleSpreadSheet = 0,
    Assetbundle = 1,
    Resources = 2,
}

/// <summary>The sheets in memory. There are two caches: one for the whole run, and one for the scene, which the loading scene clears at every change.</summary>
public static class CachesText
{
    private static readonly PerWorld<State> Here = new(() => new State());

    public static Grid CachesText_Get(string tag, string sheet) =>
        Here.Value.Kept.TryGetValue((tag, sheet), out Grid? kept) ? kept :
        Here.Value.Scene.TryGetValue((tag, sheet), out Grid? grid) ? grid : Grid.Empty;

    public static bool AlwaysCachesText_IsExist(string tag, string sheet) => Here.Value.Kept.ContainsKey((tag, sheet));

    public static bool CachesText_IsExist(string tag, string sheet) => Here.Value.Scene.ContainsKey((tag, sheet));

    /// <summary>If the sheet is already there, its cells are not replaced.</summary>
    public static void AlwaysCachesText_Add(string tag, string sheet, Grid grid) => Here.Value.Kept.TryAdd((tag, sheet), grid);

    public static void CachesText_Add(string tag, string sheet, Grid grid) => Here.Value.Scene[(tag, sheet)] = grid;

    public static void CachesText_Clear() => Here.Value.Scene.Clear();

    /// <summary>Removes a sheet from both caches, so that it can be loaded again.</summary>
    public static void CachesText_Clear(string tag, string sheet)
    {
        Here.Value.Kept.Remove((tag, sheet));
        Here.Value.Scene.Remove((tag, sheet));
    }

    /// <summary>Returns whether the sheets with this tag come from a bundle or are built in.</summary>
    public static TextLocation CheckTag(string tag)
    {
        Here.Value.BundleTags ??= ReadBundleTags();
        return Here.Value.BundleTags.Contains(tag) ? TextLocation.Assetbundle : TextLocation.Resources;
    }

    private static HashSet<string> ReadBundleTags() =>
        [.. TableAsset.Load<CsvTagTableAsset>("googlesheet_db")?.listItem.Where(row => row.TagName != "" && !row.IsResource).Select(row => row.TagName) ?? []];

    private sealed class State
    {
        public Dictionary<(string Tag, string Sheet), Grid> Kept { get; } = [];

        public Dictionary<(string Tag, string Sheet), Grid> Scene { get; } = [];

        public HashSet<string>? BundleTags { get; set; }
    }
}
