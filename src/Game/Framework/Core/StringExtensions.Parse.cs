using System.Globalization;
using Game.Framework.Util;

namespace Game.Framework;

public static partial class StringExtensions
{
    /// <summary>"true", "yes", "on" and "1" are true; "false", "no", "off", "0" and an empty text are false; any other text gives the default.</summary>
    public static bool ToBool(this string? value, bool defaultValue = false) =>
        value.HasValue() && (value.TryParseBool(out bool output) ? output : defaultValue);

    public static bool TryParseBool(this string? value, out bool output)
    {
        output = value?.ToLowerInvariant() is "true" or "yes" or "on" or "1";
        return output || value?.ToLowerInvariant() is "false" or "no" or "off" or "0";
    }

    /// <summary>The member with this name. Throws if there is none.</summary>
    public static T ToEnum<T>(this string enumValueName, bool ignoreCase = false) where T : struct, Enum => Enum.Parse<T>(enumValueName, ignoreCase);

    /// <summary>The member with exactly this name; null if there is none.</summary>
    public static T? TryParse<T>(this string? text) where T : struct, Enum => Enum.TryParse(text, out T value) ? value : null;

    /// <summary>
    /// Reads a date in one of the usual formats, such as "12/24/2025 18:00:00" or "2025-12-24T18:00:00". Returns null for anything else. It is not converted
    /// between time zones.
    /// </summary>
    public static DateTime? ToDateTime(this string? s) =>
        DateTimeOffset.TryParse(s, CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal, out DateTimeOffset date) ? date.DateTime : null;

    public static string ToJapaneseDate(this DateTime date) => date.ToStringFormat("yyyy/MM/dd HH:mm");
}
