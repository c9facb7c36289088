using Game.Backend;
using Game.Framework;

namespace Tests;

public sealed class PlayerTests : GameOnServers
{
    [Fact]
    public void ANewPlayerIsPutOnTheListOnce()
    {
        PPManager.SetInt(PPKey.int_AppFlg_RulesOnUse, 1);
        string id = NewPlayer();
        Assert.Matches("^[0-9A-Za-z]{8}$", id);
        Assert.NotNull(PPManager.GetDataTime(PPKey.string_UserCreate_Time));
        Assert.Equal(["checkuserid", "create-user", "update-multiple"], Asked.Select(asked => asked.Call));
        Assert.True(Play(Backend.IEnumerator_CreateUserDataRecord));
        Assert.Empty(Asked);
        Assert.Equal(id, Play<UserData>(Backend.GetUserAllData)!.id);
        Row attributes = Play<Row>(Backend.GetUserAllKeyValueData)!;
        Assert.Equal(("1", "Android"), (attributes.Text(PPKey.int_AppFlg_RulesOnUse), attributes.Text(PPKey.string_Platform)));
    }
}
