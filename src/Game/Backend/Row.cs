using System.Globalization;
using System.Text;
using System.Text.Json;

namespace Game.Backend;

/// <summary>A row as the back end sends it: its columns in their order, every value as text, null where there is none.</summary>
public sealed class Row() : OrderedDictionary<string, string?>(StringComparer.Ordinal)
{
    /// <summary>Empty for a column that is missing or null.</summary>
    public string Text(string column) => TryGetValue(column, out string? value) ? value ?? "" : "";

    /// <summary>0 for what is no number.</summary>
    public int Number(string column) => int.TryParse(Text(column), CultureInfo.InvariantCulture, out int number) ? number : 0;

    public bool Truth(string column) => Text(column).Equals("true", StringComparison.OrdinalIgnoreCase);

    /// <summary>The rows of a reply, which is a list of rows or a single one. Any other reply has none.</summary>
    public static List<Row> All(string reply)
    {
        try
        {
            var reader = new Utf8JsonReader(Encoding.UTF8.GetBytes(reply));
            JsonElement rows = JsonElement.ParseValue(ref reader);              // some replies have a stray bracket behind them
            return rows.ValueKind == JsonValueKind.Array
                ? [.. rows.EnumerateArray().Where(row => row.ValueKind == JsonValueKind.Object).Select(Of)]
                : rows.ValueKind == JsonValueKind.Object ? [Of(rows)] : [];
        }
        catch (JsonException)
        {
            return [];
        }
    }

    /// <summary>Empty when the reply has no row.</summary>
    public static Row First(string reply) => All(reply).FirstOrDefault() ?? [];

    private static Row Of(JsonElement element)
    {
        var row = new Row();
        foreach (JsonProperty column in element.EnumerateObject())
            row[column.Name] = column.Value.ValueKind == JsonValueKind.Null ? null : column.Value.ToString();
        return row;
    }
}
