using System.Globalization;

namespace Game.Engagement;

/// <summary>A campaign: a period in which every daily visit brings a gift.</summary>
public sealed class CampaignData
{
    public int CampaignID { get; set; }

    /// <summary>The background picture; the default is the theatre's wall.</summary>
    public string BackgroundImage { get; set; } = "";

    public string LogoImage { get; set; } = "";

    /// <summary>The gift for each day: "appitem_coin=300@appitem_storykey=1".</summary>
    public string Rewards { set => Gifts = value.Split('@', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries); }

    /// <summary>Start and end: "2026/06/21 05:00:00-2026/06/28 04:59:59". Invalid dates count as missing.</summary>
    public string BonusLimitDates
    {
        set
        {
            string[] dates = value.Split('-');
            Start = dates.Length <= 2 ? DateOf(dates[0]) : null;
            End = dates.Length == 2 ? DateOf(dates[1]) : null;
        }
    }

    public IReadOnlyList<string> Gifts { get; private set; } = [];

    public DateTime? Start { get; private set; }

    public DateTime? End { get; private set; }

    internal static DateTime? DateOf(string text) => DateTime.TryParse(text.Trim(), CultureInfo.InvariantCulture, out DateTime date) ? date : null;
}

public enum LoginBonusType
{
    None = 0,
    Campaign = 1,
    Beginner = 2,
    Normal = 3,
}
