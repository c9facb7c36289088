using System.Globalization;

namespace Game.Framework;

/// <summary>
/// Sheets are plain text tables without quoting. Cells are separated by tabs if the first line contains one, otherwise by commas. Sheets are loaded into the
/// cache once; from there they are read into records, by the names in their header row or by position.
/// </summary>
public static partial class TextLoader
{
    private static readonly char[] LineEnds = ['\r', '\n'];

    /// <summary>The whole sheet, including its header row. Returns an empty one if it is not in the cache.</summary>
    public static Grid Load(string csvTag, string csvName) => CachesText.CachesText_Get(csvTag, csvName);

    public static List<T> Load<T>(string csvTag, string csvName, bool skipHeader = false) where T : class, new() =>
        ParseFromArray<T>(Load(csvTag, csvName), skipHeader);

    public static Dictionary<string, T> LoadToDictionary<T>(string csvTag, string csvName, bool skipHeader = false) where T : class, new() =>
        _ParseFromArray<T>(Load(csvTag, csvName), skipHeader);

    public static Dictionary<string, string> LoadToDictionary(string csvTag, string csvName, int startFrom = 1) =>
        ParseFromArrayToDictionary(Load(csvTag, csvName), startFrom);

    /// <summary>One text of a sheet. Returns an empty text if the sheet is not loaded yet or does not contain the key; the latter is reported.</summary>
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

    /// <summary>Splits a sheet's text into cells. Returns null if it has no lines, or if a line has more cells than the first.</summary>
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

    /// <summary>Reads records directly from a sheet's text. The first line is never a record.</summary>
    public static List<T> ParseFromTextAsset<T>(string text, bool skipHeader) where T : class, new()
    {
        string[] lines = text.Split(["\r\n", "\n\r", "\n", "\r"], StringSplitOptions.RemoveEmptyEntries);
        if (lines.Length <= 1)
            return [];
        char separator = SeparatorOf(lines[0]);
        CsvDescriptor?[] columns = Columns<T>(lines[0].Split(separator), skipHeader);
        return [.. lines.Skip(1).Select(line => line.Split(separator)).Select(cells => BindData<T>(cells, columns, cells.Length))];
    }

    /// <summary>By name, the first row is the header; by position, it is a record like the others.</summary>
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

    /// <summary>The records by their key column. If a key occurs twice, the first record is used. The first row is never a record.</summary>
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

    /// <summary>The property for each column; null if there is none.</summary>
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
                columns[earlier] = null;                // if two columns have the same name, the last one is used
        }
        return columns;
    }

    /// <summary>A property whose column is beyond the sheet's width keeps its initial value; a missing cell within the width is an empty text.</summary>
    private static T BindData<T>(ReadOnlySpan<string> cells, CsvDescriptor?[] columns, int width) where T : class, new()
    {
        var record = new T();
        for (int i = 0; i < Math.Min(columns.Length, width); i++)
            columns[i]?.Set(record, i < cells.Length ? cells[i] : "");
        return record;
    }
}
