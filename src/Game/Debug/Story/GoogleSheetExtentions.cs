using Game.Framework;

namespace Game.Debug;

/// <summary>A spreadsheet as it comes from the web: by the number of each row its cells.</summary>
public sealed record OnlineSheet(IReadOnlyDictionary<int, IReadOnlyList<string>> Rows);

public static class GoogleSheetExtentions
{
    /// <summary>The same as a sheet of the game's, in which "@" breaks a line. It is as wide as its longest row; none without rows.</summary>
    public static Grid? ToArray(this OnlineSheet sheet)
    {
        string[][] rows = [.. sheet.Rows.Values.Select(row => row.Select(cell => cell.Replace('\n', '@')).ToArray())];
        return rows.Length == 0 ? null : new Grid(rows, rows.Max(row => row.Length));
    }
}
