// These members work, but the game itself does not call them.

using System.Globalization;

namespace Game.Framework.Util;

public static class MyDateTime
{
    /// <summary>
    /// True if the time is at or after the start and before the end. An empty date means no limit on that side. Throws if a text is not a date.
    /// </summary>
    public static bool CheckTimeInRange(DateTime thisTime, string startDateTime, string endDateTime) =>
        (startDateTime == "" || DateTime.Parse(startDateTime, CultureInfo.InvariantCulture) <= thisTime) &&
        (endDateTime == "" || thisTime < DateTime.Parse(endDateTime, CultureInfo.InvariantCulture));

    /// <summary>Also reads dates in which the day comes before the month.</summary>
    public static DateTime? DateTimeFormatCheck(string value)
    {
        if (value.ToDateTime() is { } date)
            return date;
        string[] parts = value.Split('/');
        int month = parts[0].Length == 4 ? 1 : 0;
        if (parts.Length < month + 2)
            return null;
        parts.Swap(month, month + 1);
        return string.Join('/', parts).ToDateTime();
    }
}
