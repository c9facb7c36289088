using Game.Framework;
using Game.Home;
using Game.MiniGame;
using Game.Shop;
using Game.Story;

namespace Tests;

/// <summary>The rules of the lobby: who says what, what is advertised, and which buttons are marked.</summary>
public sealed class HomeRuleTests : InterfaceTest
{
    private static readonly DateTime Noon = new(2026, 6, 21, 12, 0, 0);

    public HomeRuleTests() => PPManager.Sync = null;

    /// <summary>The rows of a conversation come in pairs, with the tags of both people in either order. A row without its answer is never said.</summary>
    [Theory]
    [InlineData("neko", "osoto", "01 23")]
    [InlineData("osoto", "neko", "01 23")]
    [InlineData("atori", "neko", "")]
    public void APairSaysAWholeExchange(string first, string second, string expected)
    {
        GameCSVData[] rows = [.. Enumerable.Range(0, 6).Select(i => new GameCSVData { Index_Serif = $"{i}", Index_SearchTag = i < 5 ? "neko_osoto" : "neko_atori" })];
        var chance = new Random(1);
        IEnumerable<string> said = Enumerable.Range(0, 40).Select(_ => string.Concat(HomeTalk.ChooseOfPair(rows, first, second, chance).Select(row => row.Index_Serif)));
        Assert.Equal(expected, string.Join(' ', said.Distinct().Order()));
    }

    [Theory]
    [InlineData("", "2026/06/01 - 2026/06/22", null, true)]
    [InlineData("", "2026/06/01 - 2026/06/21 12:00", null, false)]
    [InlineData("", "2026/06/22", null, false)]                         // from this date on
    [InlineData("", "2026/06/21", null, true)]
    [InlineData("", "", null, true)]                                    // the card box is always available
    [InlineData("pack_2026_dongzhi", "", null, false)]                  // half a year too early
    [InlineData("skipticket_3", "", null, true)]
    [InlineData("skipticket_3", "2027/01/01 - 2027/02/01", null, false)]
    [InlineData("daily_bell_silver", "", 1, true)]
    [InlineData("daily_bell_silver", "", 0, false)]
    [InlineData("pack_user_5", "", null, false)]                        // requires a rank that the player does not have
    [InlineData("nothing", "", null, false)]
    public void OnlyWhatCanBeHadIsAdvertised(string item, string dates, int? stock, bool isShown)
    {
        if (stock is { } left)
            PPManager.SetJson(PPKey.json_StoreData(item), new StoreData_Json { Stock = left });
        var banner = new HomeBannerData { StoreID = item, SaleLimitDates = dates };
        Assert.Equal(isShown ? [banner] : [], HomeBannerData.Worth([banner, banner], Noon));       // two items with the same picture are advertised once
    }

    [Theory]
    [InlineData("09:00", 180, true)]
    [InlineData("09:01", 180, false)]
    public void AFullCoinBoxIsMarked(string begun, int minutes, bool isFull)
    {
        PPManager.SetJson(PPKey.json_TapJob_Mining, new Json_TapJob_Mining { StartTime = $"06/21/2026 {begun}:00.0000", MaxMinutes = minutes });
        Assert.Equal(isFull, HomeButtonAttention.isEnd_work(Noon));
    }

    [Theory]
    [InlineData("json_TimeJob_Playing_3", """{"StartTime":"06/21/2026 11:10:00.0000","SecondsPlayTime":3600,"ShortenedMinutesTime":10}""", true)]
    [InlineData("json_TimeJob_Playing_0", """{"StartTime":"06/21/2026 11:10:00.0000","SecondsPlayTime":3600,"ShortenedMinutesTime":9}""", false)]
    [InlineData("json_TimeJob_SpotData_bar", """{"RenovationEndTime":"06/21/2026 12:30:00.0000","ShortenedMinutesTime":30}""", true)]
    [InlineData("json_TimeJob_SpotData_bar", """{"RenovationEndTime":""}""", false)]
    public void FinishedWorkIsMarked(string key, string record, bool isDone)
    {
        PPManager.SetString(key, record);
        Assert.Equal(isDone, HomeButtonAttention.isEnd_assist(Noon));
    }

    /// <summary>The rows are sorted by rank, and the search ends at the first that is too high.</summary>
    [Theory]
    [InlineData(2, StageReleaseLevel.NeedsRank, StageReleaseLevel.Cleared, false)]
    [InlineData(3, StageReleaseLevel.NeedsRank, StageReleaseLevel.Cleared, true)]
    [InlineData(3, StageReleaseLevel.NeedsRank, StageReleaseLevel.Opened, false)]
    [InlineData(3, StageReleaseLevel.Opened, StageReleaseLevel.Cleared, false)]
    public void AStageThatWaitedForTheRankIsMarked(int rank, int release, int before, bool isMarked)
    {
        Save("4_8", release);
        Save("4_1", before);
        PPManager.SetJson(PPKey.json_UserInfo, new Json_UserInfo { Lv = rank });
        HomeButtonAttention marks = Canvas.Add<HomeButtonAttention>();
        marks.List_Story_Mission = [new() { Story_No = "4_8", MissionLv = 3 }, new() { Story_No = "4_15", MissionLv = 9 }, new() { Story_No = "4_8", MissionLv = 1 }];
        Assert.Equal(isMarked, marks.IsClear_StoryMission());

        static void Save(string stage, int release)
        {
            StoryNormalStage_Json record = StageDataManager.Instance!.GetStoryNormalStage_Json(stage)!;
            record.Release = release;
            PPManager.SetJson(PPKey.json_StoryNormalStage(stage), record);
        }
    }
}
