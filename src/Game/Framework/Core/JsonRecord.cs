using System.Text.Encodings.Web;
using System.Text.Json;

namespace Game.Framework;

/// <summary>
/// Records as JSON text: every public field under its own name, in the order of declaration. The same record always results in the same text. Servers and
/// stored files rely on these names.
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

    /// <summary>Returns null if the text is not such a record.</summary>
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
