using System.Globalization;
using Game.Framework;

namespace Game.Engagement;

/// <summary>The status of a campaign for a player.</summary>
public enum CampaignState
{
    /// <summary>The player has received all gifts.</summary>
    Finished,

    /// <summary>The campaign is not running. When it runs again, the player starts with the first day.</summary>
    Closed,

    /// <summary>Today's gift has been received.</summary>
    Given,

    Due,

    /// <summary>The first gift is due again, because the saved progress belongs to other dates.</summary>
    DueAnew,
}

/// <summary>A player's progress in a campaign.</summary>
/// <param name="Days">The number of gifts received.</param>
/// <param name="Record">The campaign's start and end at the last gift, and the time of that gift; null before the first one.</param>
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

    /// <summary>Returns the progress after the gift of a day, counted from 0.</summary>
    public static CampaignProgress After(int day, CampaignData campaign, DateTime now) =>
        new(day + 1, $"{TextOf(campaign.Start!.Value)}@{TextOf(campaign.End!.Value)}@{TextOf(now)}");

    public static string TextOf(DateTime date) => date.ToString(GlobalData.DataTimeJPFormat, CultureInfo.InvariantCulture);

    /// <summary>Null if the campaign had other dates then, or the record is invalid.</summary>
    private DateTime? LastGift(DateTime start, DateTime end)
    {
        string[] parts = Record!.Split('@');
        return parts.Length == 3 && CampaignData.DateOf(parts[0])?.Date == start.Date && CampaignData.DateOf(parts[1])?.Date == end.Date
            ? CampaignData.DateOf(parts[2])
            : null;
    }
}
