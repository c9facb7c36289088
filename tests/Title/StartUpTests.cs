using System.Text.Json;
using Game.App;
using Game.Backend;
using Game.Engagement;
using Game.Framework;
using Game.Title;

namespace Tests;

/// <summary>From the title to the lobby, with real servers: what happens to the save.</summary>
public sealed class StartUpTests : GameOnServers
{
    private const string Key = "int_Sample_Data";

    private static SM_Title Title => Tree.Find("SceneManager")!.Get<SM_Title>()!;

    [Theory]
    [InlineData(3, 3, true)]
    [InlineData(4, 3, true)]
    [InlineData(2, 3, false)]           // the store has lost an evening
    public void TheBackupFollowsTheSaveUnlessItKnowsMore(int inStore, int inBackup, bool follows)
    {
        NewPlayer();
        Remember(inStore, inBackup);
        OpenTitle();
        PPManager.SetInt(Key, 7);
        Assert.Equal(follows ? 7 : null, PPManager.BackupValue(Key)?.Int);
        Until(() => Backend.AllUserData.Number(PPKey.int_LogintCount) == (follows ? 0 : inStore));
        Assert.Equal(!follows, Backend.AllUserData.Text(PPKey.string_BackupDate).Contains('-', StringComparison.Ordinal));
    }

    /// <summary>If the save is older than its backup, the backup is restored, if the developers' file allows that.</summary>
    [Theory]
    [InlineData(true, 3)]
    [InlineData(false, 2)]
    public void ASaveThatIsOlderThanItsBackupIsReplaced(bool isAllowed, int logins)
    {
        string player = NewPlayer();
        Remember(2, 3);
        Servers.SetFault("DevelopmentMode.json", $$"""says {"isEs3RestoreBackup": {{(isAllowed ? "true" : "false")}}}""");
        OpenTitle();
        GoAboard();
        Assert.Equal((logins, player), (PPManager.GetInt(PPKey.int_Mission_Login), AWS_APIManager.GetUserID()));
    }

    /// <summary>If only one half of a job's record were kept, there would be a reward without work, or work without a reward.</summary>
    [Fact]
    public void HalfAJobIsNoJob()
    {
        NewPlayer();
        foreach (string key in (string[])[PPKey.Json_TimeJob_Playing(0), PPKey.json_TimeJob_Reward(0), PPKey.Json_TimeJob_Playing(1), PPKey.json_TimeJob_Reward(2)])
            PPManager.SetString(key, "{}");
        OpenTitle();
        GoAboard();
        Wait(1);
        Assert.Equal(["json_TimeJob_Playing_0", "json_TimeJob_Reward_0"], PPManager.Keys.Where(key => key.StartsWith("json_TimeJob", StringComparison.Ordinal)).Order());
    }

    /// <summary>The back end deletes a change as soon as the game has confirmed that it will apply it. The game may end right after that.</summary>
    [Fact]
    public void AChangeThatTheBackEndHasForgottenIsAppliedTheNextTime()
    {
        string player = NewPlayer();
        Push(player, Key, "30");
        Push(player, "string_Sample_Data", "later");
        Servers.SetFault("update-prefs-sync-deleted-at", "lose");                            // the request arrives, but the answer does not
        OpenTitle();
        Title.btn_InitApplication_click();
        Until(() => ExtendedBehaviour.GC_PopupController.isHavePopupShowing);
        Servers.SetFault("update-prefs-sync-deleted-at", "ok");
        Assert.Equal(0, PPManager.GetInt(Key));
        SwitchOn("first");
        OpenTitle();
        GoAboard();
        Assert.Equal((30, "later"), (PPManager.GetInt(Key), PPManager.GetString("string_Sample_Data")));
        PPManager.SetInt(Key, 31);
        SwitchOn("first");
        OpenTitle();
        GoAboard();
        Assert.Equal(31, PPManager.GetInt(Key));                                            // applied only once
    }

    [Fact]
    public void TheTitleSendsTheWholeSaveAndStopsWhoHasLostIt()
    {
        string player = NewPlayer();
        PPManager.SetInt(Key, 5);
        OpenTitle();
        Until(() => !Backend.isWriteKeyValue);
        Assert.Equal(5, Play<Row>(Backend.GetUserAllKeyValueData)!.Number(Key));

        SwitchOn("second");
        PPManager.SetString(PPKey.string_USER_ID, player);
        PPManager.SetInt(Key, 6);
        PPManager.SetInt(PPKey.int_DataLinkage_Ver, 1);
        Assert.True(Play(done => Backend.IEnumerator_UpdateUserKeyValueData(PPKey.int_DataLinkage_Ver, done)));
        SwitchOn("first");
        OpenTitle();
        Until(() => ExtendedBehaviour.GC_PopupController.isHavePopupShowing);
        Assert.Contains(Tree.All<Text>(), text => text.Value.Contains("搬到另一台機器", StringComparison.Ordinal));
        Assert.Equal(6, Play<Row>(Backend.GetUserAllKeyValueData)!.Number(Key));
    }

    [Theory]
    [InlineData(9, SceneName.StorySelect)]
    [InlineData(10, SceneName.Home)]
    public void AfterTheFirstLessonsTheGameStartsInTheLobby(int lesson, SceneName room)
    {
        NewPlayer();
        PPManager.SetInt(PPKey.int_Tutorial_StorySelect, lesson);
        OpenTitle();
        Title.btn_InitApplication_click();
        Until(() => SceneLoadManager.Instance!.GetNextSceneName() != SceneName.None);
        Assert.Equal((room, true), (SceneLoadManager.Instance!.GetNextSceneName(), LoginBonusManager._LoginCheck));
    }

    [Fact]
    public void TheGameStartsEvenIfTheSaveIsSentDuringThePress()
    {
        NewPlayer();
        PPManager.SetInt(PPKey.int_Tutorial_StorySelect, 10);
        Servers.SetFault("get-user-key-value-data", "late 5");         // otherwise it would be sent before the button appears
        SwitchOn("first");
        OpenTitle();
        Calls();
        Input.Press(0, Title.buttonAssetBundle.Node.WorldPosition);
        Until(() => Calls().Contains("get-user-all-key-value-data"));
        Wait(0.05);
        Input.Release(0);
        Until(() => SceneLoadManager.Instance!.GetNextSceneName() != SceneName.None);
    }

    /// <summary>The button to cancel fades in with "connecting", which does not start again if it is already there.</summary>
    [Theory]
    [InlineData("AppMaintenance.json")]
    [InlineData("checkuserid")]
    public void TheButtonToCancelNeverStandsAlone(string call)
    {
        Servers.SetFault(call, "hang");
        OpenTitle();
        Title.btn_InitApplication_click();
        Until(() => Tree.First<LoadingView>() is { WayBack.Node.ActiveInTree: true });
        LoadingView view = Tree.First<LoadingView>()!;
        Until(() =>
        {
            float button = AlphaOf(view.WayBack.Node);
            Assert.InRange(button, 0f, AlphaOf(view.Connecting));
            return button == 1f;
        });

        static float AlphaOf(Node node) => node.Get<Group>()?.Alpha ?? 1f;
    }

    private static void Remember(int inStore, int inBackup)
    {
        PPManager.isPauseEs3Save = false;
        PPManager.SetInt(PPKey.int_Mission_Login, inBackup);
        PPManager.Es3CreateBackup(isOverwrite: true);
        PPManager.isPauseEs3Save = true;
        PPManager.SetInt(PPKey.int_Mission_Login, inStore);
        PPManager.Es3ResetTempBackupData();
    }

    private void Push(string player, string key, string value) => Play(_ => Backend.SendPostRequest("create-prefs-sync",
        JsonSerializer.Serialize(new { userId = player, prefsKey = key, prefsValue = value }), ServerAddresses.Current.TableApi));

    private void OpenTitle()
    {
        PPManager.SetInt(PPKey.int_AppFlg_RulesOnUse, 1);
        Scenes.Open("Title");
        Until(() => Scenes.Active == "Title" && Title.buttonAssetBundle.Node.Active && Taps.Enabled);
    }

    private void GoAboard()
    {
        Title.btn_InitApplication_click();
        Until(() => SceneLoadManager.Instance!.GetNextSceneName() != SceneName.None);
    }
}
