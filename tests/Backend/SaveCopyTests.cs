using System.Text.Json.Nodes;
using Game.App;
using Game.Backend;
using Game.Framework;
using Game.Framework.Util;
using Game.Story;

namespace Tests;

/// <summary>The save of a player who uses several devices, with real servers.</summary>
public sealed class SaveCopyTests : GameOnServers
{
    private const string Key = "int_Sample_Data";

    /// <summary>One popup names everything that was rolled back. The player's settings are kept, even if the server refuses them.</summary>
    [Fact]
    public void ARefusedValueIsTakenBackAndThePlayerIsTold()
    {
        NewPlayer();
        OpenTitle();
        PPManager.SetString(PPKey.json_User_Coin, """{"StockFree":5}""", autoSync: true);
        Wait(1);
        Servers.SetFault("update-user-key-value-data", "fail");
        Calls();
        string music = PPManager.GetString(PPKey.string_Home_BGM);
        PPManager.SetString(PPKey.json_User_Coin, """{"StockFree":6}""", autoSync: true);
        PPManager.SetString(PPKey.string_Home_BGM, "2", autoSync: true);
        PPManager.SetInt(PPKey.int_Setting_FPS, 31, autoSync: true);
        Wait(1);
        Assert.Equal((5, music, 31), (CoinManager.GetCoinSumValue, PPManager.GetString(PPKey.string_Home_BGM), PPManager.GetInt(PPKey.int_Setting_FPS)));
        Assert.Equal(6, Calls().Count(call => call == "update-user-key-value-data"));           // three values, each sent twice
        Assert.Contains(Tree.All<Text>(), text => text.Value.Contains("銅錢、唱盤，都和先前一樣", StringComparison.Ordinal));

        Input.Key("Escape", isDown: true);              // closing it reloads the scene, which then shows the saved values
        Wait(0.6);
        Assert.False(ExtendedBehaviour.GC_PopupController.isHavePopupShowing);
        Assert.Equal(SceneName.Title, SceneLoadManager.Instance!.GetNextSceneName());
    }

    /// <summary>The player has not asked for the value to be sent, so he is not told about the failure. The server may even have received it.</summary>
    [Fact]
    public void WhatIsNotAnsweredStandsAndIsSentLater()
    {
        NewPlayer();
        OpenTitle();
        Servers.SetFault("update-user-key-value-data", "lose");
        PPManager.SetString(PPKey.json_User_Coin, """{"StockFree":6}""", autoSync: true);
        Servers.SetFault("update-multiple", "fail");
        for (int i = 1; i <= 25; i++)
            PPManager.SetInt($"int_Sample_{i}", i);
        Calls();
        Backend.StartUploading();
        Wait(10);
        Assert.Equal(2, Calls().Count(call => call == "update-multiple"));
        Assert.Equal((6, 0), (CoinManager.GetCoinSumValue, PPManager.GetInt(PPKey.int_UploadData_Finish, 9)));
        Assert.True(Taps.Enabled && !ExtendedBehaviour.GC_PopupController.isHavePopupShowing && !AppScene.instance!.isShowLoadingView);
        Servers.SetFault("update-multiple", "ok");
        Until(() => PPManager.GetInt(PPKey.int_UploadData_Finish) == 1, withinSeconds: 180);
        Assert.Equal("25", Play<Row>(Backend.GetUserAllKeyValueData)!.Text("int_Sample_25"));
        PPManager.SetInt("int_Sample_25", 26);          // now the game may be killed, and another device may take over the save
        PPManager.DELETE_KEY("int_Sample_24");
        Wait(125);
        Row copy = Play<Row>(Backend.GetUserAllKeyValueData)!;
        Assert.Equal(("26", false), (copy.Text("int_Sample_25"), copy.ContainsKey("int_Sample_24")));
    }

    /// <summary>This includes the first evening, when there was nothing to upload at the title, and one that began without a connection.</summary>
    [Fact]
    public void WhoeverTakesTheSaveOverFindsItAsItWasLeft()
    {
        string id = NewPlayer();
        PPManager.SetInt(Key, 5);
        PPManager.SetString("json_Job", "{}");
        Wait(125);
        Assert.Equal("5", Play<Row>(Backend.GetUserAllKeyValueData)!.Text(Key));

        string[] reads = ["get-user-all-key-value-data", "get-user-key-value-data"];
        Array.ForEach(reads, call => Servers.SetFault(call, "fail"));
        SwitchOn("first");
        OpenTitle();
        PPManager.SetInt(Key, 6);
        PPManager.DELETE_KEY("json_Job");               // otherwise the job would be paid for again
        Array.ForEach(reads, call => Servers.SetFault(call, "ok"));
        SwitchOn("second");
        PPManager.SetString(PPKey.string_USER_ID, id);
        Row copy = Play<Row>(Backend.GetUserAllKeyValueData)!;
        Assert.Equal(("6", false), (copy.Text(Key), copy.ContainsKey("json_Job")));
    }

    /// <summary>The back end may even have accepted it, and only the answer was lost.</summary>
    [Theory]
    [InlineData("fail")]
    [InlineData("lose")]
    public void WhatAStageHasBroughtStaysAndIsSentByTheNextUpload(string how)
    {
        NewPlayer();
        OpenTitle();
        Servers.SetFault("update-multiple", how);
        StageDataManager.Instance!.SetFlag_StageClear("1_1", "1_2", lineAnimation: false, debug: false, sync: true);
        Wait(1);
        Assert.Equal(enumStageStatus.Clear, StageDataManager.Instance.GetStatusOfStage("1_1"));
        Assert.False(ExtendedBehaviour.GC_PopupController.isHavePopupShowing);
        Servers.SetFault("update-multiple", "ok");
        Upload();
        string key = PPKey.json_StoryNormalStage("1_1");
        Assert.Equal(PPManager.GetString(key), Play<Row>(Backend.GetUserAllKeyValueData)!.Text(key));
    }

    /// <summary>A popup would interrupt the player for nothing.</summary>
    [Theory]
    [InlineData("update-last-login")]
    [InlineData("create-ticket-get-history")]
    [InlineData("create-bulk-gacha-history")]
    [InlineData("update-multiple")]
    public void ACallWhoseFailureChangesNothingForThePlayerIsQuiet(string call)
    {
        NewPlayer();
        OpenTitle();
        Servers.SetFault(call, "fail");
        Backend.IEnumerator_UpdateLastLogin(_ => { });
        Backend.CreateTicketGetHistory(1, TicketKind.FreeTicket, null);
        Background.Run(Backend.IEnumerator_UpdataGachaData(["card_07_30", "card_07_29"], null));
        Backend.UpdateMultiple(null, PPKey.string_Gallery_Still);
        Wait(1);
        Assert.Contains(call, Calls());
        Assert.False(ExtendedBehaviour.GC_PopupController.isHavePopupShowing);
    }

    [Fact]
    public void OnlyWhatDiffersIsUploadedAndWhatIsGoneIsDeletedThere()
    {
        NewPlayer();
        PPManager.SetInt("int_Gone", 1, autoSync: true);
        Upload();
        Calls();
        PPManager.DELETE_KEY("int_Gone");
        for (int i = 1; i <= 24; i++)                   // and the mark that the first upload sets
            PPManager.SetString($"string_Sample_{i}", $"第{i}站");
        Upload();
        int[] batches = [.. Requests().Where(request => request.Call == "update-multiple").Select(request => JsonNode.Parse(request.Body)!["attributeKeyArray"]!.AsArray().Count)];
        Assert.Equal([11, 11, 3], batches);
        PPManager.SetInt(Key, 8, autoSync: true);
        Wait(0.5);
        Assert.Empty(Calls());                          // until the next upload, values stay on this device
        Row copy = Play<Row>(Backend.GetUserAllKeyValueData)!;
        Assert.Equal(("第24站", "", false), (copy.Text("string_Sample_24"), copy.Text(Key), copy.ContainsKey("int_Gone")));
    }

    /// <summary>The player does not have to wait at the title until everything has been sent.</summary>
    [Fact]
    public void WhatIsNewWhileTheSaveIsSentIsThereToo()
    {
        NewPlayer();
        for (int i = 1; i <= 24; i++)
            PPManager.SetInt($"int_Sample_{i}", i);
        Routine upload = Backend.StartUploading();
        Wait(0.3);
        PPManager.SetInt(Key, 5, autoSync: true);
        Until(() => upload.IsOver);
        Assert.Equal("5", Play<Row>(Backend.GetUserAllKeyValueData)!.Text(Key));
    }

    [Fact]
    public void WhatIsDeletedTogetherWithItsPayIsGoneThereToo()
    {
        NewPlayer();
        PPManager.SetString("json_Job", "{}", autoSync: true);
        Wait(0.5);
        PPManager.Together(() =>
        {
            PPManager.SetInt(Key, 100, autoSync: true);
            PPManager.DELETE_KEY("json_Job", autoSync: true);
        });
        Wait(0.5);
        Row copy = Play<Row>(Backend.GetUserAllKeyValueData)!;
        Assert.Equal((100, false), (copy.Number(Key), copy.ContainsKey("json_Job")));
    }

    /// <summary>The second device fetches the save and increases its version. After that, the first one can neither play nor overwrite it.</summary>
    [Fact]
    public void ASaveBelongsToTheDeviceThatTookItLast()
    {
        string id = NewPlayer();
        PPManager.SetString("string_Sample_Data", "冬至");
        PPManager.SetFloat("float_Sample_Data", 0.3f);
        Upload();

        SwitchOn("second");
        PPManager.SetString(PPKey.string_USER_ID, id);
        PPManager.SetInt(PPKey.int_UploadData_Finish, 1);
        Assert.True(Answer(result => Backend.DownloadDBData(result, updateData: true, skipData: false)));
        Assert.Equal(("冬至", 0.3f), (PPManager.GetString("string_Sample_Data"), PPManager.GetFloat("float_Sample_Data")));
        PPManager.SetInt(PPKey.int_DataLinkage_Ver, 1, autoSync: true);
        PPManager.SetString("string_Sample_Data", "春分", autoSync: true);
        Wait(1);
        Backend.CheckDataLinkageVersion();
        Wait(1);
        Assert.True(Backend is { _PlayEnableCheck: true, _PlayEnable: true });

        Servers.SetFault("get-user-key-value-data", "fail");
        SwitchOn("first");
        Wait(1);
        Assert.True(Backend is { _PlayEnableCheck: true, _PlayEnable: true });          // it does not know yet
        Servers.SetFault("get-user-all-key-value-data", "fail");
        Upload(isExpected: false);
        Servers.SetFault("get-user-all-key-value-data", "ok");
        Upload(isExpected: false);
        Assert.False(Backend._PlayEnable);
        Assert.Equal("春分", Play<Row>(Backend.GetUserAllKeyValueData)!.Text("string_Sample_Data"));
        Backend.CheckDataLinkageVersion();
        Wait(1);
        Assert.False(Backend._PlayEnable);              // a check without an answer does not lift the block
        Servers.SetFault("get-user-key-value-data", "ok");
        SwitchOn("first");
        Wait(1);
        Assert.False(Backend._PlayEnable);
        SwitchOn("second");                             // closing the first device must not leave anything behind either
        Assert.Equal("春分", Play<Row>(Backend.GetUserAllKeyValueData)!.Text("string_Sample_Data"));
    }

    [Fact]
    public void AnotherPlayerBeginsWithoutTheAttributesOfTheLast()
    {
        NewPlayer();
        PPManager.SetInt(Key, 5, autoSync: true);
        Wait(0.5);
        Assert.Equal(5, Backend.AllUserData.Number(Key));
        PPManager.SetString(PPKey.string_USER_ID, "somebody");
        Servers.SetFault("get-user-all-key-value-data", "fail");
        Upload();
        Assert.Contains(Requests(), request => request.Call == "update-multiple" && request.Body.Contains(Key));
    }

    /// <summary>The report is meant to be passed on, and the token gives access to the player's account.</summary>
    [Fact]
    public void TheReportOfDifferencesKeepsTheTokenToItself()
    {
        NewPlayer();
        Upload();
        PPManager.SetString(PPKey.string_RefreshToken, "t0ken");
        PPManager.SetInt(PPKey.int_Setting_FPS, 31);
        Backend.isWriteKeyValue = true;
        Assert.True(Play(result => Backend.IEnumerator_UpdateMultiple(result, PPKey.string_RefreshToken, PPKey.int_Setting_FPS)));
        PPManager.SetString(PPKey.string_RefreshToken, "0ther");
        PPManager.SetInt(PPKey.int_Setting_FPS, 60);
        Assert.True(Answer(result => Backend.CheckDBData(result, updateData: false, showPopup: true, skipData: false)));
        string report = Device.Current.Clipboard;
        Assert.Contains("int_Setting_FPS , \n GetInt  ::: 60\n DB  ::: 31\n\n ", report, StringComparison.Ordinal);
        Assert.Contains(PPKey.string_RefreshToken, report, StringComparison.Ordinal);
        Assert.DoesNotContain("t0ken", report, StringComparison.Ordinal);
        Assert.DoesNotContain("0ther", report, StringComparison.Ordinal);
    }

    /// <summary>The title sends the whole save. What changes after that is sent with the next upload, unless it is sent explicitly.</summary>
    private void OpenTitle()
    {
        Scenes.Open("Title");
        Until(() => Scenes.Active == "Title" && !Backend.isWriteKeyValue && Taps.Enabled);
        Backend.isWriteKeyValue = true;
    }

    private void Upload(bool isExpected = true) => Assert.Equal(isExpected, Play(Backend.IEnumerator_UploadPrefsData));
}
