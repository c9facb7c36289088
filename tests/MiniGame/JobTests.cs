using Game.App;
using Game.Framework;
using Game.Framework.Util;
using Game.MiniGame;

namespace Tests;

/// <summary>The jobs on board, in the whole game: whoever has worked is paid once, whatever happens meanwhile.</summary>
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
        Scenes.Open("Title");
        Until(() => Scenes.Active == "Title" && Taps.Enabled);
        PPManager.SetString(PPKey.string_AppTutorial_Complete, $"{NoLesson}");
        PPManager.SetJson(PPKey.json_UserInfo, new Json_UserInfo { Lv = 20, Exp = 95500 });         // no new rank comes between
        for (int shift = 0; shift < 2; shift++)
        {
            string begin = Clock.Date.AddHours(shift - 5).ToStringFormat(PPManager.DateText);
            PPManager.SetJson(PPKey.Json_TimeJob_Playing(shift), new Json_TimeJob_Playing { SpotLv = 1, SpotName = "bar", DataCreateTime = begin, StartTime = begin, SecondsPlayTime = 480 });
            PPManager.SetJson(PPKey.json_TimeJob_Reward(shift), new Json_TimeJob_Reward { RunCount = 1, CoinReward = TimeCoins, CoinBonus = [new() { Minutes = 5, Reward = TapCoins }] });
        }
        GlobalData.MiniGame_Mode = MiniGameMode.TimeJob;
        SceneLoadManager.Instance!.LoadScene(SceneName.MiniGame);
        Until(() => Scenes.Active == "MiniGame" && Taps.Enabled && Shifts.Count(shift => shift.Btn_Finish.Node.ActiveInTree) == 2);
    }

    private static TimeJobGame_MainManager Jobs => Tree.Find("SceneManager/TimeJob")!.Get<TimeJobGame_MainManager>()!;

    private static ShiftController[] Shifts => [.. Jobs.GC_SelectSpot.TargetObject.Part("Shift/List").Children.Select(shift => shift.Get<ShiftController>()).OfType<ShiftController>()];

    private static Result_Popup? Result => Tree.Tagged("SceneManager")!.Get<SM_MiniGame>()!.SceneObject.CanvasUI!.GetBelow<Result_Popup>();

    private static int Coins => CoinManager.GetCoinSumValue;

    /// <summary>What lies on the disk after each frame is what a player finds whose game was killed then.</summary>
    [Fact]
    public void AKilledGameHasPaidOrKeepsTheJob()
    {
        int before = Coins;
        Shifts[0].Btn_Finish.Click();
        var found = new HashSet<(bool IsJobThere, int Coins)>();
        for (int frame = 0; frame < 60; frame++)
        {
            using (SaveFiles files = Killed(frame))
                found.Add((Text(files, PPKey.Json_TimeJob_Playing(0)) != "", JsonRecord.Read<json_CoinKey>(Text(files, PPKey.json_User_Coin))?.StockFree ?? 0));
            Wait(0.01);
        }
        Assert.Contains((false, before + Wages), found);
        Assert.All(found, state => Assert.Equal(state.IsJobThere ? before : before + Wages, state.Coins));
    }

    /// <summary>Another device may have been paid, or the work may have been left there.</summary>
    [Fact]
    public void AJobThatIsGonePaysNothing()
    {
        int before = Coins;
        ShiftController shift = Shifts[0];
        shift.Job!.DeleteData();
        shift.Btn_Finish.Click();
        Wait(1);
        Assert.Equal((before, false, 1), (Coins, Result.Exists(), Shifts.Count(shift => shift.Job is not null)));
        Assert.True(Jobs.GC_SelectSpot.TargetObject.ActiveInTree && AppScene.HeaderMng!.MainUIGroup.Active);
    }

    /// <summary>More is paid for the time alone, and once.</summary>
    [Fact]
    public void ATicketRaisesTheWagesOnce()
    {
        AppItemMnager.AddItemValue(AppItemKey.appitem_adskip, 2, sync: false);
        int before = Coins;
        Shifts[0].Btn_Finish.Click();
        Until(() => Result is { Button_Ad.IsInteractable: true });
        Result!.Button_Ad.Click();
        Wait(0.5);
        AppScene.Popup!.GetShowPopupObjct()!.Get<PopUpManager>()!.GetUIButton(PopupBtnIndex.BtnTicket).Click();
        Until(() => Coins != before + Wages);
        int[] possible = [602, 802, 1203];
        Assert.Contains(Coins - before - TapCoins, possible);
        Wait(2);
        Assert.False(Result!.Button_Ad.IsInteractable);
        Result.Button_Next.Click();
        Until(() => !Result.Exists());
        Assert.Single(Shifts, shift => shift.Job is not null);
    }
}
