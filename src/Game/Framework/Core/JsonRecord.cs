using System.Text.Encodings.Web;
using System.Text.Json;

namespace Game.Framework;

/// <summary>
/// Records as JSON text: every public field under its own name, in its own order. The same record always gives the same text, and
/// servers and stored files know these names.
/// </summary>
public static class JsonRecord
{
    internal static readonly JsonSerializerOptions Options = new()
    {
        IncludeFields = true,
        IgnoreReadOnlyProperties = true,
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
        NumberHandling = System.Text.Json.Serialization.JsonNumberHandling.AllowReadingFromString,
    };

    private static readonly JsonSerializerOptions Indented = new(Options) { WriteIndented = true };

    public static string Write<T>(T record, bool isIndented = false) => JsonSerializer.Serialize(record, isIndented ? Indented : Options);

    /// <summary>Null for text that is no such record.</summary>
    public static T? Read<T>(string text) where T : class
    {
        if (text == "")
            return null;
        try
        {
            return JsonSerializer.Deserialize<T>(text, Options);
        }
        catch (JsonException)
        {
            return null;
        }
    }
}
