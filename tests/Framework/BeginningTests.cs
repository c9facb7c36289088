using Game.Framework;

namespace Tests;

/// <summary>The device's date was ahead when something was saved, and is correct again.</summary>
public sealed class BeginningTests : InterfaceTest
{
    private static readonly DateTime Now = new(2026, 6, 21, 19, 0, 0);

    public BeginningTests() => PPManager.Sync = null;

    [Theory]
    [InlineData("string_DailyMission_ResetDate", "07/21/2026 20:00:00.0000", "06/21/2026 19:00:00.0000")]
    [InlineData("string_DailyMission_ResetDate", "06/21/2026 05:00:00.0000", "06/21/2026 05:00:00.0000")]
    [InlineData("string_DailyMission_ResetDate", "06/21/2026 19:00:30.0000", "06/21/2026 19:00:30.0000")]       // two readings can differ slightly
    [InlineData("string_DailyMission_ResetDate", "soon", "soon")]
    [InlineData("json_StoryKey", """{"TimeKey":2,"TimeCount":"07/21/2026 20:00:00.0000"}""", """{"TimeKey":2,"TimeCount":"06/21/2026 19:00:00.0000"}""")]
    [InlineData("json_StoryKey", """{"TimeKey":5,"TimeCount":""}""", """{"TimeKey":5,"TimeCount":""}""")]
    [InlineData("json_TapJob_Mining", """{"StartTime":"07/21/2026 20:00:00.0000"}""", """{"StartTime":"06/21/2026 19:00:00.0000"}""")]
    [InlineData("json_StoreData_pack_1", """{"SaleLimitDates":"06/22/2026 19:00:00.0000"}""", """{"SaleLimitDates":"06/22/2026 19:00:00.0000"}""")]       // extended by a maintenance
    [InlineData("json_TimeJob_SpotData_bar", """{"RenovationStartTime":"07/21/2026 20:00:00.0000","RenovationEndTime":"07/22/2026 04:00:00.0000"}""",
        """{"RenovationStartTime":"06/21/2026 19:00:00.0000","RenovationEndTime":"06/22/2026 03:00:00.0000"}""")]
    [InlineData("json_TimeJob_SpotData_bar", """{"RenovationStartTime":"06/21/2026 18:00:00.0000","RenovationEndTime":"06/22/2026 02:00:00.0000"}""",
        """{"RenovationStartTime":"06/21/2026 18:00:00.0000","RenovationEndTime":"06/22/2026 02:00:00.0000"}""")]
    [InlineData("string_LoginBonus_Campaign05_DateReceived", "2026/06/20 05:00:00@2026/08/27 04:59:59@2026/07/21 20:00:00",
        "2026/06/20 05:00:00@2026/08/27 04:59:59@2026/06/21 19:00:00")]
    [InlineData("time_RecentFutureRouletteTime", "06/22/2026 00:00:00.0000", "06/22/2026 00:00:00.0000")]       // this is an end, not a start
    public void WhatBeganInTheFutureBeginsNow(string key, string saved, string expected)
    {
        PPManager.SetString(key, saved);
        TrustedNow.Keep(Now);
        Assert.Equal(expected, PPManager.GetString(key));
    }

    /// <summary>The second shift waits for the first. The distances between all times stay the same, relative to the basket, which was emptied last.</summary>
    [Fact]
    public void WhatBeganOneAfterAnotherStaysSo()
    {
        int told = 0;
        Beginnings.Moved += () => told++;
        PPManager.SetString("json_TimeJob_Playing_1", """{"DataCreateTime":"07/21/2026 20:00:00.0000","StartTime":"07/21/2026 20:00:00.0000"}""");
        PPManager.SetString("json_TimeJob_Playing_0", """{"DataCreateTime":"07/21/2026 20:02:00.0000","StartTime":"07/21/2026 20:08:00.0000"}""");
        PPManager.SetString("json_TapJob_Mining", """{"StartTime":"07/21/2026 20:05:00.0000"}""");
        TrustedNow.Keep(Now);
        TrustedNow.Keep(Now.AddMinutes(1));
        Assert.Equal("""{"DataCreateTime":"06/21/2026 18:55:00.0000","StartTime":"06/21/2026 18:55:00.0000"}""", PPManager.GetString("json_TimeJob_Playing_1"));
        Assert.Equal("""{"DataCreateTime":"06/21/2026 18:57:00.0000","StartTime":"06/21/2026 19:03:00.0000"}""", PPManager.GetString("json_TimeJob_Playing_0"));
        Assert.Equal("""{"StartTime":"06/21/2026 19:00:00.0000"}""", PPManager.GetString("json_TapJob_Mining"));
        Assert.Equal(1, told);
    }
}
