using System.Collections;
using Game.App;
using Game.Backend;
using Game.Framework;

namespace Tests;

/// <summary>The back end belongs to somebody else, so the names, order and types of the values in requests must not change.</summary>
public sealed class WireTests : GameOnServers
{
    [Fact]
    public void RequestsKeepTheirForm()
    {
        PPManager.SetString(PPKey.string_USER_ID, "aB3dE6gH");
        PPManager.SetFloat(PPKey.float_Option_fSE_Value, 0.4f);
        PPManager.SetString(PPKey.json_User_Coin, """{"StockFree":5}""");
        Check(Backend.CreateTicketUseHistory(1, TicketKind.FreeTicket, null),
            "create-ticket-use-history", """{"userId":"aB3dE6gH","iUseNum":1,"iTicketKind":2,"dev":0}""");
        Check(Backend.IEnumerator_UpdataGachaData(["card_07_30"], null),
            "create-gacha-history", """{"userId":"aB3dE6gH","cardId":7,"pieceNo":29,"gachaGetData":"","dev":0}""");
        Check(Backend.IEnumerator_GetPresentList(receiveFlg: true, "ASC", 20, "3, 5"),
            "present-history", """{"ID":0,"ID_String":"3, 5","userId":"aB3dE6gH","iPresentType":0,"iStoneNum":0,"iStoneNumFree":0,"iPresentNum":0,"iPresentReason":0,"iPresentDayCount":0,"iReceiveFlg":1,"ItemID":"","iFromAdmin":0,"dev":0,"order_by" : "ASC","limit" : "20"}""");
        Check(Backend.IEnumerator_UpdatePresentDeletedAt("""7,9","x":"1""", _ => { }),
            "update-presentbox-deletedat", """{"ids" : "7,9\",\"x\":\"1","userId" : "aB3dE6gH","dev" : "0"}""");
        Check(Backend.IEnumerator_UpdateUserKeyValueData(PPKey.float_Option_fSE_Value, null),
            "update-user-key-value-data", """{"string_User_ID":"aB3dE6gH","string_CloudSaveId":"","attributeKey":"float_Option_fSE_Value","attributeKeyArray":[],"attributeValueArray":[],"stringAttributeValue":"","intAttributeValue":0,"floatAttributeValue":0.4,"dev":0}""");
        Check(Backend.IEnumerator_UpdateUserItemData(AppItemMnager.GetItemData(AppItemKey.appitem_coin)!, null),
            "update-user-item-data", """{"userId":"aB3dE6gH","updateSet":"[{\"column\":\"item_3\",\"value\":\"{\\\"StockFree\\\":5}\"}]","dev":0}""");
        Check(Backend.IEnumerator_CreateUserCampaignBonus(12, "1", "06/21/2026", _ => { }),
            "create-user-campaign-state", """{"userId":"aB3dE6gH","updateSet":"","insertValues":"[\"1\",\"06/21/2026\"]","insertClomuns":"[\"campaign12_count\",\"campaign12_dateReceived\"]","dev":0}""");
        Check(Backend.IEnumerator_UpdateRouletteState(_ => { }),                // the columns are not set yet
            "update-user-roulette-state", """{"userId":"aB3dE6gH","updateSet":"[]","rouletteState":"","rouletteFixNo":"","jsonRouletteState":"","fixRoulette":"","timeRecentFuturerRoulette":"","dev":0}""");
        Check(Backend.IEnumerator_GetNewsCaption(2),
            "get-news-caption", """{"NewsId":2,"dev":0,"dummy":0}""");
        Check(Backend._UpdateUserData(_ => { }, ColumnChange.Set("app_language", "tc")),
            "update-user", """{"id":"aB3dE6gH","cloudSaveId":"","refreshToken":"","notificationsData":"","rulesOnUse":0,"officialWorksConfirm":0,"timeRecentFuturerRoulette":"","shopConfirm":0,"userCreateTime":"","platform":0,"readNews":0,"dataLinkageVer":0,"dev":0,"updateSet":"[{\"column\":\"app_language\",\"value\":\"tc\"}]","deletedAt":"","exists":true}""");
    }

    /// <summary>These calls block the frame until there is an answer, and register the player if necessary.</summary>
    [Fact]
    public void StonesAreWrittenWithinTheFrame()
    {
        Assert.True(Backend.CreateUseHistory(3, 1, "TW"));
        string id = AWS_APIManager.GetUserID();
        Assert.True(Backend.UpdateUserDataStoneDesignation(5, 6));
        Assert.Equal(("5", "6"), (Backend.GetUserData<string>("purchase_stone"), Backend.GetUserData<string>("free_stone")));
        Servers.SetFault("free-stone-history-bulk", "fail");
        Assert.True(Backend.CreateFreeStoneHistoryBulk([10, 20], 1, [1, 2]));
        Servers.SetFault("free-use-history", "fail");
        Assert.False(Backend.CreateFreeUseHistory(1, 2));
        (string Call, string Body)[] requests = Requests();
        Assert.Equal(["create-user", "use-history"], requests.Select(request => request.Call).Where(call => call is "create-user" or "use-history"));
        Assert.Contains(("use-history", $$"""{"userId":"{{id}}","iUseNum":3,"iUseReason":1,"country":"TW","dev":0}"""), requests);
        Assert.Contains(("update-user-stone", $$"""{"id":"{{id}}","iPurchaseStone":5,"iFreeStone":6,"dev":0}"""), requests);
        Assert.Contains(("free-stone-history-bulk", $$"""{"userId":"{{id}}","ItemNum":"10,20","iPlatform":1,"GiveReason":"1,2","dev":0}"""), requests);
    }

    /// <summary>Each API accepts only its own key.</summary>
    [Fact]
    public void EachApiGetsItsKey()
    {
        foreach (string api in (string[])[ServerAddresses.Current.TableApi, ServerAddresses.Current.KeyValueApi])
        {
            Play(_ => Backend.SendPostRequest(api == ServerAddresses.Current.TableApi ? "connect-test" : "delete-multiple", "{}", api));
            Assert.True(Backend.isSuccess, Backend.jsonText);
        }
        Play(_ => Backend.SendPostRequestForDevelop("connect-test", "{}"));
        Assert.True(Backend.isSuccess, Backend.jsonText);
    }

    /// <summary>Each failed request is reported once, but failed reports are not reported themselves.</summary>
    [Theory]
    [InlineData("ok", new[] { "create-rank-history", "create-cloud-error" })]
    [InlineData("fail", new[] { "create-rank-history", "create-cloud-error" })]
    public void AFailureIsReportedOnce(string howReports, string[] calls)
    {
        Servers.SetFault("create-rank-history", "fail");
        Servers.SetFault("create-cloud-error", howReports);
        Assert.False(Play(result => Backend.IEnumerator_CreateRankHistory(5, result)));
        Wait(1);
        Assert.Equal(calls, Calls());
    }

    /// <summary>Without a text, the player would not know what has happened.</summary>
    [Fact]
    public void AnErrorWithoutATextLeadsBackToTheTitle()
    {
        Scenes.Open("Title");
        Wait(1);
        Assert.NotEqual("", Backend.GetErrMsg("UserIDErr"));
        Assert.False(ExtendedBehaviour.GC_PopupController.isHavePopupShowing);
        Assert.Equal("", Backend.GetErrMsg("NoSuchErr"));
        Assert.True(ExtendedBehaviour.GC_PopupController.isHavePopupShowing);
        Assert.Contains("NoSuchErr", Assert.Single(World.Current.Log.Errors).Text, StringComparison.Ordinal);
        World.Current.Log.Clear();
    }

    [Fact]
    public void WithWritingSwitchedOffNothingIsSent()
    {
        Backend.bWriteFlg = false;
        Assert.True(Play(result => Backend.IEnumerator_CreateRankHistory(5, result)));
        Assert.True(Play(result => Backend.IEnumerator_UpdatePresentRecieve(5, result)));
        Assert.Empty(Calls());
    }

    private void Check(IEnumerator operation, string call, string body)
    {
        Calls();
        Play(_ => operation);
        Assert.Contains((call, body), Requests());
    }
}
