using System.Text.Json.Nodes;
using Game.Backend;
using Game.Framework;

namespace Tests;

public sealed class PlayerTests : GameOnServers
{
    [Fact]
    public void ANewPlayerIsPutOnTheListOnce()
    {
        PPManager.SetInt(PPKey.int_AppFlg_RulesOnUse, 1);
        Assert.True(Play(Backend.IEnumerator_CreateUserDataRecord));
        string id = AWS_APIManager.GetUserID();
        Assert.Matches("^[0-9A-Za-z]{8}$", id);
        Assert.NotNull(PPManager.GetDataTime(PPKey.string_UserCreate_Time));
        Assert.Equal(["checkuserid", "create-user", "update-multiple"], Calls());
        Assert.True(Play(Backend.IEnumerator_CreateUserDataRecord));
        Assert.Empty(Calls());
        Assert.Equal(id, Play<UserData>(Backend.GetUserAllData)!.id);
        Row attributes = Play<Row>(Backend.GetUserAllKeyValueData)!;
        Assert.Equal(("1", "Android"), (attributes.Text(PPKey.int_AppFlg_RulesOnUse), attributes.Text(PPKey.string_Platform)));
    }

    /// <summary>The title gives up after half a minute, and the player can tap again. The first answer still arrives.</summary>
    [Theory]
    [InlineData("checkuserid")]
    [InlineData("create-user")]
    public void WhoeverAsksAgainGetsTheSamePlayer(string call)
    {
        Servers.SetFault(call, "late 40");
        Background.Run(Backend.IEnumerator_CreateUserDataRecord(_ => { }));
        Wait(30);
        Servers.SetFault(call, "ok");
        Assert.True(Play(Backend.IEnumerator_CreateUserDataRecord));
        string id = AWS_APIManager.GetUserID();
        Wait(20);
        Assert.Equal(id, AWS_APIManager.GetUserID());
        Assert.Equal([id], PlayersMade());
    }

    [Theory]
    [InlineData("checkuserid")]
    [InlineData("create-user")]
    public void WithoutTheBackEndThereIsNoPlayer(string call)
    {
        Servers.SetFault(call, "fail");
        Assert.False(Play(Backend.IEnumerator_CreateUserDataRecord));
        Assert.Equal("", AWS_APIManager.GetUserID());
    }

    /// <summary>The back end has created the player, but the answer was lost. The game may also have been closed in between.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ALostAnswerLeavesNoSecondPlayer(bool isClosed)
    {
        Servers.SetFault("create-user", "lose");
        Assert.False(Play(Backend.IEnumerator_CreateUserDataRecord));
        Servers.SetFault("create-user", "ok");
        if (isClosed)
            SwitchOn("first");
        Assert.True(Play(Backend.IEnumerator_CreateUserDataRecord));
        Assert.Equal([AWS_APIManager.GetUserID()], PlayersMade());
    }

    /// <summary>A third taken id in a row can only be an error, so the game gives up. After that, a single one is enough.</summary>
    [Fact]
    public void ATakenIdIsDrawnAnewTwice()
    {
        Servers.SetFault("checkuserid", """says {"result":true}""");
        Assert.False(Play(Backend.IEnumerator_CreateUserDataRecord));
        Assert.Equal(["checkuserid", "checkuserid", "checkuserid"], Calls());
        Assert.False(Play(Backend.IEnumerator_CreateUserDataRecord));
        Assert.Equal(["checkuserid"], Calls());
        Servers.SetFault("checkuserid", "ok");
        Assert.True(Play(Backend.IEnumerator_CreateUserDataRecord));
    }

    /// <summary>
    /// Some writes happen before the title has registered a player. They register one within their frame, even if the trusted time is not known yet.
    /// </summary>
    [Fact]
    public void AWriteMakesThePlayerThatItNeeds()
    {
        Servers.SetFault("time", "hang");
        Servers.SetFault("update-user-key-value-data", "fail");
        Assert.True(Play(result => Backend.IEnumerator_CreateCoinUseHistory(300, CoinUsage.Gacha, result)));
        string id = AWS_APIManager.GetUserID();
        Wait(1);
        Assert.Equal(id, AWS_APIManager.GetUserID());               // the id is kept, even if the values that belong to it are not sent
        Assert.Equal(id, Play<UserData>(Backend.GetUserAllData)!.id);
    }

    [Fact]
    public void APlayersRowChangesByItsColumns()
    {
        NewPlayer();
        Assert.True(Play(result => Backend._UpdateUserData(result, ColumnChange.Set("app_language", "tc'); DROP"))));
        Assert.Equal("tc'); DROP", Backend.GetUserData<string>("app_language"));
        Assert.True(Play(Backend._UpdateUserDataDeleted));
        Assert.NotEqual("", Play<UserData>(Backend.GetUserAllData)!.deletedAt);
        Assert.Throws<ArgumentException>(() => ColumnChange.Set("id = '' --", "x"));
        Assert.Equal("""[{"column":"item_3","add":-5}]""", ColumnChange.Write(ColumnChange.Add("item_3", -5)));
    }

    /// <summary>
    /// A server that never answers must not stop the game: a routine continues after a minute, a call that blocks the frame after ten seconds.
    /// </summary>
    [Fact]
    public void AServerThatHangsIsGivenUp()
    {
        NewPlayer();
        Servers.SetFault("get-user-data", "hang");
        Servers.SetFault("update-user", "hang");
        double asked = Clock.RealTime;
        Assert.Equal(0, Backend.GetUserData<int>("data_linkage_ver"));
        Assert.InRange(Clock.RealTime - asked, 0, 11);
        asked = Clock.RealTime;
        Assert.False(Play(result => Backend._UpdateUserData(result), withinSeconds: 70));
        Assert.InRange(Clock.RealTime - asked, 59, 61);
    }

    private string[] PlayersMade() =>
        [.. Requests().Where(request => request.Call == "create-user").Select(request => JsonNode.Parse(request.Body)!["id"]!.ToString()).Distinct()];
}
