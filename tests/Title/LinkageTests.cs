using System.Net.Http.Json;
using System.Text.Json.Nodes;
using Game.App;
using Game.Backend;
using Game.Engagement;
using Game.Framework;
using Game.Title;
using Services;

namespace Tests;

/// <summary>A save that is linked to an account moves from one device to another, with real servers.</summary>
public sealed class LinkageTests : GameOnServers
{
    private const string Account = AccountProviders.OpenIDConnect;
    private const string Key = "string_Sample_Data";

    private static ThirdPartyLoginManager Manager => ThirdPartyLoginManager.Current!;

    /// <summary>The title of the popup that is open.</summary>
    private static string Window => ExtendedBehaviour.GC_PopupController.GetShowPopupObjct()?.Part<Text>("Fields/HeaderText/Text").Value ?? "";

    /// <summary>Otherwise the next upload would write half of one save over the other.</summary>
    [Theory]
    [InlineData("get-user-all-key-value-data", "fail")]
    [InlineData("update-multiple", "fail")]
    [InlineData("update-multiple", "lose")]
    public void ATakeoverChangesEverythingOrNothing(string call, string how)
    {
        string first = TieFirstDevice();
        string own = BeginSecondDevice();
        string[] before = Save();
        Servers.SetFault(call, how);
        Manager.RunDataLinkage(Account);
        Until(() => Window == "沒有搬成");
        Assert.Equal(before, Save());
        Assert.Equal((own, 1, true), (AWS_APIManager.GetUserID(), PPManager.GetInt(PPKey.int_DataLinkage_Suspended), Taps.Enabled));
        Wait(3);                                        // no other popup follows the notice
        Assert.Equal("沒有搬成", Window);

        Servers.SetFault(call, "ok");
        Assert.Equal("春分", Play<Row>(done => Backend.GetUserAllDataByCloudSaveID(Manager.SocialUserID, done))!.Text(Key));
        int version = PPManager.GetInt(PPKey.int_DataLinkage_Ver);
        NotificationsManager.SetNotification(5, Clock.Date.AddDays(1));
        Manager.RunDataLinkage(Account);
        Until(() => Window == "搬好了");
        Assert.Empty(NotificationsManager.Waiting);
        Assert.Equal((first, "春分", false), (AWS_APIManager.GetUserID(), PPManager.GetString(Key), PPManager.HasKey("string_Only_Here")));
        Assert.True(PPManager.GetInt(PPKey.int_DataLinkage_Ver) > version);
        Assert.Equal((0, 0), (PPManager.GetInt(PPKey.int_DataLinkage_Suspended), PPManager.GetInt(PPKey.int_DataLinkage_InProgress)));
        Wait(1);
        Input.Key("Escape", isDown: true);
        Until(() => Device.Current.IsRestarting);
        SwitchOn("first");
        Until(() => Backend._PlayEnableCheck);
        Assert.False(Backend._PlayEnable);
    }

    [Fact]
    public void AfterAKillInTheMiddleTheNextStartPutsEverythingBack()
    {
        TieFirstDevice();
        string own = BeginSecondDevice();
        string[] before = Save();
        Servers.SetFault("update-multiple", "hang");       // at that point, all values are there
        Manager.RunDataLinkage(Account);
        Until(() => PPManager.GetString(Key) == "春分");
        Wait(1);
        string killed = Directory.CreateDirectory(Path.Combine(Folder, "killed")).FullName;
        foreach (string file in Directory.GetFiles(Path.Combine(Folder, "second")).Where(file => Path.GetFileName(file) is "save.db" or "save.db-wal" or "backup.json" or "before-takeover.json" or "secret.key"))
            File.Copy(file, Path.Combine(killed, Path.GetFileName(file)));
        Servers.SetFault("update-multiple", "ok");
        SwitchOn("killed");
        Assert.Equal(own, AWS_APIManager.GetUserID());
        OpenTitle();
        Until(() => Window == "沒有搬成");
        Assert.Equal(before, Save());
        Assert.Equal(1, PPManager.GetInt(PPKey.int_DataLinkage_Suspended));
    }

    [Fact]
    public void AfterAFailureAnAccountWithoutASaveGetsThisOne()
    {
        string own = NewPlayer();
        OpenTitle();
        PPManager.SetInt(PPKey.int_DataLinkage_Suspended, 1);
        SignIn();
        Assert.Equal("這是誰的行李？", Window);
        Servers.SetFault("update-user-key-value-data", "fail");
        Manager.RunDataLinkage(Account);
        Until(() => Window == "沒有搬成");
        Assert.Equal("", PPManager.GetString(PPKey.string_CloudSaveId));                 // otherwise the next upload would link it
        Servers.SetFault("update-user-key-value-data", "ok");
        Manager.RunDataLinkage(Account);
        Until(() => Window == "搬好了");
        Assert.Equal((own, 0), (AWS_APIManager.GetUserID(), PPManager.GetInt(PPKey.int_DataLinkage_Suspended)));
        Assert.Equal(own, Play<Row>(done => Backend.GetUserAllDataByCloudSaveID(Manager.SocialUserID, done))!.Text(PPKey.string_USER_ID));
    }

    [Theory]
    [InlineData(AccountProviders.AppleID, "missing", 2)]
    [InlineData(AccountProviders.AppleID, "cancels", 2)]
    [InlineData(AccountProviders.OpenIDConnect, "cancels", 2)]
    [InlineData(AccountProviders.GoogleAccount, "cancels", 2)]
    [InlineData(AccountProviders.FacebookAccount, "cancels", 2)]
    [InlineData(AccountProviders.FacebookAccount, "never starts", 32)]
    [InlineData(AccountProviders.GoogleAccount, "never answers", 302)]
    [InlineData("Nobody", "cancels", 302)]
    public void EverySignInEnds(string type, string how, double withinSeconds)
    {
        NewPlayer();
        AccountProviders.Set(type, how == "missing" ? null : new Person { IsReady = how != "never starts", Answers = how == "cancels" });
        ShowTitle();
        string[] before = Save();
        Manager.Run(Manager.IEnumerator_DataLinkageDescription(type));
        Until(() => Window == "沒有搬成", withinSeconds);
        Assert.Equal(before, Save());
        Assert.True(Taps.Enabled);
    }

    [Theory]
    [InlineData("ok", "解開了")]
    [InlineData("fail", "岸上沒回話")]
    public void ASaveIsUnlinkedOnlyWhenTheBackEndConfirmsIt(string answer, string expected)
    {
        TieFirstDevice();
        string tie = PPManager.GetString(PPKey.string_CloudSaveId);
        Servers.SetFault("delete-user-key-value-data", answer);
        Manager.Dislink(Account);
        Until(() => Window != "");
        Assert.Equal((expected, answer == "fail" ? tie : ""), (Window, PPManager.GetString(PPKey.string_CloudSaveId)));
        Assert.Equal(answer == "fail", Play<Row>(done => Backend.GetUserAllDataByCloudSaveID(Manager.SocialUserID, done))!.Count > 0);
    }

    [Fact]
    public void EntriesOfTheGameServicesAreTakenTogetherOrNotAtAll()
    {
        var entries = new Dictionary<string, string> { ["int_A"] = "5", ["float_B"] = "0.5", ["string_C"] = "x", ["int_D"] = "none" };
        Assert.Throws<FormatException>(() => ThirdPartyLoginManager.WritePrefsFromCloudSave(entries));
        Assert.Throws<FormatException>(() => CloudSaveManager.WritePrefs(entries));
        Assert.False(PPManager.HasKey("int_A") || PPManager.HasKey(PPKey.int_DataLinkage_Finish));
        entries["int_D"] = "4";
        entries["int_Mission_Login"] = "9";
        CloudSaveManager.WritePrefs(entries);
        Assert.Equal((5, 0.5f, "x", 4, 0), (PPManager.GetInt("int_A"), PPManager.GetFloat("float_B"), PPManager.GetString("string_C"), PPManager.GetInt("int_D"),
            PPManager.GetInt("int_Mission_Login")));
    }

    /// <summary>The copy that is stored with the game services leads another device to the same values.</summary>
    [Fact]
    public void ABrokenOffTakeoverGoesOnWithTheCopyOfTheGameServices()
    {
        NewPlayer();
        OpenTitle();
        PPManager.SetString(Key, "春分");
        PPManager.SetInt("int_Gone", 1);
        SignIn(AccountProviders.AppleID);
        Assert.True(Answer(CloudSaveManager.SaveAllPrefsDataToCloud, 150));
        PPManager.DELETE_KEY("int_Gone");
        Assert.True(Answer(CloudSaveManager.SaveAllPrefsDataToCloud, 150));

        SwitchOn("second");
        NewPlayer();
        OpenTitle();
        Task resuming = Manager.AsyncGetAllKeys(AccountProviders.AppleID, isShowPopup: false);
        Until(() => Window == "沒有搬成");                 // nobody is signed in on this device
        Assert.True(resuming.IsCompleted);
        SignIn(AccountProviders.AppleID);
        Manager.AsyncGetAllKeys(AccountProviders.AppleID, isShowPopup: true);
        Until(() => Window == "搬好了");
        Assert.Equal(("春分", false, 0), (PPManager.GetString(Key), PPManager.HasKey("int_Gone"), PPManager.GetInt(PPKey.int_DataLinkage_Suspended)));
    }

    /// <summary>All saved values except those about the linkage itself and the files.</summary>
    private static string[] Save() =>
        [.. PPManager.Keys.Where(key => PPManager.KindOf(key) is not null && key != PPKey.int_DataLinkage_Suspended).Order(StringComparer.Ordinal)
            .Select(key => $"{key}={PPManager.GetString(key)}{PPManager.GetInt(key)}{PPManager.GetFloat(key)}")];

    /// <summary>Links the first device's save to an account. Returns the player's id.</summary>
    private string TieFirstDevice()
    {
        string id = NewPlayer();
        PPManager.SetString(Key, "春分");
        Assert.True(Play(Backend.IEnumerator_UploadPrefsData));
        OpenTitle();
        SignIn();
        Manager.RunDataLinkage(Account);
        Until(() => Window == "搬好了");
        ExtendedBehaviour.GC_PopupController.PopupALLDestroy();
        SignIn();
        Assert.Equal("這是誰的行李？", Window);
        ExtendedBehaviour.GC_PopupController.PopupALLDestroy();
        return id;
    }

    /// <summary>Starts a second device that also has a save, and signs in with the same account.</summary>
    private string BeginSecondDevice()
    {
        SwitchOn("second");
        string id = NewPlayer();
        PPManager.SetString(Key, "立冬");
        PPManager.SetString("string_Only_Here", "x");
        OpenTitle();
        SignIn();
        return id;
    }

    private void OpenTitle()
    {
        foreach (string type in (string[])[Account, AccountProviders.AppleID])
            AccountProviders.Set(type, new Person { Type = type, Servers = Servers.Access });
        ShowTitle();
    }

    private void ShowTitle()
    {
        Scenes.Open("Title");
        Until(() => ThirdPartyLoginManager.Current is not null && Manager.Words("Btn_Linkage") != "" && Taps.Enabled
            && PPManager.GetInt(PPKey.int_UploadData_Finish) == 1);                     // the title sends the save first
    }

    private void SignIn(string type = Account)
    {
        Routine signIn = Manager.Run(Manager.IEnumerator_DataLinkageDescription(type));
        Until(() => signIn.IsOver);
    }

    /// <summary>A player who always chooses the first account, or none.</summary>
    private sealed class Person : IAccountProvider
    {
        public string Type { get; init; } = "";

        public ServerAccess? Servers { get; init; }

        public bool Answers { get; init; } = true;

        public bool IsReady { get; init; } = true;

        public OutsideAccount? Account => null;

        public void Start(string clientId)
        {
        }

        public void SignIn(Action<OutsideAccount?> result)
        {
            if (Answers)
                result(Servers is null ? null : Choose(Servers));
        }

        public void SignOut()
        {
        }

        private OutsideAccount Choose(ServerAccess servers)
        {
            using var client = new HttpClient { DefaultRequestHeaders = { { "x-api-key", servers.KeyValueApiKey } } };
            using HttpResponseMessage reply = client.PostAsJsonAsync(servers.Accounts + "choose-account", new { provider = Type, account = 0, client = "test" }).Result;
            JsonNode account = JsonNode.Parse(reply.Content.ReadAsStringAsync().Result)!;
            return new OutsideAccount((string)account["userId"]!, (string)account["identityToken"]!, (string)account["authorizationCode"]!);
        }
    }
}
