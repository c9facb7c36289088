using System.Globalization;
using Game.App;
using Game.Engagement;
using Game.Framework;
using Game.MiniGame;

namespace Tests;

/// <summary>
/// What happens in the cabin by itself: coins collect in the basket, the spring runs down, and somebody works behind the door. Nothing is lost, and nothing is
/// paid twice.
/// </summary>
public sealed class CabinPurseTests() : SweeperTest(Rank)
{
    private const int Rank = 12;

    private static TapJobGame_MainManager Cabin => Tree.Find("SceneManager/TapJob")!.Get<TapJobGame_MainManager>()!;

    private static PopUp_Common? Window => ExtendedBehaviour.GC_PopupController.GetShowPopupObjct()?.Get<PopUp_Common>();

    private static DateTime Now => TrustedNow.Value!.Value;

    private static Json_TapJob_Mining Record => PPManager.GetJson<Json_TapJob_Mining>(PPKey.json_TapJob_Mining)!;

    [Theory]
    [InlineData(53.98, 53)]
    [InlineData(180, 180)]
    [InlineData(100_000, 180)]
    [InlineData(-5, 0)]                                  // the clock of another device was ahead
    public void TheBasketHoldsWholeMinutesUpToThreeHours(double minutes, int counted)
    {
        var rank = new MiniGame_UserInfoTable { MiningGetCoin = 2.3, MiningGetExp = 4 };
        Assert.Equal(new CoinBox(counted, (int)(counted * 2.3), counted * 4), CoinBox.After(TimeSpan.FromMinutes(minutes), rank));
    }

    [Theory]
    [InlineData(0, "", 3600, 0)]
    [InlineData(600, "", 3000, 1)]
    [InlineData(600, "wind", 3300, 0)]
    [InlineData(600, "wind run300", 3000, 0)]            // the time for which it was wound up is used first
    [InlineData(3599, "run2", 0, 0)]
    [InlineData(3610, "wind", 300, 0)]
    [InlineData(3600, "wind wind wind wind wind", 1500, -1)]
    public void TheSpringRunsDownAndIsWoundUp(int elapsed, string what, int left, int canBeWound)
    {
        var spring = new SpringEnergy(elapsed, 0, 0);
        foreach (string step in what.Split(' ', StringSplitOptions.RemoveEmptyEntries))
            spring = step == "wind" ? spring.Wound() : spring.After(int.Parse(step[3..], CultureInfo.InvariantCulture));
        Assert.Equal(left, spring.Left);
        if (canBeWound != 0)
            Assert.Equal(canBeWound > 0, spring.CanBeWound);
    }

    /// <summary>Whether the player empties the basket, doubles the coins or declines: the coins and the new state of the basket are saved together.</summary>
    [Theory]
    [InlineData(PopupCallback.Button1, 1)]
    [InlineData(PopupCallback.BtnMovieAds, 2)]
    public void TheBasketPaysOnce(PopupCallback button, int factor)
    {
        AppItemMnager.AddItemValue(AppItemKey.appitem_adskip, 1, sync: false);
        Enter(minutesAgo: 100);
        int coins = CoinManager.GetCoinSumValue;
        Open();
        Press(button);
        if (button == PopupCallback.BtnMovieAds)
        {
            Until(() => Window is { } window && window.Node.Find("Fields/Buttons/Button_Ticket") is { Active: true });
            Press(PopupCallback.BtnTicket);
        }
        int worth = (int)(100 * UserInfoManager.UserInfoTable[Rank].MiningGetCoin) * factor;
        Until(() => CoinManager.GetCoinSumValue != coins);
        Assert.Equal(coins + worth, CoinManager.GetCoinSumValue);
        Assert.InRange((Now - DateTime.ParseExact(Record.StartTime, PPManager.DateText, CultureInfo.InvariantCulture)).TotalSeconds, -2, 10);
        Assert.InRange((NotificationsManager.Waiting[3].At - Now).TotalMinutes, 179, 181);
        Assert.Equal(factor == 2 ? 0 : 1, AppItemMnager.GetItemData(AppItemKey.appitem_adskip)!.HaveValue);
        Wait(1);
        Press(PopupCallback.ButtonClose);
        Until(() => !Cabin.isMiningPopup);
        Open();
        Assert.True(Window!.GetUIButton(PopupBtnIndex.Btn1).IsGreyedOut);
    }

    /// <summary>Records from an older version, and unreadable ones, are corrected.</summary>
    [Fact]
    public void AnOldFillingIsLiftedToThreeHours()
    {
        PPManager.SetJson(PPKey.json_TapJob_Mining, new Json_TapJob_Mining { StartTime = "gestern", MaxMinutes = 5 });
        Enter(minutesAgo: null);
        Until(() => Record.MaxMinutes == CoinBox.MostMinutes);
        Assert.Equal(0, Cabin.GC_Mining.GetMiningCoin);
    }

    /// <summary>He stops when his strength runs out, and continues when he is wound up for a ticket.</summary>
    [Fact]
    public void TheHelperSweepsOnWhenHeIsWoundUpAgain()
    {
        AppItemMnager.AddItemValue(AppItemKey.appitem_adskip, 1, sync: false);
        PPManager.SetInt(PPKey.int_TapJob_AutoModeElapsedSeconds, SpringEnergy.Most - 2);
        Enter(minutesAgo: 0);
        TapJob_AutoModeEnergy spring = Cabin.GC_AutoModeEnergy;
        spring.Btn_AutoMode_Click(true);
        Until(() => !spring.isAutoModeEnergy);
        Wait(3);
        Assert.Equal(SpringEnergy.Most, PPManager.GetInt(PPKey.int_TapJob_AutoModeElapsedSeconds));
        Assert.False(Device.Current.IsKeptAwake);       // otherwise the monitor would stay on all night
        spring.Btn_Battery_Click();
        Until(() => Window is not null);
        Press(PopupCallback.BtnTicket);
        Until(() => spring.isAutoModeEnergy);
        Assert.Equal((300, 1, 0), (PPManager.GetInt(PPKey.int_TapJob_AutoEnergyStock), PPManager.GetInt(PPKey.int_TapJob_AutoEnergyChargeCount),
            AppItemMnager.GetItemData(AppItemKey.appitem_adskip)!.HaveValue));
        Until(() => spring.AutoModeEnergy < 298);
        Assert.True(Device.Current.IsKeptAwake);
    }

    [Theory]
    [InlineData(null, "cleaning/works_assist_door_close", false)]
    [InlineData(5, "cleaning/works_assist_door_open", true)]
    [InlineData(10, "cleaning/works_assist_door_open", false)]
    public void TheDoorShowsWhetherAJobIsRunning(int? minutesAgo, string picture, bool isTimeShown)
    {
        if (minutesAgo is { } ago)
        {
            string start = Now.AddMinutes(-ago).ToString(PPManager.DateText, CultureInfo.InvariantCulture);
            PPManager.SetJson(PPKey.Json_TimeJob_Playing(0), new Json_TimeJob_Playing { SpotName = "dining", SpotLv = 1, DataCreateTime = start, StartTime = start, SecondsPlayTime = 480 });
            PPManager.SetJson(PPKey.json_TimeJob_Reward(0), new Json_TimeJob_Reward());
        }
        Enter(minutesAgo: 0);
        UIbtn_Door door = Cabin.GC_MainUI.TargetObject.Part<UIbtn_Door>("Door");
        Wait(0.1);
        Assert.Equal((picture, isTimeShown), (door.img_Door.Sprite!.Name, door.TimeLeft.Node.ActiveInTree));
    }

    private static void Press(PopupCallback button) => Window!.Btn_Click_Event((int)button);

    private void Open()
    {
        Cabin.GC_Mining.Btn_MiningReward_Click();
        Until(() => Window?.TemplateObject?.Get<MiningReward>() is not null);
        Wait(0.5);
    }

    private void Enter(double? minutesAgo)
    {
        if (minutesAgo is { } minutes)
        {
            PPManager.SetJson(PPKey.json_TapJob_Mining, new Json_TapJob_Mining
            {
                StartTime = Now.AddMinutes(-minutes).AddSeconds(-30).ToString(PPManager.DateText, CultureInfo.InvariantCulture), MaxMinutes = CoinBox.MostMinutes,
            });
        }
        SceneLoadManager.Instance!.LoadScene(SceneName.MiniGame);
        Until(() => Scenes.Active == "MiniGame" && Taps.Enabled && Cabin.TapGameMainObj.Active);
    }
}
