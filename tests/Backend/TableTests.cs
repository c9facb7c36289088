using System.Numerics;
using System.Text;
using System.Text.Json;
using Game.Backend;
using Game.Framework;
using SkiaSharp;

namespace Tests;

public sealed class TableTests : GameOnServers
{
    private const string Stage = """{"Release":5,"FreeStage":false,"FromStages":[{"FromStageNo":"1_1","LineColor":true}],"NextStages":[]}""";

    [Fact]
    public void PresentsAreCountedListedAndReceived()
    {
        NewPlayer();
        for (int count = 1; count <= 3; count++)
            Assert.True(Play(result => Backend.IEnumerator_CreatePresent(new ClassPresentBox { iPresentNum = count * 10, ItemID = "appitem_coin" }, result)));
        Assert.Equal(3, Play<int>(result => Backend.IEnumerator_GetPresentCnt(result, receiveFlg: false)));
        Assert.Equal(["30", "20", "10"], Backend.GetPresentData().Select(present => present.Text("present_num")));
        string newest = Backend.dicGiftData[0].Text("id");
        Assert.True(Play(result => Backend.IEnumerator_UpdatePresentRecieveMulti(newest, result)));
        Play(_ => Backend.IEnumerator_GetPresentList(receiveFlg: true, "DESC", 500, newest));
        Assert.Equal("30", Assert.Single(Backend.dicGetGiftData).Text("present_num"));
        Assert.Empty(Backend.dicHistoryData);

        Assert.False(Play(result => Backend.IEnumerator_UpdatePresentRecieveMulti(newest, result)));           // a present can only be received once
        Servers.SetFault("get-present", "fail");
        Backend.is_ready_present = false;
        Assert.Equal(3, Backend.GetPresentData().Count);            // the last list is kept
        Assert.False(Backend.is_ready_present);
    }

    /// <summary>The rows that one device has written become the save of the next one.</summary>
    [Fact]
    public void TheTablesBecomeASave()
    {
        string id = NewPlayer();
        PPManager.SetString(PPKey.json_User_Coin, """{"StockFree":70,"StockPurchase":0}""");
        PPManager.SetString(PPKey.json_StoryNormalStage("2_1"), Stage);
        PPManager.SetString(PPKey.json_StoryNormalStage("shuttle_1"), Stage);
        Assert.True(Play(result => Backend.IEnumerator_CreateUserItemData(result, checkExist: true)));
        Assert.True(Play(result => Backend.IEnumerator_UpdateUserItemData(AppItemMnager.GetItemData(AppItemKey.appitem_coin)!, result)));
        Assert.True(Play(result => Backend.SendChapterData(2, 1, result)));
        Assert.True(Play(result => Backend.SendChapterData(2, 1, result)));
        Assert.True(Play(result => Backend.SendChapterData(999, 1, result)));
        Assert.Equal(["get-chapter-data", "create-chapter-data", "update-chapter-data", "get-chapter-data", "create-chapter-data"],
            Calls().Where(call => call.EndsWith("chapter-data", StringComparison.Ordinal)));

        SwitchOn("second");
        PPManager.SetString(PPKey.string_USER_ID, id);
        Servers.SetFault("get-user-data", "fail");
        Assert.False(Play(Backend.IEnumerator_WriteAllToPrefs));
        Assert.Equal(0, PPManager.GetInt(PPKey.int_DataLinkage_Ver));           // an unknown version is not increased
        Servers.SetFault("get-user-data", "ok");
        Assert.True(Play(Backend.IEnumerator_WriteAllToPrefs));
        Assert.Equal(70, CoinManager.GetCoinSumValue);
        Assert.Equal(Stage, PPManager.GetString(PPKey.json_StoryNormalStage("2_1")));
        Assert.Equal(Stage, PPManager.GetString(PPKey.json_StoryNormalStage("shuttle_1")));
        Assert.Equal((1, 1), (PPManager.GetInt(PPKey.int_DataLinkage_Ver), Play<UserData>(Backend.GetUserAllData)!.dataLinkageVer));
    }

    /// <summary>Writing the save to the tables sends nothing any more, but still takes several seconds.</summary>
    [Theory]
    [InlineData(0, 8, 10)]
    [InlineData(1, 0, 0.1)]                             // a takeover was interrupted
    public void WritingTheSaveToTheTablesSendsNothing(int suspended, double least, double most)
    {
        NewPlayer();
        PPManager.SetInt(PPKey.int_DataLinkage_Suspended, suspended);
        double started = Clock.RealTime;
        Assert.True(Play(Backend.IEnumerator_WriteAllToDatabase));
        Assert.InRange(Clock.RealTime - started, least, most);
        Assert.Empty(Calls());
    }

    [Fact]
    public void RowsTakeWhatIsSavedHereAndGiveItBack()
    {
        NewPlayer();
        PPManager.SetString(PPKey.string_Gallery_Still, "0120");
        PPManager.SetInt(PPKey.int_Home_RouletteState, 3);
        PPManager.SetInt(PPKey.Mission_State("Daily", 2), 1);
        Backend.SetHomeSettingColumn();
        Assert.Equal("", Play<UserGalleryData>(Backend.IEnumerator_GetUserGalleryData)!.still);
        Assert.Equal("0", Play<UserMissionDailyState>(Backend.IEnumerator_GetUserMissionDailyState)!.mission2_state);
        Assert.True(Play(Backend.IEnumerator_UpdateUserGalleryData));
        Assert.True(Play(Backend.IEnumerator_UpdateGalleryData));
        Assert.True(Play(Backend.IEnumerator_UpdateRouletteState));
        Assert.True(Play(result => Backend.IEnumerator_CreateUserMissionDailyState(result, checkExist: true)));
        Assert.Equal("0120", Play<UserGalleryData>(Backend.IEnumerator_GetUserGalleryData)!.still);
        Assert.Equal("3", Play<UserRouletteState>(Backend.IEnumerator_GetUserRouletteState)!.rouletteState);
        Assert.Equal("1", Play<UserMissionDailyState>(Backend.IEnumerator_GetUserMissionDailyState)!.mission2_state);

        string settings = JsonSerializer.Serialize(new { userId = AWS_APIManager.GetUserID(), bgmValue = 0.5f, vibration = 1, notification = "x" });
        Play(_ => Backend.SendPostRequest("create-user-option-setting", settings, ServerAddresses.Current.TableApi));
        OptionSetting options = Play<OptionSetting>(Backend.IEnumerator_GetOptionSetting)!;
        Assert.Equal((0.5f, 1, "x"), (options.bgmValue, options.vibration, options.notification));
    }

    [Fact]
    public void ACampaignIsAskedForUntilItIsThere()
    {
        NewPlayer();
        Assert.False(Play<bool>(Backend.IsExistUserCampaignBonus));
        Assert.True(Play(result => Backend.IEnumerator_CreateUserCampaignBonus(12, "1", "06/21/2026", result)));
        Assert.True(Play(result => Backend.IEnumerator_UpdateCampaignBonus(12, "2", "06/22/2026", result)));
        Assert.True(Play<bool>(Backend.IsExistUserCampaignBonus));
        Row campaigns = Play<Row>(Backend.IEnumerator_GetUserCampaignBonus)!;
        Assert.Equal(("2", "06/22/2026"), (campaigns.Text("campaign12_count"), campaigns.Text("campaign12_dateReceived")));
        Calls();
        Assert.True(Play<bool>(Backend.IsExistUserCampaignBonus));
        Assert.Empty(Calls());
    }

    [Fact]
    public void ChangesThatTheBackEndAsksForAreAppliedByTheirKind()
    {
        string id = NewPlayer();
        PPManager.SetString("string_FocusStoryNo", "1_2");
        (string Key, object Value)[] changes =
        [
            ("int_Setting_FPS", 30), ("string_Sample_hint", "12"), ("float_Sample_Data", "0.5"), ("int_Sample_Data", "no number"),
            ("time_Sample", "x"), ("DELETE", "string_FocusStoryNo"),
        ];
        foreach ((string key, object value) in changes)
            Play(_ => Backend.SendPostRequest("create-prefs-sync", JsonSerializer.Serialize(new { userId = id, prefsKey = key, prefsValue = value }), ServerAddresses.Current.TableApi));
        List<Row> waiting = Play<List<Row>>(Backend.IEnumerator_GetPrefsSync)!;
        Assert.Equal(changes.Length, waiting.Count);
        Assert.True(Play(result => Backend.IEnumerator_UpdatePrefsSync([.. waiting.Select(change => change.Number("id"))], result)));
        Backend.ApplyPrefsSync(waiting);
        Assert.Equal(30, PPManager.BackupValue("int_Setting_FPS")?.Int);
        Wait(1);
        Assert.Equal((30, "12", 0.5f), (PPManager.GetInt("int_Setting_FPS"), PPManager.GetString("string_Sample_hint"), PPManager.GetFloat("float_Sample_Data")));
        Assert.DoesNotContain(PPManager.Keys, key => key is "int_Sample_Data" or "time_Sample" or "string_FocusStoryNo");
        Assert.Empty(Play<List<Row>>(Backend.IEnumerator_GetPrefsSync)!);
    }

    /// <summary>The backup is restored after all other changes, wherever the command is in the list.</summary>
    [Fact]
    public void TheBackupComesBackAfterAllOtherChanges()
    {
        NewPlayer();
        PPManager.SetInt("int_Sample_Data", 5);
        PPManager.SetInt(PPKey.int_Mission_Login, 12);
        Assert.True(PPManager.Es3CreateBackup(isOverwrite: true));
        Backend.ApplyPrefsSync([Change("DataRecovery", ""), Change("int_Sample_Data", "6"), Change("int_Sample_New", "7")]);
        Assert.Equal((5, 7), (PPManager.GetInt("int_Sample_Data"), PPManager.GetInt("int_Sample_New")));
        Assert.Equal(("Recovery", 12), (PPManager.GetString(PPKey.string_BackupDate), PPManager.GetInt(PPKey.int_LogintCount)));
        Wait(1);
        Assert.Equal("Recovery", Play<Row>(Backend.GetUserAllKeyValueData)!.Text(PPKey.string_BackupDate));

        static Row Change(string key, string value) => new() { ["prefs_key"] = key, ["prefs_value"] = value };
    }

    [Theory]
    [InlineData("c0de", "ok", true, true)]
    [InlineData("", "ok", false, false)]                // the provider refuses
    [InlineData("c0de", "hang", false, false)]
    public void ASignInIsExchangedForTokens(string code, string howProvider, bool isDone, bool hasToken)
    {
        NewPlayer();
        Servers.SetFault("token", howProvider);
        bool? answer = null;
        AppleToken? token = null;
        Play(_ => Backend.GetAppleToken("", Encoding.UTF8.GetBytes(code), (success, tokens) => (answer, token) = (success, tokens)), withinSeconds: 70);
        Assert.Equal(isDone, answer);
        Assert.Equal(hasToken, PPManager.GetString(PPKey.string_RefreshToken) != "");
        Assert.Equal(PPManager.GetString(PPKey.string_RefreshToken), token!.refresh_token);
    }

    [Fact]
    public void NewsIsReadOnceAndAgainAfterItsCacheWasCleared()
    {
        Servers.SetFault("get-news", "fail");
        Assert.Empty(Backend.GetNewsData());
        Wait(0.1);                                      // the failure is reported
        Servers.SetFault("get-news", "ok");
        List<Row> news = Backend.GetNewsData();
        Assert.NotEmpty(news);
        Assert.NotEqual("", news[0].Text("title"));
        Calls();
        Assert.Same(news, Backend.GetNewsData());
        Assert.Empty(Calls());
        Backend.ClearNewsCash();
        Wait(1);
        Assert.Equal(["get-news"], Calls());
    }

    [Fact]
    public void APieceOfNewsNeverGetsTheCaptionsOfAnother()
    {
        Play(_ => Backend.IEnumerator_GetNewsCaption(2));
        Assert.NotEmpty(Backend.KnownNewsCaption(2));
        Servers.SetFault("get-news-caption", "fail");
        Play(_ => Backend.IEnumerator_GetNewsCaption(3));
        Assert.Empty(Backend.KnownNewsCaption(3));
    }

    /// <summary>Banners without a picture are not shown.</summary>
    [Fact]
    public void PicturesComeFromTheHostOnce()
    {
        using var drawn = new SKBitmap(30, 20);
        using (FileStream file = File.Create(Path.Combine(Folder, "banner.png")))
            drawn.Encode(file, SKEncodedImageFormat.Png, 100);
        Image banner = new Node("Banner").AddToScene().Add<Image>();
        Play(_ => Backend.GetTexture("bundles/1/Android/banner.png", banner, setNativeSize: true));
        Assert.Equal(new Vector2(30, 20), banner.Node.Size);
        Calls();
        Play(_ => Backend.GetTexture("bundles/1/Android/banner.png", banner, setNativeSize: true));
        Assert.Empty(Calls());
        Play(_ => Backend.GetTexture("bundles/1/Android/missing.png", banner, setNativeSize: true));
        Assert.False(banner.Node.Active);
    }
}
