using System.Globalization;
using Game.Framework;

namespace Game.Backend;

/// <summary>A change to the save that the back end requests: a new value for a key, or a command.</summary>
public static class PushedChange
{
    /// <summary>Requests that the whole save is restored from its backup, after all other changes.</summary>
    public const string DataRecovery = "DataRecovery";

    private const string Delete = "DELETE";

    private static readonly (string Word, SaveKind? Kind)[] Words =
        [("int", SaveKind.Int), ("bool", SaveKind.Int), ("float", SaveKind.Float), ("string", SaveKind.Text), ("json", SaveKind.Text)];

    /// <summary>Writes the value, here and on the back end. An invalid change is ignored.</summary>
    public static void Apply(Row change)
    {
        string key = change.Text("prefs_key");
        string value = change.Text("prefs_value");
        SaveKind? kind = KindOf(key);
        if (key == Delete)
            PPManager.DeleteKey(value, autoSync: true);
        else if (kind == SaveKind.Int && int.TryParse(value, CultureInfo.InvariantCulture, out int whole))
            PPManager.SetInt(key, whole, autoSync: true);
        else if (kind == SaveKind.Float && float.TryParse(value, CultureInfo.InvariantCulture, out float number))
            PPManager.SetFloat(key, number, autoSync: true);
        else if (kind == SaveKind.Text && !key.StartsWith("time", StringComparison.Ordinal))
            PPManager.SetString(key, value, autoSync: true);
    }

    /// <summary>If a key does not start with its type, the type may be elsewhere in its name.</summary>
    private static SaveKind? KindOf(string key) => PPManager.KindOf(key) ??
        Words.FirstOrDefault(word => key.Contains(word.Word, StringComparison.Ordinal)).Kind;
}
