using Game.App;
using Game.Engagement;
using Game.Framework;
using Game.MiniGame;
using Game.Ui;

namespace Tests;

/// <summary>The cleaning of the cabin in the whole game: what cannot happen at the same time, and that nothing is lost or paid twice.</summary>
public sealed class CabinTests : GameOnServers
{
    private const int Paper = 20;
    private const int NoLesson = 99;

    private static readonly string[] Fever = [PPKey.int_TapJob_FeverMode, PPKey.int_TapJob_FeverModeSecond, PPKey.int_TapJob_FeverModeTimeRemaining];

    public CabinTests()
    {
        NewPlayer();
        ReadAllNews();
        GoToTitle();
        PPManager.SetInt(PPKey.int_Tutorial_TapGame, NoLesson);
        PPManager.SetInt(PPKey.int_Tutorial_StorySelect, NoLesson);
        GlobalData.MiniGame_Mode = MiniGameMode.TapJob;
    }

    private static TapJobGame_MainManager Cabin => Tree.Find("SceneManager/TapJob")!.Get<TapJobGame_MainManager>()!;

    private static TapJobGame_Trash Trash => Cabin.GC_Trash;

    private static string Floor => PPManager.GetString(PPKey.string_TapJob_Trash);

    private static int Exp => UserInfoManager.GetUserInfo.Exp;

    /// <summary>Each row is a state, each column something that can happen in it.</summary>
    [Theory]
    //          state       a piece is taken, she sits down, buttons unlock, a new rank is told
    [InlineData("nothing", true, true, true, true)]
    [InlineData("sweeping", true, false, true, false)]
    [InlineData("break", true, false, true, true)]
    [InlineData("fever", true, false, false, false)]
    [InlineData("bell", false, false, false, false)]
    [InlineData("auto", false, false, true, false)]
    [InlineData("coin box", true, true, true, false)]
    public void WhatGoesOnExcludesOtherThings(string state, bool takes, bool sitsDown, bool unlocks, bool announcesRank)
    {
        Enter("0000");
        Begin(state);
        Cabin.UILock(true);
        Cabin.UILock(false);
        Assert.Equal(unlocks, AppScene.HeaderMng!.Menu_btn_home.IsInteractable);
        bool sat = Cabin.SpineCharacter_Manual.isBreakAnimation;
        Cabin.GC_CharacterMove.Btn_BreakAnimation_Click();
        Assert.Equal(sitsDown, !sat && Cabin.SpineCharacter_Manual.isBreakAnimation);
        if (sitsDown)
            Until(() => !Cabin.SpineCharacter_Manual.isBreakAnimation);
        TrashObject piece = Pieces().Last(piece => piece.isTrashTap);
        Touch(piece);
        Assert.Equal(takes, !piece.isTrashTap);
        Trash.ClearList_Trf_StackTrash();
        if (state == "sweeping")
            Begin(state);
        UserInfoManager.Save_UserInfo(new Json_UserInfo { Lv = 2, Exp = 500 }, isRankUp: false, sync: false);
        Cabin.isPlayRankUPAnimation = true;
        Wait(0.1);
        Assert.Equal(announcesRank, !Cabin.isPlayRankUPAnimation);
    }

    /// <summary>At the first rank, a piece of dirt appears every five seconds.</summary>
    [Theory]
    [InlineData("00000", 23, 9)]
    [InlineData("00000", 4, 5)]
    [InlineData("000000000000000", 1000, 20)]
    [InlineData("00000000000000000000", null, 20)]
    [InlineData("00", -1000, 2)]                         // the clock was set back
    [InlineData("00", null, 3)]
    [InlineData("0x9\n0", 0, 2)]                         // only dirt that is possible there is shown
    public void DirtComesWhileNobodyLooks(string before, int? secondsAgo, int after)
    {
        Enter(before, secondsAgo);
        Assert.Equal((after, after), (Trash.Count, Pieces().Length));
        Assert.Equal(after < 20, PPManager.HasKey(PPKey.time_TapJob_LastTrashCreate));
    }

    /// <summary>No new rank is shown while somebody else is cleaning.</summary>
    [Fact]
    public void WhoLeavesBeforeHisNewRankIsToldHearsOfItLater()
    {
        UserInfoManager.Save_UserInfo(new Json_UserInfo { Exp = 490 }, isRankUp: false, sync: false);
        Enter("0");
        Begin("auto");
        Until(() => Floor == "");
        Wait(3);
        Assert.False(AppScene.Popup!.isShowCustomPopup);
        Leave();
        Enter(null);
        Until(() => AppScene.Popup!.isShowCustomPopup, withinSeconds: 3);
    }

    /// <summary>The files on the disk after each frame are what a player would find if the game were killed then.</summary>
    [Fact]
    public void AKilledGameHasPaidForWhatIsGone()
    {
        Enter("000000");
        Array.ForEach(Pieces(), Touch);
        var found = new HashSet<(int Left, int Exp)>();
        for (int frame = 0; frame < 250; frame++)
        {
            using (SaveFiles files = Killed(frame))
                found.Add((Text(files, PPKey.string_TapJob_Trash).Length, JsonRecord.Read<Json_UserInfo>(Text(files, PPKey.json_UserInfo))?.Exp ?? 0));
            Wait(0.01);
        }
        Assert.True(found.Count > 2);
        Assert.All(found, state => Assert.Equal((6 - state.Left) * Paper, state.Exp));
    }

    [Fact]
    public void AFeverGoesOnWhereItWasLeft()
    {
        AppItemMnager.AddItemValue(AppItemKey.appitem_fever_ex, 1, sync: false);
        Enter("0000000000000000000");
        Begin("fever");
        Assert.Equal(new string('2', 20), Floor);
        Assert.Equal(19 * Paper, Exp);
        Wait(3);
        Leave();
        int left = PPManager.GetInt(PPKey.int_TapJob_FeverModeTimeRemaining);
        Assert.InRange(left, 5, 8);
        Enter(null);
        Assert.True(Cabin.isPlayingFiverMode);
        double begin = Clock.RealTime;
        Until(() => !Cabin.isPlayingFiverMode);
        Assert.InRange(Clock.RealTime - begin, left - 1.5, left + 1.5);
        Until(() => !Array.Exists(Fever, PPManager.HasKey));
        Assert.Equal(enumCleaningMode.Manual, TapJobGame_MainManager.SelectCleaningMode);
    }

    [Fact]
    public void ManyCoinsMakeFewSounds()
    {
        Enter("0000000000000000000");
        Begin("fever");
        Until(() => Coins().Any());
        Assert.InRange(Coins().Count(), 1, 2);          // one for coins and one for experience

        static IEnumerable<PlayingSound> Coins() => Sound.All.Where(sound => sound.Name.EndsWith("coinget", StringComparison.Ordinal));
    }

    [Fact]
    public void ANewDayWaitsForTheEndOfAFever()
    {
        Enter("000");
        Begin("fever");
        LoginBonusManager._CampaginList = [new CampaignData { CampaignID = 99, Rewards = "appitem_coin=1@appitem_coin=1", BonusLimitDates = "2020/01/01-2100/01/01" }];
        PPManager.SetDataTime(PPKey.string_LoginBonus_DateReceived, Clock.Date.AddDays(-1));
        Cabin.SceneManager.Call_CheckChangeDey();
        Wait(5);
        Assert.False(AppScene.Popup!.isHavePopupShowing);
        Until(() => AppScene.Popup!.isHavePopupShowing);
        Assert.False(Cabin.isPlayingFiverMode);
        Cabin.isPlayRankUPAnimation = true;             // a new rank does not close this popup
        Wait(2);
        AppScene.Popup.GetShowPopupObjct()!.Get<PopUpManager>()!.PressCloseButton();
        Until(() => Scenes.Active == "Title");
    }

    [Fact]
    public void AfterAFeverNoLunchComesUntilTheBellHasRung()
    {
        Enter("000");
        Begin("fever");
        Until(() => !Cabin.isPlayingFiverMode);
        Node lift = Cabin.TapGameUIObj.Part("PresentBox");
        Wait(185);                                      // one that comes after three minutes would be there now
        Assert.Empty(lift.Children);
        Begin("bell");
        Until(() => lift.Children.Count > 0, withinSeconds: 240);
    }

    /// <summary>There is too much dirt to count each piece, so all of it is counted together with the next single piece.</summary>
    [Fact]
    public void WhatIsSweptInAFeverIsCountedAfterIt()
    {
        Enter("000");
        Begin("fever");
        Leave();
        Assert.Equal(3, PPManager.GetInt(PPKey.int_TapJob_TempTrashCount));
        Array.ForEach(Fever, key => PPManager.DELETE_KEY(key));
        Enter("0");
        int before = PPManager.GetInt(PPKey.int_Mission_Garbage);
        Touch(Pieces()[0]);
        Until(() => Floor == "");
        Assert.False(PPManager.HasKey(PPKey.int_TapJob_TempTrashCount));
        Assert.Equal(before + 4, PPManager.GetInt(PPKey.int_Mission_Garbage));
    }

    [Fact]
    public void TheScissorsLeaveTheFloorAsItWas()
    {
        Enter("001200");
        Cabin.Create_HelpBell(isGold: false, addExp: 0, helpChara: 5);
        int before = Exp;
        Until(() => Pieces().Length == 20);
        Assert.All(Pieces(), piece => Assert.Equal("trash_r", piece.Node.Name));
        Assert.Equal("001200", Floor);                   // if the game is killed now, nothing is lost
        Until(() => !Cabin.isPlayBellAnimation);
        Assert.StartsWith("001200", Floor);
        Assert.Equal(before + 20 * 25, Exp);
    }

    /// <summary>The player can only leave the lesson by completing it. It is not given to players with a higher rank, because it would reset that.</summary>
    [Theory]
    [InlineData(2, 1, true)]
    [InlineData(2, 99, false)]
    [InlineData(3, 1, false)]
    public void TheFirstLessonComesOnceAndIsNotLeft(int rank, int saved, bool isTaught)
    {
        PPManager.SetInt(PPKey.int_Tutorial_TapGame, saved);
        UserInfoManager.SetUserInfo(new Json_UserInfo { Lv = rank, Exp = UserInfoManager.UserInfoTable[rank].RankExp });
        Enter("0000");
        Cabin.UILock(false);                            // as in the part of the lesson that offers a fever
        Wait(0.1);
        UIbtn_Door door = Cabin.GC_MainUI.TargetObject.Part<UIbtn_Door>("Door");
        Assert.Equal((isTaught, isTaught), (door.Button.IsGreyedOut, door.img_TextCenter.Color.R < 1f));    // its sign, too
        Assert.Equal(isTaught, AppScene.HeaderMng!.Menu_btn_home.IsGreyedOut);
        Assert.Equal(isTaught ? 1 : rank, UserInfoManager.GetUserInfo.Lv);
    }

    /// <summary>The game was closed during the lesson. Its highlighted controls are copies.</summary>
    [Fact]
    public void TheLessonThatContinuesShowsTheRank()
    {
        PPManager.SetInt(PPKey.int_Tutorial_TapGame, Tutorial_TapGame.Buttons);
        UserInfoManager.SetUserInfo(new Json_UserInfo { Lv = 2, Exp = UserInfoManager.UserInfoTable[2].RankExp });
        Enter("0000");
        Wait(1);
        Assert.Contains(TutorialManager.tutorialNavi!.GetCreateField.GetAllBelow<Text>(), text => text.Value == "2");
    }

    /// <summary>
    /// Whatever was happening when she left the cabin has either ended or continues. Nothing can be heard elsewhere, and nothing is left over.
    /// </summary>
    [Theory]
    [InlineData("nothing")]
    [InlineData("sweeping")]
    [InlineData("break")]
    [InlineData("fever")]
    [InlineData("bell")]
    [InlineData("auto")]
    [InlineData("lunch")]
    public void WhoeverComesBackThroughTheDoorFindsTheCabinInOrder(string state)
    {
        PPManager.SetString(PPKey.string_AppTutorial_Complete, "1111");
        Enter("0000");
        Begin(state);
        Wait(0.5);
        Cabin.SceneManager.SelectMiniGameMode(MiniGameMode.TimeJob);
        Wait(3);
        Assert.All(AudioManager.AudioManagerInstance!.PlayingSounds, sound => Assert.Equal("bgm/assist_bgm", sound.AudioID));
        Assert.True(Taps.Enabled && AppScene.HeaderMng!.Menu_btn_home.IsInteractable);
        Assert.Equal(Exp, AppScene.HeaderMng!.Common_LvMini.Get<Header_UserRank>()!.slider.Value);
        Assert.Equal(HeaderManager.Amount(CoinManager.GetCoinSumValue), AppScene.HeaderMng!.Common_Coin.Get<Header_Coin>()!.text_Value.Value);
        Cabin.SceneManager.SelectMiniGameMode(MiniGameMode.TapJob);
        Wait(0.1);
        Node room = Cabin.TapGameUIObj;
        Assert.Empty(room.Part("PresentBox").Children);
        Assert.Equal(state == "fever" ? 3 : 2, room.Children.Count);
        Assert.Equal(state == "fever", room.Part<UIButton>("MainUI/Controls/Btn_closet").IsGreyedOut);
        Assert.Equal(5, Cabin.TapGameMainObj.Children.Count);
        Until(() => !Cabin.isPlayingFiverMode);
        Touch(Pieces()[0]);
        Until(() => Trash.isCleanAnimation);
        Until(() => !Trash.isCleanAnimation);
    }

    /// <param name="floor">The dirt on the floor; null leaves it unchanged.</param>
    /// <param name="secondsAgo">When the last piece of dirt appeared; null if that is unknown. With the default, nothing new appears during the test.</param>
    private void Enter(string? floor, int? secondsAgo = -60)
    {
        const double WaySeconds = 1.5;
        if (floor is not null)
            PPManager.SetString(PPKey.string_TapJob_Trash, floor);
        if (secondsAgo is { } seconds)
            PPManager.SetDataTime(PPKey.time_TapJob_LastTrashCreate, Clock.Date.AddSeconds(WaySeconds - seconds));
        SceneLoadManager.Instance!.LoadScene(SceneName.MiniGame);
        Until(() => Scenes.Active == "MiniGame" && Taps.Enabled && Cabin.TapGameMainObj.Active);
    }

    private void Leave()
    {
        SceneLoadManager.Instance!.LoadScene(SceneName.Home);
        Until(() => Scenes.Active == "Home" && Taps.Enabled);
    }

    private void Begin(string state)
    {
        switch (state)
        {
            case "sweeping":
                Touch(Pieces()[0]);
                Until(() => Trash.isCleanAnimation);
                break;
            case "break":
                Cabin.PlayBreakAnimation();
                break;
            case "fever":
                Cabin.PlayFeverMod(enumCleaningMode.Fiver_Gold, 10);
                Until(() => Cabin.isPlayingFiverMode);
                break;
            case "bell":
                Cabin.Create_HelpBell(isGold: false, addExp: 0, helpChara: 1);
                break;
            case "auto":
                Cabin.GC_AutoModeEnergy.Btn_AutoMode_Click(true);
                break;
            case "coin box":
                Cabin.isMiningPopup = true;
                break;
            case "lunch":
                Cabin.TapGameUIObj.Part<TapJobGame_FeverPresentBox>("PresentBox").Create_FeverPresentBox(0f);
                break;
        }
    }

    private static TrashObject[] Pieces() => [.. Trash.GetParentPanel.Children.Select(piece => piece.Get<TrashObject>()!)];

    private static void Touch(TrashObject piece) => ((IPointerEnter)piece).OnPointerEnter(null!);
}
