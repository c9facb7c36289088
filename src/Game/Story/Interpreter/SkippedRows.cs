namespace Game.Story;

/// <summary>What the rows that a skip jumps over leave behind: it goes on up to the next change of place, or to the end of the block.</summary>
public sealed class SkippedRows
{
    private const string Zooming = "autozoom#";

    /// <param name="place">The background that is shown.</param>
    public SkippedRows(IReadOnlyList<GameCSVData> rows, int from, string place)
    {
        Target = rows.Count - 1;
        for (int i = from; i < rows.Count; i++)
        {
            Collect(rows[i]);
            if (i == from || rows[i].Index_Bg == "" || rows[i].Index_Bg == place)
                continue;
            Target = i - 1;                             // the way to that place is not skipped
            break;
        }
    }

    /// <summary>The row on which the story stands after the skip.</summary>
    public int Target { get; }

    public string Music { get; private set; } = "";

    public string Zoom { get; private set; } = "";

    public bool HasMiss { get; private set; }

    public List<string> Options { get; } = [];

    public List<string> Stills { get; } = [];

    private void Collect(GameCSVData row)
    {
        if (row.Index_BGM != "")
            Music = row.Index_BGM;
        if (row.Index_BgOption != "")
            Options.Add(row.Index_BgOption);
        if (row.Index_Illust != "")
            Stills.Add(row.Index_Illust);
        HasMiss |= row.Index_displayEffect == "miss";
        if (row.Index_CustomTag.Contains("tap_action#closezoom", StringComparison.Ordinal))
            Zoom = "";
        if (row.Index_CustomTag.StartsWith(Zooming, StringComparison.Ordinal))
            Zoom = row.Index_CustomTag[Zooming.Length..].Split('@')[0];
    }
}
