using System.Net;
using System.Text.Json;
using System.Text.Json.Nodes;
using Microsoft.Data.Sqlite;

namespace Tests;

public sealed class BackEndTests : ServerTests
{
    private const string Player = "aB3dE6gH";

    /// <summary>All endpoints that the game may call.</summary>
    private const string TableEndpoints = """
        create-user checkuserid get-user-data get-user-data-by-cloudsaveid update-user update-user-deleted-at update-last-login update-user-all-data connect-test
        create-cloud-error start-transaction commit rollback get-secret-token get-prefs-sync update-prefs-sync-deleted-at
        create-ticket-use-history create-ticket-get-history create-coin-use-history create-exchange-history create-archive-history create-collection-history create-rank-history
        check-user-mission-count create-user-mission-count update-user-mission-count get-user-mission-count
        check-user-mission-daily-state create-user-mission-daily-state update-user-mission-daily-state get-user-mission-daily-state
        check-user-mission-beginner-state create-user-mission-beginner-state update-user-mission-beginner-state get-user-mission-beginner-state
        check-user-mission-normal-state create-user-mission-normal-state update-user-mission-normal-state get-user-mission-normal-state
        create-mission-reward-history create-bulk-mission-reward-history
        get-chapter-data create-chapter-data update-chapter-data get-story-progress check-story-progress create-story-progress update-story-progress
        present-cnt present-history get-present history-cnt get-present-by-id create-present update-present-recieve update-present-recievemulti update-presentbox-deletedat
        get-news get-news-caption get-news-banner
        create-gacha-history create-bulk-gacha-history check-user-gacha-info update-user-gacha-info check-user-gacha-card get-user-gacha-card
        get-user-item-data check-user-item-data create-user-item-data update-user-item-data check-user-home-setting get-user-home-setting
        get-user-gallery-data check-user-gallery-data create-user-gallery-data update-user-gallery-data
        create-user-campaign-state check-user-campaign-state get-user-campaign-state update-user-campaign-state
        check-user-roulette-state update-user-roulette-state get-user-option-setting check-user-option-setting
        update-user-stone use-history free-stone-history free-stone-history-bulk free-use-history
        """;

    private const string KeyValueEndpoints = """
        update-user-key-value-data update-multiple get-user-all-key-value-data get-user-key-value-data get-user-data-by-cloud-save-id
        delete-user-key-value-data delete-user-all-key-value-data delete-multiple create-presentbox get-presentbox-data
        """;

    [Fact]
    public async Task EveryEndpointIsThere()
    {
        foreach ((string api, string names) in ((string, string)[])[(Servers.Access.TableApi, TableEndpoints), (Servers.Access.KeyValueApi, KeyValueEndpoints)])
        {
            foreach (string endpoint in names.Split((char[])[' ', '\n'], StringSplitOptions.RemoveEmptyEntries))
            {
                (HttpStatusCode status, string text) = await Post(api + endpoint, """{"userId":"aB3dE6gH","string_User_ID":"aB3dE6gH","stageNo":1}""", KeyOf(api));
                Assert.True(status == HttpStatusCode.OK, $"{endpoint}: {status} {text}");
            }
        }
    }

    [Theory]
    [InlineData("update-nothing", "{}", true, HttpStatusCode.NotFound)]
    [InlineData("update-user", "{}", false, HttpStatusCode.Forbidden)]
    [InlineData("update-user", "[]", true, HttpStatusCode.BadRequest)]
    [InlineData("update-user", "no JSON", true, HttpStatusCode.BadRequest)]
    [InlineData("update-user", """{"id":"a","updateSet":"[{\"column\":\"id = '' --\",\"value\":\"\"}]"}""", true, HttpStatusCode.BadRequest)]
    [InlineData("update-user", """{"id":"a","updateSet":"[3]"}""", true, HttpStatusCode.BadRequest)]
    [InlineData("create-story-progress", """{"userId":"a","insertClomuns":"[\"kind\"]","insertValues":"[\"user\"]"}""", true, HttpStatusCode.BadRequest)]
    public async Task AWrongRequestIsRefusedWithTheReason(string endpoint, string body, bool hasKey, HttpStatusCode expected)
    {
        (HttpStatusCode status, string text) = await Post(Servers.Access.TableApi + endpoint, body, hasKey ? Servers.Access.ApiKey : new string('0', 40));
        Assert.Equal(expected, status);
        Assert.NotEqual("", (string?)JsonNode.Parse(text)!["message"]);
    }

    [Fact]
    public async Task APlayerIsCreatedOnceAndKeepsWhatIsChanged()
    {
        Assert.Equal("[]", (await AskTable("get-user-data", new { id = Player }))!.ToJsonString());
        Assert.False((bool)(await AskTable("checkuserid", new { id = Player }))!["result"]!);
        await AskTable("create-user", new { id = Player, cloudSaveId = "", rulesOnUse = 1, platform = 1, dataLinkageVer = 0, exists = true });
        Assert.True((bool)(await AskTable("checkuserid", new { id = Player }))!["result"]!);
        Assert.Equal(HttpStatusCode.Conflict, (await Post(Servers.Access.TableApi + "create-user", $$"""{"id":"{{Player}}"}""", Servers.Access.ApiKey)).Status);

        await AskTable("update-user", new { id = Player, cloudSaveId = "", updateSet = """[{"column":"app_language","value":"tc'); DROP TABLE row; --"},{"column":"shop_confirm","add":2}]""" });
        (string account, _) = await ChooseAccount("AppleID", 0);
        await AskTable("update-user-all-data", new { id = Player, cloudSaveId = account, dataLinkageVer = 3, rulesOnUse = 0 });
        await AskTable("update-last-login", new { id = Player, dataLinkageVer = 0 });
        await Restart();
        (_, string token) = await ChooseAccount("AppleID", 0);
        JsonNode row = Assert.Single((await AskTable("get-user-data", new { id = Player }))!.AsArray())!;
        Assert.Equal(Player, (string?)row["id"]);
        Assert.Equal(account, (string?)row["cloud_save_id"]);
        Assert.Equal("tc'); DROP TABLE row; --", (string?)row["app_language"]);
        Assert.Equal((2, 3, 1), ((int)row["shop_confirm"]!, (int)row["data_linkage_ver"]!, (int)row["rules_on_use"]!));
        Assert.Equal("2026-06-21T21:00:00.000Z", (string?)row["last_login"]);
        Assert.Null(row["deleted_at"]);
        Assert.Equal(Player, (string?)(await Ask(Servers.Access.TableApi, "get-user-data-by-cloudsaveid", new { cloudSaveId = account }, token))![0]!["id"]);
        Assert.Empty((await AskTable("get-user-data-by-cloudsaveid", new { cloudSaveId = "" }))!.AsArray());
    }

    /// <summary>If the servers have lost their file, the game continues with the id that it has.</summary>
    [Fact]
    public async Task AnUnknownPlayerIsListedByTheNextLogin()
    {
        await AskTable("update-last-login", new { id = Player });
        Assert.Equal(Player, (string?)(await AskTable("get-user-data", new { id = Player }))![0]!["id"]);
    }

    /// <summary>The stages of a chapter are identified by the order of the columns, so missing ones must be there as empty columns.</summary>
    [Fact]
    public async Task StagesOfAChapterComeInOrderAndWithTheirGaps()
    {
        await AskTable("create-chapter-data", new { userId = Player, chapterNo = 2, stageNo = 3, stageData = """{"Release":true,"FromStages":[]}""", updateSet = "" });
        await AskTable("update-chapter-data", new { userId = Player, chapterNo = 2, stageNo = 0, stageData = "", updateSet = """[{"column":"stage1","value":"first"}]""" });
        await AskTable("create-chapter-data", new { userId = Player, chapterNo = 999, stageNo = 1, stageData = "another" });
        JsonObject row = Assert.Single((await AskTable("get-chapter-data", new { userId = Player, chapterNo = 2 }))!.AsArray())!.AsObject();
        Assert.Equal(["first", null, """{"Release":true,"FromStages":[]}""", null], row.Where(column => column.Key.StartsWith("stage", StringComparison.Ordinal)).Take(4).Select(column => (string?)column.Value));
        Assert.Equal("[]", (await AskTable("get-chapter-data", new { userId = "somebody", chapterNo = 2 }))!.ToJsonString());
    }

    [Theory]
    [InlineData("user-mission-daily-state", "mission1_state")]
    [InlineData("user-mission-normal-state", "mission_data")]
    [InlineData("user-mission-count", "callBellCount", "call_bell_count")]
    [InlineData("user-option-setting", "bgmValue", "bgm_value")]
    public async Task AFieldOfTheRequestBecomesAColumn(string table, string field, string? column = null)
    {
        await AskTable("create-" + table, new Dictionary<string, string> { ["userId"] = Player, [field] = "3", ["dev"] = "0" });
        Assert.True((bool)(await AskTable("check-" + table, new { userId = Player }))!["result"]!);
        Assert.Equal("3", (string?)(await AskTable("get-" + table, new { userId = Player }))![0]![column ?? field]);
    }

    [Fact]
    public async Task TheWheelStandsInTheRowOfTheHomeScreen()
    {
        await AskTable("update-user-roulette-state", new { userId = Player, rouletteState = "", updateSet = """[{"column":"roulette_state","value":"2"}]""" });
        Assert.Equal("2", (string?)(await AskTable("get-user-home-setting", new { userId = Player }))![0]!["roulette_state"]);
    }

    [Fact]
    public async Task APresentIsReceivedOnceAndThenStandsInTheHistory()
    {
        foreach (int count in (int[])[10, 20, 30])
            await AskTable("create-present", new { ID = 0, ID_String = "", userId = Player, iPresentType = 1, iPresentNum = count, iPresentReason = 90, iReceiveFlg = 0, ItemID = "appitem_coin" });
        await AskTable("create-present", new { userId = "somebody", iPresentNum = 40 });
        Assert.Equal(3, (int)(await AskTable("present-cnt", new { userId = Player, iReceiveFlg = 0 }))!["cnt"]!);
        Assert.Equal("30,20,10", await Presents("get-present", 0, order: "DESC", limit: "0"));
        Assert.Equal("10,20", await Presents("get-present", 0, order: "ASC", limit: "2"));

        await AskTable("update-present-recieve", new { id = "2", userId = Player, dev = "0" });
        Assert.Equal(HttpStatusCode.Conflict, (await Post(Servers.Access.TableApi + "update-present-recievemulti", $$"""{"ids":"1, 2","userId":"{{Player}}"}""", Servers.Access.ApiKey)).Status);
        await AskTable("update-presentbox-deletedat", new { ids = "1", userId = Player });
        Assert.Equal("30", await Presents("get-present", 0));
        Assert.Equal("20", await Presents("present-history", 1));
        Assert.Equal("", await Presents("present-history", 1, ids: "3"));
        Assert.Equal(1, (int)(await AskTable("history-cnt", new { userId = Player, iReceiveFlg = 1 }))!["cnt"]!);
        JsonNode received = (await AskTable("get-present-by-id", new { userId = Player, ID = 2 }))![0]!;
        Assert.Equal((1, 20, 90, 1, "appitem_coin"), ((int)received["present_type"]!, (int)received["present_num"]!, (int)received["present_reason"]!, (int)received["receive_flg"]!, (string)received["item_id"]!));
    }

    [Fact]
    public async Task PushedSaveChangesWaitInOrderUntilTheyAreConfirmed()
    {
        await AskTable("create-prefs-sync", new { userId = Player, prefsKey = "int_Setting_FPS", prefsValue = 30 });
        await AskTable("create-prefs-sync", new { userId = Player, prefsKey = "DELETE", prefsValue = "string_FocusStoryNo" });
        JsonArray waiting = (await AskTable("get-prefs-sync", new { userId = Player, IDs = "" }))!.AsArray();
        Assert.Equal(["int_Setting_FPS", "DELETE"], waiting.Select(row => (string?)row!["prefs_key"]));
        await AskTable("update-prefs-sync-deleted-at", new { userId = Player, IDs = string.Join(',', waiting.Select(row => row!["id"])) });
        Assert.Equal("[]", (await AskTable("get-prefs-sync", new { userId = Player }))!.ToJsonString());
    }

    [Fact]
    public async Task AttributesKeepTheKindOfTheirKey()
    {
        object Update(string key, int whole = 0, float number = 0, string text = "") =>
            new { string_User_ID = Player, attributeKey = key, attributeKeyArray = Array.Empty<string>(), stringAttributeValue = text, intAttributeValue = whole, floatAttributeValue = number };

        (string account, string token) = await ChooseAccount("AppleID", 0);
        Assert.Equal("{}", (await AskKeyValue("get-user-all-key-value-data", new { string_User_ID = Player })).ToJsonString());
        await AskKeyValue("update-user-key-value-data", Update("int_A", whole: 7));
        await AskKeyValue("update-user-key-value-data", Update("GachaGroupIndex", whole: 8));
        await AskKeyValue("update-user-key-value-data", Update("float_B", number: 0.1f));
        await AskKeyValue("update-user-key-value-data", Update("string_Note", text: "雲 \"1\""));
        await AskKeyValue("update-user-key-value-data", Update("string_CloudSaveId", text: account));
        await AskKeyValue("update-multiple", new { string_User_ID = Player, attributeKeyArray = (string[])["int_A", "json_C"], attributeValueArray = (string[])["9", "{}"] });
        foreach (string key in (string[])["int_gone", "int_late"])
            await AskKeyValue("update-user-key-value-data", Update(key));
        await AskKeyValue("delete-user-key-value-data", new { string_User_ID = Player, attributeKey = "int_gone" });
        await AskKeyValue("update-multiple", new { string_User_ID = Player, attributeKeyArray = (string[])["int_late", "json_C"], attributeValueArray = (string?[])[null, "{}"] });

        Assert.Equal("""{"int_A":"9"}""", (await AskKeyValue("get-user-key-value-data", new { string_User_ID = Player, attributeKey = "int_A" })).ToJsonString());
        Assert.Equal("{}", (await AskKeyValue("get-user-key-value-data", new { string_User_ID = Player, attributeKey = "int_gone" })).ToJsonString());
        JsonNode all = (await AskKeyValue("get-user-data-by-cloud-save-id", new { string_CloudSaveId = account }, token))[0]!;
        Assert.Equal(
            JsonSerializer.Serialize(new SortedDictionary<string, object>(StringComparer.Ordinal)
            {
                ["GachaGroupIndex"] = 8, ["float_B"] = 0.1f, ["int_A"] = "9", ["json_C"] = "{}", ["string_CloudSaveId"] = account, ["string_Note"] = "雲 \"1\"",
                ["string_User_ID"] = Player, ["updated_at"] = "2026-06-21T21:00:00.000Z",
            }),
            JsonSerializer.Serialize(new SortedDictionary<string, JsonNode?>(all.AsObject().ToDictionary(), StringComparer.Ordinal)));

        await AskKeyValue("delete-multiple", new { string_User_ID = Player, attributeKeyArray = (string[])["string_CloudSaveId"] });
        Assert.Equal("""{"body":"[]"}""", (await Ask(Servers.Access.KeyValueApi, "get-user-data-by-cloud-save-id", new { string_CloudSaveId = account }, token))!.ToJsonString());
    }

    [Fact]
    public async Task PresentsOfTheKeyValueApiAreARealList()
    {
        await AskKeyValue("create-presentbox", new { string_Presentbox_ID = "p1", string_User_ID = Player, iPresentNum = 5, isDeleted = 0 });
        JsonNode list = (await Ask(Servers.Access.KeyValueApi, "get-presentbox-data", new { string_User_ID = Player, iReceiveFlg = 0 }))!["body"]!;
        Assert.Equal(5, (int)list[0]!["iPresentNum"]!);
    }

    [Theory]
    [InlineData(true, "authorization_code", "c0de", HttpStatusCode.OK, "refresh_token")]
    [InlineData(true, "authorization_code", "", HttpStatusCode.BadRequest, "error")]
    [InlineData(false, "authorization_code", "c0de", HttpStatusCode.BadRequest, "error")]
    public async Task ACodeBecomesTokens(bool knowsSecret, string grantType, string code, HttpStatusCode expected, string member)
    {
        string secret = (string)(await AskTable("get-secret-token", new { dev = 0 }))!["token_string"]!;
        using var form = new FormUrlEncodedContent(new Dictionary<string, string>
        {
            ["client_id"] = "game", ["client_secret"] = knowsSecret ? secret : "guess", ["code"] = code, ["grant_type"] = grantType,
        });
        using HttpResponseMessage reply = await Client.PostAsync(Servers.Access.TokenEndpoint, form);
        Assert.Equal(expected, reply.StatusCode);
        Assert.NotEqual("", (string?)JsonNode.Parse(await reply.Content.ReadAsStringAsync())![member]);
    }

    /// <summary>Without the back end, only the title could still be opened.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]                                  // then the data that SQLite had not moved into the file yet is still there, and intact
    public async Task ADamagedFileIsSetAside(bool wasKilled)
    {
        await AskTable("create-user", new { id = Player });
        await Restart();
        await AskKeyValue("update-user-key-value-data", new { string_User_ID = Player, attributeKey = "string_Note", stringAttributeValue = new string('x', 9000) });
        string data = Path.Combine(Folder, "data");
        string log = Path.Combine(data, "backend.db-wal");
        File.Copy(log, log + ".copy");
        await Servers.DisposeAsync();
        if (wasKilled)
            File.Move(log + ".copy", log);
        File.WriteAllText(Path.Combine(data, "backend.db"), new string('x', 5000));
        File.WriteAllBytes(Path.Combine(data, "table.key"), new byte[40]);
        await Restart();
        Assert.False((bool)(await AskTable("checkuserid", new { id = Player }))!["result"]!);
        Assert.True(File.Exists(Path.Combine(data, "backend.db.damaged")));
    }

    /// <summary>Otherwise the player would read that no time server answers, although the reason is the folder.</summary>
    [Fact]
    public async Task TheServersStartWhereTheirFileCannotBeLocked()
    {
        await Servers.DisposeAsync();
        using (var other = new SqliteConnection($"Data Source={Path.Combine(Folder, "data", "backend.db")};Pooling=False"))
        {
            other.Open();
            using SqliteCommand keep = other.CreateCommand();
            keep.CommandText = "PRAGMA locking_mode = EXCLUSIVE; BEGIN EXCLUSIVE;";
            keep.ExecuteNonQuery();
            await Restart();
            Assert.Equal(HttpStatusCode.InsufficientStorage, (await Post(Servers.Access.TableApi + "checkuserid", "{}", Servers.Access.ApiKey)).Status);
        }
        Assert.False((bool)(await AskTable("checkuserid", new { id = Player }))!["result"]!);
    }

    /// <summary>The amounts of the presents, in order.</summary>
    private async Task<string> Presents(string endpoint, int received, string order = "DESC", string limit = "500", string ids = "") =>
        string.Join(',', (await AskTable(endpoint, new { userId = Player, iReceiveFlg = received, ID_String = ids, order_by = order, limit }))!.AsArray().Select(row => row!["present_num"]));
}
