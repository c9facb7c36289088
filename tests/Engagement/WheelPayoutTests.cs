using Game.Backend;
using Game.Engagement;
using Game.Framework;

namespace Tests;

public sealed class WheelPayoutTests : GameOnServers
{
    private const int Coins = 300;

    /// <summary>Whether or not the message reaches the back end, and even if the game ends at that moment.</summary>
    [Theory]
    [InlineData("ok", 3)]
    [InlineData("fail", 3)]
    [InlineData("lose", 3)]
    [InlineData("hang", 3)]
    [InlineData("late 5", 0)]
    public void APrizeIsPaidOnce(string how, double secondsToTheEnd)
    {
        PayWhileTheBackEnd(how, secondsToTheEnd);
        Assert.Equal((Coins, false), (CoinManager.GetCoinSumValue, RouletteRecord.IsFree));
    }

    [Fact]
    public void WhatTheBackEndHasNotHeardItLearnsLater()
    {
        PayWhileTheBackEnd("fail", 3);
        Servers.SetFault("update-multiple", "ok");
        Assert.True(Play(Backend.IEnumerator_UploadPrefsData));
        Play<Row>(Backend.GetUserAllKeyValueData);
        Assert.Equal(("2", PPManager.GetString(PPKey.json_User_Coin)), (Backend.AllUserData.Text(PPKey.int_Home_RouletteState), Backend.AllUserData.Text(PPKey.json_User_Coin)));
    }

    private void PayWhileTheBackEnd(string how, double secondsToTheEnd)
    {
        NewPlayer();
        Servers.SetFault("update-multiple", how);
        RouletteRecord.Pay(AppItemKey.appitem_coin, Coins);
        Wait(secondsToTheEnd);
        SwitchOn("first");
    }
}
