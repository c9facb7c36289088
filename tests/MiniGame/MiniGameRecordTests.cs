using Game.Engagement;
using Game.Framework;
using Game.MiniGame;

namespace Tests;

/// <summary>What both mini-games save: costumes and rooms by rank, and the queue of jobs.</summary>
public sealed class MiniGameRecordTests : InterfaceTest
{
    private const string Skins = PPKey.string_Minigame_SkinData;
    private static readonly DateTime Ten = new(2026, 12, 31, 22, 0, 0);

    private readonly SM_MiniGame _scene;

    public MiniGameRecordTests()
    {
        PPManager.Sync = null;
        _scene = Canvas.Add<SM_MiniGame>();
        _scene.CSV_RankUpReward["5"] = "3";
        _scene.CSV_RankUpReward["10"] = "4";
    }

    [Theory]
    [InlineData("1010", "skin_02", "1", "1110")]
    [InlineData("1110", "1", "2", "2110")]
    [InlineData("2110", "skin_01", "1", "2110")]         // a digit only increases
    [InlineData("2110", "skin_01", "0", "2110")]
    [InlineData("11", "skin_06", "1", "110001")]
    [InlineData("11", "skin_x", "1", "11")]
    [InlineData("11", "skin_00", "1", "11")]
    [InlineData("11", "skin_03", "12", "11")]
    public void WhatIsOwnedIsMarkedByItsNumber(string before, string skin, string digit, string after)
    {
        PPManager.SetString(Skins, before);
        MiniGameEx.SaveSkinData(skin, digit);
        Assert.Equal(after, PPManager.GetString(Skins));
    }

    [Theory]
    [InlineData(7, "0000", 6, "001000")]
    [InlineData(3, "002100", 6, "000000")]
    [InlineData(10, "10200", 0, "10210")]
    public void TheClosetFollowsTheRank(int rank, string before, int length, string after)
    {
        UserInfoManager.SetUserInfo(new Json_UserInfo { Lv = rank });
        PPManager.SetString(Skins, before);
        Assert.Equal(after, _scene.UpDateClosetSaveData(Skins, length));
        Assert.Equal(after, PPManager.GetString(Skins));
    }

    [Fact]
    public void ARiseOverSeveralRanksBringsAllThatLiesBetween()
    {
        PPManager.SetString(Skins, "1");
        Assert.Equal("", _scene.GetSkinCheck(10, 10, save: true));
        Assert.Equal("skin_04", _scene.GetSkinCheck(4, 10, save: false));
        Assert.Equal("1", PPManager.GetString(Skins));
        Assert.Equal("skin_04", _scene.GetSkinCheck(4, 10, save: true));
        Assert.Equal("1011", PPManager.GetString(Skins));
    }

    /// <summary>The first job was stopped, so the others start earlier, even across the turn of the year. The player is reminded at the new times.</summary>
    [Fact]
    public void TheQueueMovesUp()
    {
        Save(slot: 2, taken: 0, starts: 60, seconds: 1800);
        Save(slot: 0, taken: 1, starts: 90, seconds: 7200, cutMinutes: 30);
        Save(slot: 1, taken: 150, starts: 200, seconds: 600);         // next year, although the text of the date is smaller
        Save(slot: 3, taken: -300, starts: -200, seconds: 60);        // finished, but not paid yet
        Shifts.MoveUp(Ten.AddMinutes(20));
        Assert.Equal("3: -200, 2: 20, 0: 50, 1: 140", string.Join(", ", Shifts.All.Select(job =>
            $"{job.PPKeyIndex}: {(job.PlayingData.Start!.Value - Ten).TotalMinutes}")));
        Assert.Equal(Ten.AddMinutes(150), NotificationsManager.Waiting[4].At);
        PPManager.DELETE_KEY(PPKey.json_TimeJob_Reward(0));
        Assert.Equal((4, -1, 3), (Shifts.Taken, Shifts.FreeSlot, Shifts.All.Count));

        static void Save(int slot, int taken, int starts, int seconds, int cutMinutes = 0)
        {
            var job = new Json_TimeJob_Playing
            {
                DataCreateTime = $"{Ten.AddMinutes(taken):MM/dd/yyyy HH:mm:ss.ffff}", Start = Ten.AddMinutes(starts), SecondsPlayTime = seconds, ShortenedMinutesTime = cutMinutes,
            };
            PPManager.SetJson(PPKey.Json_TimeJob_Playing(slot), job);
            PPManager.SetJson(PPKey.json_TimeJob_Reward(slot), new Json_TimeJob_Reward());
        }
    }
}
