using System.Globalization;
using Game.Framework;

namespace Game.Shop;

/// <summary>When something is offered: between two dates, or for some hours from a moment that the caller knows.</summary>
public readonly record struct SaleWindow(DateTime? Start, DateTime? End, TimeSpan? Lasts)
{
    /// <summary>"2026/06/21 05:00 - 2026/07/01 05:00" or "48:00:00". Dates cannot contain '-': a text with more than one is ignored.</summary>
    public static SaleWindow Read(string text)
    {
        string[] parts = text.Split('-', StringSplitOptions.TrimEntries);
        return parts.Length switch
        {
            1 => new SaleWindow(null, null, Duration(text)),
            2 => new SaleWindow(parts[0].ToDateTime(), parts[1].ToDateTime(), null),
            _ => default,
        };
    }

    /// <summary>A missing date means no limit on that side.</summary>
    public bool Contains(DateTime now) => !(now < Start) && !(now >= End);

    private static TimeSpan? Duration(string text)
    {
        string[] parts = text.Split(':');
        if (parts.Length != 3 || !int.TryParse(parts[0], CultureInfo.InvariantCulture, out int hours)
            || !int.TryParse(parts[1], CultureInfo.InvariantCulture, out int minutes)
            || !int.TryParse(parts[2], CultureInfo.InvariantCulture, out int seconds))
            return null;
        return new TimeSpan(hours, minutes, seconds);
    }
}
