using Game.Engagement;

namespace Tests;

/// <summary>Whether a campaign has a gift for the player.</summary>
public sealed class CampaignTests
{
    private const string Dates = "2026/12/20 05:00:00-2026/12/27 04:59:59";

    [Theory]
    [InlineData("2026/12/20 04:59:59", 0, null, CampaignState.Closed)]
    [InlineData("2026/12/20 05:00:00", 0, null, CampaignState.Due)]
    [InlineData("2026/12/27 04:59:59", 0, null, CampaignState.Due)]
    [InlineData("2026/12/27 05:00:00", 1, "2026/12/24 03:59:00", CampaignState.Closed)]
    [InlineData("2026/12/24 04:59:59", 1, "2026/12/24 03:59:00", CampaignState.Given)]
    [InlineData("2026/12/24 05:00:00", 1, "2026/12/24 03:59:00", CampaignState.Due)]
    [InlineData("2026/12/25 04:59:59", 1, "2026/12/24 05:00:00", CampaignState.Given)]
    [InlineData("2026/12/25 05:00:00", 1, "2026/12/24 23:59:00", CampaignState.Due)]
    [InlineData("2026/12/22 12:00:00", 1, "2026/12/24 12:00:00", CampaignState.Given)]      // the clock was set back
    [InlineData("2026/12/24 12:00:00", 1, "today", CampaignState.DueAnew)]
    [InlineData("2026/12/25 12:00:00", 3, "2026/12/24 12:00:00", CampaignState.Finished)]
    [InlineData("2027/12/25 12:00:00", 3, "2026/12/24 12:00:00", CampaignState.Finished)]
    public void AGiftADay(string now, int days, string? last, CampaignState expected) =>
        Assert.Equal(expected, new CampaignProgress(days, last is null ? null : $"2026/12/20 05:00:00@2026/12/27 04:59:59@{last}").At(Campaign(Dates), At(now)));

    /// <summary>Only the dates are compared, not the times. A player who has received all gifts of a campaign gets no more.</summary>
    [Theory]
    [InlineData("2026/12/20 09:00:00-2026/12/27 23:59:59", 1, CampaignState.Given)]
    [InlineData("2026/12/20 05:00:00-2026/12/28 04:59:59", 1, CampaignState.DueAnew)]
    [InlineData("2026/12/20 05:00:00-2026/12/28 04:59:59", 3, CampaignState.Finished)]
    [InlineData("2026/12/20 05:00:00", 1, CampaignState.Closed)]
    [InlineData("2026-12-20-2026-12-27", 1, CampaignState.Closed)]
    [InlineData("soon-2026/12/27", 1, CampaignState.Closed)]
    [InlineData("", 1, CampaignState.Closed)]
    public void ACampaignOfOtherDaysBeginsAnew(string dates, int days, CampaignState expected)
    {
        DateTime now = At("2026/12/24 12:00:00");
        CampaignProgress progress = CampaignProgress.After(days - 1, Campaign(Dates), now);
        Assert.Equal(expected, progress.At(Campaign(dates), now));
    }

    internal static CampaignData Campaign(string dates, int id = 5) =>
        new() { CampaignID = id, Rewards = "appitem_coin=300@appitem_storykey=1@appitem_coin=500", BonusLimitDates = dates };

    internal static DateTime At(string text) => CampaignData.DateOf(text)!.Value;
}
