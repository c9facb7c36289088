using System.Globalization;

namespace Game.Framework.Util;

/// <summary>Converts between dates or times and texts.</summary>
public static partial class ExtendedLibrary
{
    /// <summary>Reads a date in exactly this format. Returns null for any other text.</summary>
    public static DateTime? ToDateTimeFormat(this string? value, string format) =>
        DateTime.TryParseExact(value, format, CultureInfo.InvariantCulture, DateTimeStyles.None, out DateTime date) ? date : null;

    public static string ToStringFormat(this DateTime dateTime, string format) => dateTime.ToString(format, CultureInfo.InvariantCulture);

    /// <summary>Hours, minutes and seconds; one day and two hours are "26:00:00".</summary>
    public static string ToStringFrom_Over24Hours(this TimeSpan timeSpan) =>
        string.Create(CultureInfo.InvariantCulture, $"{Math.Max(0, timeSpan.Days) * 24 + Math.Abs(timeSpan.Hours):00}:{timeSpan:mm\\:ss}");
}
