using Game.App;
using Game.Debug;
using Game.Framework;
using Game.MiniGame;

namespace Tests;

/// <summary>The tools of the workbench for the jobs on board.</summary>
public sealed class MiniGameToolTests : GameOnServers
{
    private const string Dining = "dining";

    public MiniGameToolTests()
    {
        NewPlayer();
        ReadAllNews();
        GoToTitle();
        PPManager.SetString(PPKey.string_AppTutorial_Complete, "1111");
    }

    private static SM_MiniGame Scene => Tree.Tagged("SceneManager")!.Get<SM_MiniGame>()!;

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void OnlyWhoAsksForToolsFindsTheHiddenRoom(bool asks)
    {
        Workbench.Lay(asks);
        Open();
        Assert.Equal((asks, asks), (Workbench.Instance is not null, Scene.SceneObject.CanvasUI!.Find("Panel_DebugMode") is not null));
        Assert.Equal(asks, Tree.All<Component>(includeHidden: true).Exists(component => component.GetType().Namespace == "Game.Debug"));
    }

    /// <summary>The new level starts with the experience at which it is reached, and no renovation is running.</summary>
    [Theory]
    [InlineData(9, 5, 10, 7200)]
    [InlineData(3, 1, 4, 620)]
    [InlineData(3, -5, 1, 0)]
    public void APlaceTakesALevel(int before, int change, int after, int exp)
    {
        json_TimeJob_SpotData place = Change(new json_TimeJob_SpotData { Lv = before, RenovationStartTime = "01/02/2026 00:00:00.0000", ShortenedMinutesTime = 5 },
            menu => menu.Btn_LvChange_Click(change));
        Assert.Equal((after, exp, "", 0), (place.Lv, place.Exp, place.RenovationStartTime, place.ShortenedMinutesTime));
    }

    [Theory]
    [InlineData(true, "1121")]
    [InlineData(false, "0000")]
    public void AllHasHappenedOrNothing(bool has, string expected) =>
        Assert.StartsWith(expected, Change(new json_TimeJob_SpotData { Archive = "0120" }, menu => menu.Btn_Archive_Click(has)).Archive, StringComparison.Ordinal);

    [Fact]
    public void ARenovationTakesThreeSeconds()
    {
        Change(new json_TimeJob_SpotData(), menu => menu.btn_RenovationTimeSavings());
        SpotController card = Tree.All<SpotController>()[0];
        Wait(1);
        Assert.False(card.BtnUI_LvUp.Node.Active);
        Wait(3);
        Assert.True(card.BtnUI_LvUp.Node.Active);
    }

    /// <summary>The reward is drawn as for the chosen level, but the place keeps its own.</summary>
    [Fact]
    public void AJobCanBeTriedOnAnyLevel()
    {
        Workbench.Lay(true);
        Open();
        Scene.Btn_DebugRoom_Click();
        TimeJobGame_Debug room = Tree.First<TimeJobGame_Debug>()!;
        room.Btn_SpotLv_Click(20);
        room.Btn_PlayJob_Click(0);
        Until(() => Shifts.Taken == 1);
        Assert.Equal((10, 1), (Shifts.All[0].PlayingData.SpotLv, Scene.LoadSpotSaveData(Dining).Lv));
        Assert.Contains("CoinReward", room.TextLog.Value, StringComparison.Ordinal);
    }

    [Fact]
    public void WagesAreSeenAgainAndPaidOnce()
    {
        UserInfoManager.SetUserInfo(new Json_UserInfo { Lv = 50, Exp = 645000 });
        Open();
        SM_MiniGame scene = Scene;
        Assert.True(scene.TimeJobGameMainMng.GC_CreateReward.CreateTimeJobReward(TrustedNow.Value!.Value, JobSpot.dining));
        TimeJobGame_Result result = scene.TimeJobGameMainMng.GC_Result;
        result.SetJobStatus(Shifts.All[0]);
        bool isClosed = false;
        result.CreateResult(() => isClosed = true);
        int coins = CoinManager.GetCoinSumValue;
        int exp = UserInfoManager.GetUserInfo.Exp;
        result.Debug_CreateResult();
        result.Debug_CreateResult_GageAnim();
        Until(() => Tree.First<Result_Popup>()!.Button_Next.IsInteractable);
        Tree.First<Result_Popup>()!.Button_Next.Click();
        Assert.Equal((true, coins, exp), (isClosed, CoinManager.GetCoinSumValue, UserInfoManager.GetUserInfo.Exp));
    }

    private void Open()
    {
        GlobalData.MiniGame_Mode = MiniGameMode.TimeJob;
        SceneLoadManager.Instance!.LoadScene(SceneName.MiniGame);
        Until(() => Scenes.Active == "MiniGame" && Taps.Enabled && Tree.All<SpotController>().Count == 4);
    }

    private json_TimeJob_SpotData Change(json_TimeJob_SpotData place, Action<SpotController_DebugMenu> change)
    {
        PPManager.SetJson(PPKey.json_TimeJob_SpotData(Dining), place);
        Open();
        SpotController_DebugMenu menu = Template.Of("debug/Spot").Create(Scene.SceneObject.Panel_UIFront).Get<SpotController_DebugMenu>()!;
        menu.EnableDebugMenu(Tree.All<SpotController>()[0]);
        change(menu);
        menu.DisableDebugMenu();
        return Scene.LoadSpotSaveData(Dining);
    }
}
