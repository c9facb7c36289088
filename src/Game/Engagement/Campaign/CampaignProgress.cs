using System.Globalization;
using Game.Framework;

namespace Game.Engagement;

/// <summary>What a campaign has for a player at a moment.</summary>
public enum CampaignState
{
    /// <summary>All gifts were given, and stay given.</summary>
    Finished,

    /// <summary>It does not run. Whoever comes when it runs again begins with the first day.</summary>
    Closed,

    /// <summary>Today's gift was given.</summary>
    Given,

    Due,

    /// <summary>A gift is due, and it is the first one: what is remembered belongs to a run of other dates.</summary>
    DueAnew,
}

/// <summary>How far a player has come in a campaign.</summary>
/// <param name="Days">How many gifts he has had.</param>
/// <param name="Record">When the campaign began and ended at his last gift, and when that was; none before the first.</param>
public readonly record struct CampaignProgress(int Days, string? Record)
{
    public CampaignState At(CampaignData campaign, DateTime now)
    {
        if (Days >= campaign.Gifts.Count)
            return CampaignState.Finished;
        if (campaign.Start is not { } start || campaign.End is not { } end || now < start || now > end)
            return CampaignState.Closed;
        if (Record is null)
            return CampaignState.Due;
        if (LastGift(start, end) is not { } last)
            return CampaignState.DueAnew;
        return now < GameDay.NextTurn(last) ? CampaignState.Given : CampaignState.Due;
    }

    /// <summary>The player has had a gift: the one of this day, counted from 0.</summary>
    public static CampaignProgress After(int day, CampaignData campaign, DateTime now) =>
        new(day + 1, $"{TextOf(campaign.Start!.Value)}@{TextOf(campaign.End!.Value)}@{TextOf(now)}");

    public static string TextOf(DateTime date) => date.ToString(GlobalData.DataTimeJPFormat, CultureInfo.InvariantCulture);

    /// <summary>None when the campaign had other days then, or nobody can read the record.</summary>
    private DateTime? LastGift(DateTime start, DateTime end)
    {
        string[] parts = Record!.Split('@');
        return parts.Length == 3 && CampaignData.DateOf(parts[0])?.Date == start.Date && CampaignData.DateOf(parts[1])?.Date == end.Date
            ? CampaignData.DateOf(parts[2])
            : null;
    }
}
