using Game.App;
using Game.Framework;
using Game.Framework.Util;
using Game.MiniGame;
using Game.Shop;
using Game.Ui;

namespace Tests;

/// <summary>The jobs on board in the whole game: everybody who has worked is paid once, whatever happens meanwhile.</summary>
public sealed class JobTests : GameOnServers
{
    private const int TimeCoins = 401;
    private const int TapCoins = 30;
    private const int Wages = TimeCoins + TapCoins;
    private const int NoLesson = 1111;

    public JobTests()
    {
        NewPlayer();
        ReadAllNews();
        GoToTitle();
        PPManager.SetString(PPKey.string_AppTutorial_Complete, $"{NoLesson}");
        PPManager.SetJson(PPKey.json_UserInfo, new Json_UserInfo { Lv = 20, Exp = 95500 });         // so that no new rank is reached
        PPManager.SetJson(PPKey.json_User_Coin, new json_CoinKey { StockFree = 5000 });
        PPManager.SetJson(PPKey.json_TimeJob_SpotData("dining"), new json_TimeJob_SpotData { Exp = 120 });
        AppItemMnager.AddItemValue(AppItemKey.appitem_adskip, 2, sync: false);
        AppItemMnager.AddItemValue(AppItemKey.appitem_gingerale_candy, 5, sync: false);
        SendAt(0, TrustedNow.Value!.Value.AddHours(-5));                                                        // has finished, and waits for his pay
        SendAt(1, TrustedNow.Value!.Value.AddMinutes(-1));                                                      // is working
        SendAt(2, TrustedNow.Value!.Value.AddMinutes(7));                                                       // starts later
        GlobalData.MiniGame_Mode = MiniGameMode.TimeJob;
        SceneLoadManager.Instance!.LoadScene(SceneName.MiniGame);
        Until(() => Scenes.Active == "MiniGame" && Taps.Enabled && Shifts.Any(shift => shift.Btn_Finish.Node.ActiveInTree));
    }

    private static TimeJobGame_MainManager Jobs => Tree.Find("SceneManager/TimeJob")!.Get<TimeJobGame_MainManager>()!;

    private static ShiftController[] Shifts => [.. Jobs.GC_SelectSpot.TargetObject.Part("Shift/List").Children.Select(shift => shift.Get<ShiftController>()).OfType<ShiftController>()];

    private static Result_Popup? Result => Tree.Tagged("SceneManager")!.Get<SM_MiniGame>()!.SceneObject.CanvasUI!.GetBelow<Result_Popup>();

    private static int Coins => CoinManager.GetCoinSumValue;

    /// <summary>The device's date was a month ahead and is corrected while the game is minimised. The board shows the same people as before.</summary>
    [Fact]
    public void ACorrectedDateLeavesEachJobAsItWas()
    {
        ((IDateShift)World.Current.Clock.Source).ShiftDate(TimeSpan.FromDays(-30));
        ShiftController before = Shifts[0];
        World.Current.Pause(true);
        World.Current.Pause(false);
        Until(() => !before.Exists() && Scenes.Active == "MiniGame" && Taps.Enabled && Shifts.Length == 4);
        Assert.Equal((true, true, false), (Shifts[0].Btn_Finish.Node.ActiveInTree, Shifts[1].btn_Spot.IsInteractable, Shifts[2].btn_Spot.IsInteractable));
    }

    /// <summary>
    /// The files on the disk after each frame are what a player would find if the game were killed then. They contain either all of a step or none of it.
    /// </summary>
    [Theory]
    [InlineData("send", "json_TimeJob_Playing_3 json_TimeJob_Reward_3")]
    [InlineData("pay", "json_TimeJob_Playing_0 json_TimeJob_Reward_0 json_User_Coin json_UserInfo json_TimeJob_SpotData_bar json_appitem_fever_normal")]
    [InlineData("raise", "json_appitem_adskip json_User_Coin")]
    [InlineData("stop", "json_TimeJob_Playing_1 json_TimeJob_Reward_1 json_TimeJob_Playing_2")]
    [InlineData("shorten", "json_appitem_gingerale_candy json_TimeJob_Playing_1 json_TimeJob_Playing_2")]
    [InlineData("renovate", "json_User_Coin json_TimeJob_SpotData_dining")]
    public void AKilledGameHasDoneAllOrNothing(string step, string keys)
    {
        Action act = Prepare(step);
        string[] saved = keys.Split(' ');
        var found = new List<string[]> { Read(0) };
        act();
        for (int frame = 1; frame < 60; frame++)
        {
            Wait(0.01);
            found.Add(Read(frame));
        }
        string[] before = found[0], after = found[^1];
        Assert.All(before.Zip(after), value => Assert.NotEqual(value.First, value.Second));
        Assert.All(found, state => Assert.True(state.SequenceEqual(before) || state.SequenceEqual(after), string.Join('\n', state)));

        string[] Read(int frame)
        {
            using SaveFiles files = Killed(frame);
            return [.. saved.Select(key => Text(files, key))];
        }
    }

    [Fact]
    public void ASecondCupOfTeaHelpsAsMuchAsTheFirst()
    {
        TimeJobStatus job = Shifts[1].Job!;             // seven minutes are left
        DateTime now = TrustedNow.Value!.Value;
        job.Shorten(3, now);
        job.Shorten(3, now);
        Assert.Equal(1, (job.PlayingData.End - now)!.Value.TotalMinutes, 0.1);
    }

    /// <summary>He has chosen five sweets for the seven minutes that were left, and confirms when one is enough.</summary>
    [Fact]
    public void NoSweetsAreTakenForTimeThatHasPassed()
    {
        Action use = Prepare("shorten");
        AppScene.Popup!.GetShowPopupObjct()!.GetBelow<UseMultipleItems>()!.Btn_Event_Click(10);
        Wait(380);
        use();
        Wait(2);
        Assert.Equal((true, 4), (Shifts[1].Btn_Finish.Node.ActiveInTree, AppItemMnager.GetItemData(AppItemKey.appitem_gingerale_candy)!.HaveValue));
    }

    /// <summary>It may have been paid on another device, or still be running there.</summary>
    [Fact]
    public void AJobThatIsGonePaysNothing()
    {
        int before = Coins;
        ShiftController shift = Shifts[0];
        shift.Job!.DeleteData();
        shift.Btn_Finish.Click();
        Wait(1);
        Assert.Equal((before, false, 2), (Coins, Result.Exists(), Shifts.Count(shift => shift.Job is not null)));
        Assert.True(Jobs.GC_SelectSpot.TargetObject.ActiveInTree && AppScene.HeaderMng!.MainUIGroup.Active);
    }

    /// <summary>Only the pay for the time is increased, and only once.</summary>
    [Fact]
    public void ATicketRaisesTheWagesOnce()
    {
        int before = Coins;
        Prepare("raise")();
        Until(() => Coins != before + Wages);
        int[] possible = [602, 802, 1203];
        Assert.Contains(Coins - before - TapCoins, possible);
        Wait(2);
        Assert.False(Result!.Button_Ad.IsInteractable);
        Result.Button_Next.Click();
        Until(() => !Result.Exists());
        Assert.Equal(2, Shifts.Count(shift => shift.Job is not null));
    }

    /// <summary>The job ends while the player is asked whether to stop it. He still can until the time at which it would have ended without tea.</summary>
    [Theory]
    [InlineData(0, false)]
    [InlineData(6, true)]
    public void AStopCountsUntilTheEndWithoutTea(int savedMinutes, bool isStopped)
    {
        Shifts[1].Job!.Shorten(savedMinutes, TrustedNow.Value!.Value);          // seven minutes were left
        Jobs.GC_SelectSpot.UpdateALLShiftParameter();
        Action stop = Prepare("stop");
        Until(() => Shifts[1].Btn_Finish.Node.ActiveInTree, withinSeconds: 430);
        stop();
        Wait(2);
        Assert.Equal(isStopped, !PPManager.HasKey(PPKey.Json_TimeJob_Playing(1)));
    }

    /// <summary>He would see an empty wall instead.</summary>
    [Fact]
    public void TheBoardIsThereWhenTheFindsCloseAndUntilTheScreenIsDark()
    {
        UIButton back = AppScene.HeaderMng!.Scene_header_btn_back;
        Node board = Jobs.GC_SelectSpot.TargetObject;
        Jobs.GC_Panel_TimeJob.Btn_Collection_Click();
        Wait(0.5);
        Assert.False(board.ActiveInTree);
        back.Click();
        Assert.True(board.ActiveInTree);
        Wait(0.5);
        back.Click();
        Wait(0.4);
        Assert.Equal(("MiniGame", true), (Scenes.Active, board.ActiveInTree && Shifts.Length > 0));
        Until(() => Scenes.Active == "Home" && Taps.Enabled);
    }

    [Fact]
    public void WhoCelebratesARenovationRisesFromBelow()
    {
        Jobs.SpotLvUPAnimation(JobSpot.dining, 2, "", null);
        Wait(0.01);
        Assert.True(Tree.First<StatusUP>()!.skaCharaStatusUp.PlaceOf("all").Position.Y < -Screen.Size.Y / 2f);
    }

    private static void SendAt(int shift, DateTime time)
    {
        DateTime now = TrustedNow.Value!.Value;
        string begin = time.ToStringFormat(PPManager.DateText);
        string sent = (time < now ? time : now).ToStringFormat(PPManager.DateText);
        PPManager.SetJson(PPKey.Json_TimeJob_Playing(shift), new Json_TimeJob_Playing { SpotLv = 1, SpotName = "bar", DataCreateTime = sent, StartTime = begin, SecondsPlayTime = 480 });
        PPManager.SetJson(PPKey.json_TimeJob_Reward(shift), new Json_TimeJob_Reward
        {
            RunCount = 1,
            CoinReward = TimeCoins,
            CoinBonus = [new() { Minutes = 5, Reward = TapCoins }],
            Item = [new() { Minutes = 6, Reward = AppItemKey.appitem_fever_normal }],
        });
    }

    private static void Press(PopupBtnIndex button) => AppScene.Popup!.GetShowPopupObjct()!.Get<PopUpManager>()!.GetUIButton(button).Click();

    /// <summary>Prepares everything up to the last tap, and returns that tap.</summary>
    private Action Prepare(string step)
    {
        SpotController dining = Jobs.GC_SelectSpot.TargetObject.GetBelow<SpotController>()!;
        switch (step)
        {
            case "send":
                return dining.uib_AddShift.Click;
            case "pay":
                return Shifts[0].Btn_Finish.Click;
            case "raise":
                Shifts[0].Btn_Finish.Click();
                Until(() => Result is { Button_Ad.IsInteractable: true });
                Result!.Button_Ad.Click();
                Wait(0.5);
                return () => Press(PopupBtnIndex.BtnTicket);
            case "stop":
                Shifts[1].Btn_Cancel.Click();
                break;
            case "shorten":
                Shifts[1].TimeRemainingObj.Tea!.btn_ItemS.Click();
                Wait(0.5);
                AppScene.Popup!.GetShowPopupObjct()!.GetBelow<UseMultipleItems>()!.Btn_Event_Click(1);
                break;
            default:
                dining.BtnUI_LvUpOK.Click();
                break;
        }
        Wait(0.5);
        return () => Press(PopupBtnIndex.Btn1);
    }
}
