using System.Globalization;
using System.Text;
using System.Text.Json;

namespace Game.Backend;

/// <summary>A row as the back end sends it: the columns in order, all values as text, or null.</summary>
public sealed class Row() : OrderedDictionary<string, string?>(StringComparer.Ordinal)
{
    /// <summary>Returns an empty text if the column is missing or null.</summary>
    public string Text(string column) => TryGetValue(column, out string? value) ? value ?? "" : "";

    /// <summary>Returns 0 if the value is not a number.</summary>
    public int Number(string column) => int.TryParse(Text(column), CultureInfo.InvariantCulture, out int number) ? number : 0;

    public bool Truth(string column) => Text(column).Equals("true", StringComparison.OrdinalIgnoreCase);

    /// <summary>The rows of a reply, which can be a list or a single row. Any other reply results in an empty list.</summary>
    public static List<Row> All(string reply)
    {
        try
        {
            var reader = new Utf8JsonReader(Encoding.UTF8.GetBytes(reply));
            JsonElement rows = JsonElement.ParseValue(ref reader);              // some replies end with a stray bracket
            return rows.ValueKind == JsonValueKind.Array
                ? [.. rows.EnumerateArray().Where(row => row.ValueKind == JsonValueKind.Object).Select(Of)]
                : rows.ValueKind == JsonValueKind.Object ? [Of(rows)] : [];
        }
        catch (JsonException)
        {
            return [];
        }
    }

    /// <summary>Returns an empty row if the reply has none.</summary>
    public static Row First(string reply) => All(reply).FirstOrDefault() ?? [];

    private static Row Of(JsonElement element)
    {
        var row = new Row();
        foreach (JsonProperty column in element.EnumerateObject())
            row[column.Name] = column.Value.ValueKind == JsonValueKind.Null ? null : column.Value.ToString();
        return row;
    }
}
