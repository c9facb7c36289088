using System.Globalization;

namespace Game.Framework;

/// <summary>
/// Sheets: plain text tables, cut at TABs when the first line has one and else at commas, without quoting. They are read into the cache
/// once, and from there bound to records, by the names in their header row or by position.
/// </summary>
public static partial class TextLoader
{
    private static readonly char[] LineEnds = ['\r', '\n'];

    /// <summary>The sheet as it stands, header row included; an empty one when the cache has none.</summary>
    public static Grid Load(string csvTag, string csvName) => CachesText.CachesText_Get(csvTag, csvName);

    public static List<T> Load<T>(string csvTag, string csvName, bool skipHeader = false) where T : class, new() =>
        ParseFromArray<T>(Load(csvTag, csvName), skipHeader);

    public static Dictionary<string, T> LoadToDictionary<T>(string csvTag, string csvName, bool skipHeader = false) where T : class, new() =>
        _ParseFromArray<T>(Load(csvTag, csvName), skipHeader);

    public static Dictionary<string, string> LoadToDictionary(string csvTag, string csvName, int startFrom = 1) =>
        ParseFromArrayToDictionary(Load(csvTag, csvName), startFrom);

    /// <summary>One text of a sheet; empty when the sheet has none of this key, which is reported, or is not there yet.</summary>
    public static string LoadText(string csvTag, string csvName, string key)
    {
        Dictionary<string, string> texts = LoadToDictionary(csvTag, csvName);
        if (!texts.ContainsKey(key) && texts.Count > 0)
            ReportMissing($"{csvTag}/{csvName}", key);
        return texts.GetValueOrDefault(key, "");
    }

    public static void ReportMissing(string sheets, string key) => Log.Content(sheets, $"there is no text \"{key}\"");

    public static Dictionary<string, int> LoadToDictionaryInt(string csvTag, string csvName, int startFrom = 1) =>
        ParseFromArrayToDictionaryInt(Load(csvTag, csvName), startFrom);

    /// <summary>Cuts a sheet's text into cells. Null for one without lines, and for one in which a line is wider than the first.</summary>
    public static Grid? ParseFromTextAsset(string text, bool skipHeader = false)
    {
        string[] lines = text.Split(LineEnds, StringSplitOptions.RemoveEmptyEntries);
        if (lines.Length == 0)
            return null;
        char separator = SeparatorOf(lines[0]);
        string[][] rows = new string[lines.Length][];
        for (int i = 0; i < lines.Length; i++)
        {
            rows[i] = lines[i].Split(separator);
            if (rows[i].Length > rows[0].Length)
                return null;
        }
        return new Grid(skipHeader ? rows[1..] : rows, rows[0].Length);
    }

    /// <summary>Records straight from a sheet's text; its first line is never one of them.</summary>
    public static List<T> ParseFromTextAsset<T>(string text, bool skipHeader) where T : class, new()
    {
        string[] lines = text.Split(["\r\n", "\n\r", "\n", "\r"], StringSplitOptions.RemoveEmptyEntries);
        if (lines.Length <= 1)
            return [];
        char separator = SeparatorOf(lines[0]);
        CsvDescriptor?[] columns = Columns<T>(lines[0].Split(separator), skipHeader);
        return [.. lines.Skip(1).Select(line => line.Split(separator)).Select(cells => BindData<T>(cells, columns, cells.Length))];
    }

    /// <summary>By header names the first row is the header; by position it is a record like the others.</summary>
    public static List<T> ParseFromArray<T>(Grid grid, bool skipHeader) where T : class, new()
    {
        if (grid.Rows == 0)
            return [];
        CsvDescriptor?[] columns = Columns<T>(grid.Row(0), skipHeader);
        var records = new List<T>(grid.Rows);
        for (int row = skipHeader ? 0 : 1; row < grid.Rows; row++)
            records.Add(BindData<T>(grid.Row(row), columns, grid.Columns));
        return records;
    }

    /// <summary>Records by their key column. The first of a key wins, and the first row is never bound.</summary>
    public static Dictionary<string, T> _ParseFromArray<T>(Grid grid, bool skipHeader) where T : class, new()
    {
        var records = new Dictionary<string, T>(StringComparer.Ordinal);
        if (grid.Rows == 0)
            return records;
        CsvDescriptor?[] columns = Columns<T>(grid.Row(0), skipHeader);
        int keyColumn = Array.FindLastIndex(columns, column => column is { DictionaryKey: true });
        for (int row = 1; row < grid.Rows; row++)
            records.TryAdd(keyColumn < 0 ? "" : grid[row, keyColumn], BindData<T>(grid.Row(row), columns, grid.Columns));
        return records;
    }

    public static Dictionary<string, string> ParseFromArrayToDictionary(Grid grid, int startFrom)
    {
        var texts = new Dictionary<string, string>(StringComparer.Ordinal);
        for (int row = startFrom; row < grid.Rows; row++)
        {
            if (grid[row, 0] != "")
                texts.TryAdd(grid[row, 0], grid[row, 1]);
        }
        return texts;
    }

    public static Dictionary<string, int> ParseFromArrayToDictionaryInt(Grid grid, int startFrom) =>
        ParseFromArrayToDictionary(grid, startFrom).ToDictionary(
            entry => entry.Key,
            entry => int.TryParse(entry.Value, NumberStyles.Integer, CultureInfo.InvariantCulture, out int number) ? number : 0,
            StringComparer.Ordinal);

    internal static char SeparatorOf(string firstLine) => firstLine.Contains('\t') ? '\t' : ',';

    /// <summary>The property of each column; null for one that nobody claims.</summary>
    private static CsvDescriptor?[] Columns<T>(ReadOnlySpan<string> header, bool byPosition) =>
        byPosition ? InitializeCsvDescriptorsWithIndex<T>() : BindIndexToCsvDescriptors(header, CsvDescriptor.Of<T>());

    private static CsvDescriptor?[] InitializeCsvDescriptorsWithIndex<T>()
    {
        CsvDescriptor[] all = CsvDescriptor.Of<T>();
        var columns = new CsvDescriptor?[all.Length == 0 ? 0 : all.Max(descriptor => descriptor.Index) + 1];
        foreach (CsvDescriptor descriptor in all)
            columns[descriptor.Index] = descriptor;
        return columns;
    }

    private static CsvDescriptor?[] BindIndexToCsvDescriptors(ReadOnlySpan<string> header, CsvDescriptor[] all)
    {
        var columns = new CsvDescriptor?[header.Length];
        for (int i = 0; i < header.Length; i++)
        {
            string name = header[i];
            columns[i] = Array.Find(all, descriptor => descriptor.HeaderName == name);
            int earlier = columns[i] is null ? -1 : Array.IndexOf(columns, columns[i], 0, i);
            if (earlier >= 0)
                columns[earlier] = null;                // of two columns with the same name the rightmost counts
        }
        return columns;
    }

    /// <summary>A column beyond the width leaves its property as it was made; a missing cell within it is empty.</summary>
    private static T BindData<T>(ReadOnlySpan<string> cells, CsvDescriptor?[] columns, int width) where T : class, new()
    {
        var record = new T();
        for (int i = 0; i < Math.Min(columns.Length, width); i++)
            columns[i]?.Set(record, i < cells.Length ? cells[i] : "");
        return record;
    }
}
