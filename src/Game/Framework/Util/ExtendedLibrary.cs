using System.Globalization;

namespace Game.Framework.Util;

/// <summary>Dates as texts, texts against lists, and the digit strings in which one digit stands for the state of one record.</summary>
public static class ExtendedLibrary
{
    /// <summary>The date in exactly this form; null for any other text.</summary>
    public static DateTime? ToDateTimeFormat(this string? value, string format) =>
        DateTime.TryParseExact(value, format, CultureInfo.InvariantCulture, DateTimeStyles.None, out DateTime date) ? date : null;

    public static string ToStringFormat(this DateTime dateTime, string format) => dateTime.ToString(format, CultureInfo.InvariantCulture);

    /// <summary>Hours, minutes and seconds; a day and two hours are "26:00:00".</summary>
    public static string ToStringFrom_Over24Hours(this TimeSpan timeSpan) =>
        string.Create(CultureInfo.InvariantCulture, $"{Math.Max(0, timeSpan.Days) * 24 + Math.Abs(timeSpan.Hours):00}:{timeSpan:mm\\:ss}");

    /// <summary>The text is one of these.</summary>
    public static bool CompareToBool(this string? text, params IEnumerable<string> multiStr) => text.HasValue() && multiStr.Contains(text);

    public static bool StartsWithBool(this string text, params IEnumerable<string> multiStr) =>
        multiStr.Any(start => text.StartsWith(start, StringComparison.Ordinal));

    /// <summary>One of these occurs in the text after its first letter.</summary>
    public static bool IndexOfToBool(this string? text, params IEnumerable<string> multiStr) =>
        text.HasValue() && multiStr.Any(part => part != "" && text.IndexOf(part, 1, StringComparison.Ordinal) > 0);

    /// <summary>A record as JSON that people can read.</summary>
    public static string ToStringJson(this object record) => JsonRecord.Write(record, isIndented: true);

    /// <summary>
    /// Writes one digit. A string that is too short grows by <paramref name="initValue"/>. A digit is only raised, unless
    /// <paramref name="isForceReplace"/> is set, and a value of several digits is refused.
    /// </summary>
    public static string InsertStringDatas(this string text, int insertIndex, string setValue, char initValue, bool isForceReplace = false)
    {
        if (setValue.Length != 1)
            return text;
        text = text.PadRight(insertIndex + 1, initValue);
        return isForceReplace || text[insertIndex] < setValue[0] ? text.ReplaceAt(insertIndex, 1, setValue) : text;
    }

    public static string AppendStringDatas(this string text, int maxDataLength, char initValue) => text.PadRight(maxDataLength, initValue);
}
