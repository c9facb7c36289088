using Game.App;
using Game.Engagement;
using Game.Framework;
using Game.Gacha;
using Game.MiniGame;
using Game.Story;

namespace Tests;

/// <summary>The missions, the player's progress, and the daily reset.</summary>
public sealed class MissionTests : GameOnServers
{
    private const string Count = "int_Mission_Roulette";
    private const string CountToday = "int_Mission_Daily_Roulette";
    private const string Bar = "json_TimeJob_SpotData_bar";
    private const string Stage = "json_StoryNormalStage_1_1";

    public MissionTests() => Until(() => Missions.AllMissionData.Count > 0);

    private static MissionManager Missions => MissionManager.Instance!;

    [Theory]
    [InlineData(Count, 10, "", 12, 10)]
    [InlineData(Count, 13, "", 12, 13)]
    [InlineData(Bar, 3, "Lv", 3, 3)]
    [InlineData(Bar, 3, "Archive", 2, 3)]
    [InlineData(Bar, 3, "", 0, 3)]
    [InlineData("json_TimeJob_SpotData_lobby", 1, "Lv", 0, 1)]           // the player has never been there
    [InlineData(Stage, 1, "", 1, 1)]
    [InlineData("json_StoryNormalStage_1_2", 1, "", 0, 1)]
    [InlineData("json_UserInfo", 2, "", 4, 2)]
    [InlineData("string_StoryChapter", 2, "", 1, 1)]
    [InlineData("string_StoryChapter", 1, "", 0, 1)]
    [InlineData("int_Mission_Story_AllComp", 1, "", 0, 1)]
    public void AMissionKnowsHowFarItIs(string path, int target, string what, int done, int of)
    {
        PPManager.SetInt(Count, 12);
        PPManager.SetJson(Bar, new json_TimeJob_SpotData { Lv = 3, Archive = "0120" });
        PPManager.SetJson(PPKey.json_UserInfo, new Json_UserInfo { Lv = 4 });
        foreach (StoryStatus stage in StageDataManager.SODB_StoryStatus.SODataBase.Where(stage => stage.StoryNo == "1_1" || stage.StoryNo[0] == '2'))
            StageDataManager.Instance!.SetStoryNormalStageRelease(stage.StoryNo, StageReleaseLevel.Cleared, sync: false);
        Assert.Equal(new MissionProgress(done, of), Missions.GetProgress(new MissionData { PPkey_Path = path, Target_value = target, Json_Target = what }));
    }

    [Theory]
    [InlineData(Count, "", true)]
    [InlineData(Count, "12", true)]
    [InlineData(Count, "13", false)]
    [InlineData(Count, "int_Mission_Login=3", false)]
    [InlineData(Count, "string_Mission_Normal_State=3", true)]              // the fourth mission
    [InlineData(Count, "string_Mission_Normal_State=2", false)]
    [InlineData(Count, "string_StoryChapter=0", true)]
    [InlineData(Count, "string_StoryChapter=4", false)]
    [InlineData(Stage, Stage, true)]
    [InlineData(Stage, Stage + "=4", false)]                                // the stage must have exactly this level
    [InlineData("json_UserInfo", "5", false)]
    public void AMissionBeginsWhenItsTimeHasCome(string path, string condition, bool isActive)
    {
        PPManager.SetInt(Count, 12);
        PPManager.SetString(PPKey.string_Mission_Normal_State, "1112");
        StageDataManager.Instance!.SetStoryNormalStageRelease("1_1", StageReleaseLevel.Cleared, sync: false);
        Assert.Equal(isActive, MissionProgress.IsActive(new MissionData { PPkey_Path = path, Active_Conditions = condition }));
    }

    [Fact]
    public void WhoHasDoneAllHasDoneThatToo()
    {
        Give(("int_Mission_DailyMission_Clear", 1), (CountToday, 2), ("int_Mission_Daily_Login", 1));
        PPManager.SetInt("int_Mission_Daily_Login", 1);
        MissionManager.AddMissionCount(enumMissionPlace.Roulette, 1, sync: false);
        MissionManager.AddMissionCount(enumMissionPlace.Fever, 1, sync: false);
        Missions.Update_MissionState();
        Assert.Equal("112", PPManager.GetString(PPKey.string_Mission_Daily_State));
        MissionManager.AddMissionCount(enumMissionPlace.Roulette, 1, sync: false);
        Assert.True(Missions.ExistsAchievedList());
        Assert.Equal("222", PPManager.GetString(PPKey.string_Mission_Daily_State));
        Assert.False(PPManager.HasKey("int_Mission_Fever"));                // no mission counts this
    }

    /// <summary>Otherwise the day's list could never be completed any more.</summary>
    [Fact]
    public void WhoHasEveryCardNeedsToDrawNoMore()
    {
        var drawing = new MissionData { PPkey_Path = PPKey.int_Mission_Daily_Gacha, Target_value = 3 };
        List<Gacha_CardData> cards = TextLoader.Load<Gacha_CardData>("gacha", "Gacha_CardData");
        foreach (Gacha_CardData card in cards)
        {
            Assert.False(Missions.GetProgress(drawing).IsReached);
            PPManager.SetJson(PPKey.json_Gacha_Card(card.ID), new GachaCard_Json { AllComplete = true });
        }
        Assert.True(Missions.GetProgress(drawing).IsReached);
    }

    /// <summary>Daily counts are reset once, at five in the morning; total counts are not.</summary>
    [Fact]
    public void EachDayBeginsAnewOnce()
    {
        NewPlayer();
        Give((CountToday, 1), ("int_Mission_Daily_Login", 1));
        PPManager.SetString(PPKey.string_Mission_Daily_State, "33");
        PPManager.SetInt(Count, 5);
        PPManager.SetInt(CountToday, 5);
        MissionManager.CheckDayChanged();
        Wait(1);
        Assert.Equal(5, PPManager.GetInt(CountToday));                      // he is still at the title
        LoginBonusManager._LoginCheck = true;
        MissionManager.CheckDayChanged();
        MissionManager.CheckDayChanged();
        Wait(4);
        Assert.Equal("12 0 5 1", Day());
        PPManager.SetInt(CountToday, 1);
        MissionManager.CheckDayChanged();
        Wait(4);
        Assert.Equal("12 1 5 1", Day());
        PPManager.SetDataTime(PPKey.string_DailyMission_ResetDate, PPManager.GetDataTime(PPKey.string_DailyMission_ResetDate)!.Value.AddDays(-1));
        MissionManager.CheckDayChanged();
        Wait(4);
        Assert.Equal("12 0 5 2", Day());
        Assert.Equal("2", Play<Game.Backend.Row>(Backend.GetUserAllKeyValueData)!.Text(PPKey.int_Mission_Login));
    }

    /// <summary>Whatever becomes of the server's record, in the end the player has the reward once.</summary>
    [Theory]
    [InlineData("ok", false)]
    [InlineData("fail", false)]
    [InlineData("lose", true)]
    public void ARewardIsPaidOnce(string how, bool areAll)
    {
        Enter(("int_Mission_Daily_Login", 1));
        string call = areAll ? "create-bulk-mission-reward-history" : "create-mission-reward-history";
        Servers.SetFault(call, how);
        MissionData mission = Missions.AchievedList[0];
        Take(areAll);
        Missions.Run(Missions.IEnumerator_Receive(mission));            // a second click
        Wait(8);
        Assert.Equal(how == "ok" ? 300 : 0, CoinManager.GetCoinSumValue);
        Servers.SetFault(call, "ok");
        SwitchOn("first");
        Until(() => Missions.AllMissionData.Count > 0);
        Enter(("int_Mission_Daily_Login", 1));
        Take(areAll);
        Wait(2);
        Assert.Equal((300, "3"), (CoinManager.GetCoinSumValue, PPManager.GetString(PPKey.string_Mission_Daily_State)));
    }

    /// <summary>Rewards that do not fit in addition to the others remain.</summary>
    [Fact]
    public void AllAreTakenThatFit()
    {
        PPManager.SetJson(PPKey.json_User_Coin, new json_CoinKey { StockFree = CoinManager.MAX_POSSESSION - 500 });
        Enter(("int_Mission_Daily_Login", 1), ("int_Mission_Daily_Login", 1));
        Take(areAll: true);
        Wait(2);
        Assert.Equal((CoinManager.MAX_POSSESSION - 200, "32"), (CoinManager.GetCoinSumValue, PPManager.GetString(PPKey.string_Mission_Daily_State)));
    }

    /// <summary>Each reward that is claimed is a step up the mast. What hangs on a rung can be claimed once, and only when the player has reached it.</summary>
    [Fact]
    public void ARungPaysOnceWhenThePlayerIsThere()
    {
        Enter(("int_Mission_Daily_Login", 1));
        var rung = new SP_MissionData { MissionKey = 1, Type = "Special", RequiredPoint = 1, Reward = "appitem_coin=50", Reward_SP = "appitem_coin=7" };
        Missions.Receive(rung, isSpecial: false);
        Assert.Equal(0, CoinManager.GetCoinSumValue);
        Take(areAll: false);
        Wait(2);
        Missions.Receive(rung, isSpecial: false);
        Missions.Receive(rung, isSpecial: false);
        Assert.Equal(350, CoinManager.GetCoinSumValue);
        Missions.Receive(rung, isSpecial: true);
        Assert.Equal(357, CoinManager.GetCoinSumValue);
    }

    /// <summary>Most rungs are below the visible part of the mast.</summary>
    [Fact]
    public void WhatHangsOnTheMastIsTakenWithTheRest()
    {
        Enter(("int_Mission_Daily_Login", 1));
        PPManager.SetInt(PPKey.Mission_SpecialPoint(), Missions.SP_MissionList[1].RequiredPoint);
        Assert.Equal(4, Missions.WaitingOnMast.Count());
        Take(areAll: true);
        Wait(2);
        Take(areAll: true);
        Assert.Empty(Missions.WaitingOnMast);
        Assert.Equal(300 + 100 + 200, CoinManager.GetCoinSumValue);
    }

    /// <summary>
    /// Checks for mistakes that would leave the player stuck: missing numbers, counts that nothing increases, unknown rewards, and buttons that lead nowhere.
    /// </summary>
    [Fact]
    public void EveryMissionCanBeDoneAndPays()
    {
        foreach (IGrouping<string, MissionData> list in Missions.AllMissionData.GroupBy(mission => mission.Type))
            Assert.Equal(Enumerable.Range(1, list.Count()), list.Select(mission => mission.MissionKey));
        Assert.All(Missions.AllMissionData, mission =>
        {
            Assert.True(mission.Target_value > 0, mission.Description);
            Assert.True(IsCounted(mission.PPkey_Path), mission.PPkey_Path);
            Assert.True(mission.Destination is "" or "Work" or "Assist" || Scenes.Exists(mission.Destination), mission.Destination);
            Assert.NotNull(Missions.GetMissionContents(mission.Kind));
        });
        Assert.All(Missions.AllMissionData.Where(mission => mission.PPkey_Path == PPKey.json_UserInfo), mission =>
        {
            PPManager.SetJson(PPKey.json_UserInfo, new Json_UserInfo { Lv = mission.Target_value - 1 });
            Assert.True(MissionProgress.IsActive(mission), mission.Description);             // not only after it has long been completed
        });
        Assert.Equal(Missions.SP_MissionList.OrderBy(rung => rung.RequiredPoint), Missions.SP_MissionList);
        IEnumerable<string> ofRungs = Missions.SP_MissionList.SelectMany(rung => (string[])[rung.Reward, rung.Reward_SP]);
        Assert.All(Missions.AllMissionData.Select(mission => mission.Reward).Concat(ofRungs), reward =>
        {
            Present gift = Present.Of(reward);
            Assert.True(gift.Count > 0 && Belongings.IsKnown(gift.ItemID), reward);
        });
    }

    private static bool IsCounted(string path) => path == "int_Mission_GachaComplete" || typeof(PPKey).GetField(path) is not null
        || Enum.TryParse<enumMissionPlace>(path.Replace("int_Mission_", "", StringComparison.Ordinal).Replace("Daily_", "", StringComparison.Ordinal), out _)
        || StageDataManager.SODB_StoryStatus.SODataBase.Exists(stage => path == PPKey.json_StoryNormalStage(stage.StoryNo));

    private static string Day() =>
        $"{PPManager.GetString(PPKey.string_Mission_Daily_State)} {PPManager.GetInt(CountToday)} {PPManager.GetInt(Count)} {PPManager.GetInt(PPKey.int_Mission_Login)}";

    private static void Take(bool areAll) => Missions.Run(areAll || Missions.AchievedList.Count == 0
        ? Missions.IEnumerator_ButtonAllGet(enumMissionType.Daily) : Missions.IEnumerator_Receive(Missions.AchievedList[0]));

    private void Enter(params (string Path, int Target)[] missions)
    {
        if (Game.Backend.AWS_APIManager.GetUserID() == "")
            NewPlayer();
        Give(missions);
        PPManager.SetInt("int_Mission_Daily_Login", 1);
        SceneLoadManager.Instance!.LoadScene(SceneName.Mission);
        Until(() => Scenes.Active == nameof(SceneName.Mission) && Taps.Enabled);
        Wait(1);
    }

    private static void Give(params (string Path, int Target)[] missions)
    {
        Missions.AllMissionData.Clear();
        Missions.AllMissionData.AddRange(missions.Select((mission, i) =>
            new MissionData { MissionKey = i + 1, Type = nameof(enumMissionType.Daily), PPkey_Path = mission.Path, Target_value = mission.Target, Reward = "appitem_coin=300" }));
    }
}
