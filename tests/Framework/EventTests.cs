using Game.Framework;

namespace Tests;

/// <summary>Which stages are counted, each with its own token.</summary>
public sealed class EventTests : InterfaceTest
{
    [Theory]
    [InlineData("1_1", "count token=op7q2a", "count token=cl1a5n")]
    [InlineData("1_7", null, "count token=cl1g3p")]
    [InlineData("ed10", "count token=e10w4k", null)]
    [InlineData("2_1", "count token=op2r6d", null)]
    [InlineData("1_10", null, null)]
    [InlineData("", null, null)]
    public void SomeStagesAreCounted(string stage, string? atStart, string? atEnd)
    {
        int before = AnalyticsManager.Sent.Count;
        EventManager.Instance!.GameStartEvent(stage);
        EventManager.Instance.GameClearEvent(stage);
        Assert.Equal(new[] { atStart, atEnd }.OfType<string>(), AnalyticsManager.Sent.Skip(before).Select(told => told.ToString()));
    }
}
