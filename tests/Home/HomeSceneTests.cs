using Game.App;
using Game.Engagement;
using Game.Framework;
using Game.Home;
using Game.Story;

namespace Tests;

/// <summary>The lobby.</summary>
public sealed class HomeSceneTests : GameOnServers
{
    private static SM_Home Home => Tree.Tagged("SceneManager")!.Get<SM_Home>()!;

    private static Text Words => Home.goCharacterComment.Node.Part<Text>("Text");

    private static bool IsSpeaking => Home.goCharacterComment.Node.Scale.X > 0f && Words.Value != "";

    [Fact]
    public void ANewPlayerFindsTheFirstOfEverything()
    {
        Enter();
        Assert.Equal(("200000000000", "20", "210"), (PPManager.GetString("string_Home_Character"), PPManager.GetString("string_Home_Background")[..2], PPManager.GetString("string_Home_BGM")[..3]));
        Assert.Equal("bg_olvan", Home.SceneObject.CanvasBg!.Children.Single().Name);
    }

    /// <summary>If a save is older than a row in the table of people, it has no digit for it.</summary>
    [Fact]
    public void SomebodyNewOnBoardDoesNotEmptyTheLobby()
    {
        Enter();
        HomeSettingManager.Instance!.GetList_CharacterData().Add(new CharacterData { Index = PPKey.MAX_DATA_Home_Character });
        Home.CharacterSetting(false, true);
        Assert.Equal("200000000000", PPManager.GetString("string_Home_Character"));
    }

    /// <summary>Otherwise she would vanish for a moment whenever the settings of the lobby are closed.</summary>
    [Fact]
    public void WhoWasThereStaysUntilSomebodyElseIsInvited()
    {
        Enter();
        Puppet first = Home.Character.GetBelow<Puppet>()!;
        Home.CharacterSetting(false, true);
        Wait(0.1);
        Assert.True(first.Exists());
        HomeSettingManager.Instance!.UpdateStatusOfHomeCharacter(1, HomeStatus_Character.SetSecond);
        Home.CharacterSetting(false, true);
        Wait(0.1);
        Assert.Equal((false, 2), (first.Exists(), Home.Character.GetAllBelow<Puppet>().Count));
    }

    /// <summary>The news comes first. A tap makes her say the next thing at once; a button ends it.</summary>
    [Fact]
    public void SheSpeaksWhenThePlayerComesAndWhenHeAsks()
    {
        Enter();
        Until(() => AppScene.Popup!.isHavePopupShowing, 5);
        Wait(2);
        Assert.False(IsSpeaking);
        AppScene.Popup!.GetShowPopupObjct()!.Get<PopUpManager>()!.PressCloseButton();
        Until(() => IsSpeaking, 5);
        Until(() => !IsSpeaking, 12);
        Home.CharacterButton.Click();
        Until(() => IsSpeaking, 3);
        string first = Words.Value;
        for (int i = 0; i < 20 && Words.Value == first; i++)
        {
            Home.CharacterButton.Click();
            Wait(0.1);
        }
        Assert.NotEqual(first, Words.Value);
        Home.btn_Roulette_click();
        Wait(1);
        Assert.Equal((false, "01b"), (IsSpeaking, Home.Character.GetBelow<Puppet>()!.Current()!.Name));
    }

    /// <summary>Only one thing can be pressed then.</summary>
    [Fact]
    public void DuringALessonNobodySpeaksAndThereIsNoNews()
    {
        PPManager.SetInt(PPKey.int_Tutorial_StorySelect, Tutorial_StorySelect.AfterChapter1);
        Enter(hasLessons: true);
        Wait(3);
        Assert.Equal((false, false, Tutorial_StorySelect.ToChapter2), (IsSpeaking, Home.Buttoninfo.Interactable, PPManager.GetInt(PPKey.int_Tutorial_StorySelect)));
        Assert.DoesNotContain("present-cnt", Calls());
        Assert.NotNull(TutorialManager.tutorialNavi);
    }

    [Theory]
    [InlineData(TutorialManager.TUTORIAL_END_INDEX, 2)]
    [InlineData(1, 3)]                                   // the lesson does not come again for a player who has reached the rank without it
    public void AfterTheLastLessonTheNewsOpens(int lesson, int rank)
    {
        PPManager.SetInt(PPKey.int_Tutorial_StorySelect, Tutorial_StorySelect.ToWork);
        PPManager.SetInt(PPKey.int_Tutorial_TapGame, lesson);
        UserInfoManager.SetUserInfo(new Json_UserInfo { Lv = rank, Exp = UserInfoManager.UserInfoTable[rank].RankExp });
        Enter(hasLessons: true);
        Until(() => TutorialManager.tutorialNavi is not null, 5);
        while (TutorialManager.tutorialNavi is { } navi)
        {
            navi.btnFullScreen.Click();
            Wait(0.5);
        }
        Until(() => AppScene.Popup!.isHavePopupShowing, 5);
        Assert.Equal((true, false), (Home.Buttoninfo.Interactable, IsSpeaking));
    }

    /// <summary>Things that a row names but the room does not have are ignored.</summary>
    [Fact]
    public void ARoomShowsWhatItsRowNames()
    {
        Enter();
        Node room = Home.LoadBackground("bg_olvan", Home.SceneObject.CanvasBg!, "lantern@door/handle@far");
        Assert.Equal(["far", "lantern"], room.Children.Where(part => part.Active).Select(part => part.Name));
    }

    [Fact]
    public void TheWholeRoomIsSeenUntilTheNextTap()
    {
        Enter();
        Home.btn_FullView_click();
        Wait(0.5);
        Group controls = Home.SceneObject.Panel_UI!.Part<Group>("HomeModal/MainContents");
        Assert.Equal((0f, false), (controls.Alpha, AppScene.HeaderMng!.MainUIGroup.Active));
        Assert.True(((IBackKeyScene)Home).CloseByBackKey());
        Wait(0.5);
        Assert.Equal((1f, true), (controls.Alpha, AppScene.HeaderMng.MainUIGroup.Active));
    }

    /// <summary>When a computer wakes up, it often has no network for some seconds. The offer to double the prize was gone then.</summary>
    [Fact]
    public void ThePrizeOfTheWheelIsStillShownAfterASleep()
    {
        ReadAllNews();
        Enter();
        Home.btn_Roulette_click();
        Roulette_Mng wheel = Tree.First<Roulette_Mng>()!;
        Until(() => wheel.BaseButton.IsInteractable);
        wheel.BaseButton.Click();
        Wait(1);
        wheel.BaseButton.Click();
        Until(() => AppScene.Popup!.isHavePopupShowing);
        Node? prize = AppScene.Popup!.GetShowPopupObjct();
        Network.IsCut = true;
        World.Current.Pause(true);
        World.Current.Pause(false);
        Wait(2);
        Assert.Same(prize, AppScene.Popup.GetShowPopupObjct());
    }

    /// <summary>It stands behind its explanation. The question whether to try again replaces that, and the wheel stayed behind, blurred.</summary>
    [Fact]
    public void TheWheelComesBackAfterASleep()
    {
        ReadAllNews();
        Enter();
        Home.btn_Roulette_click();
        Roulette_Mng wheel = Tree.First<Roulette_Mng>()!;
        Until(() => wheel.BaseButton.IsInteractable);
        wheel.PopupRouletteInfo();
        Wait(1);
        Network.IsCut = true;
        World.Current.Pause(true);
        World.Current.Pause(false);
        Wait(2);
        Network.IsCut = false;
        AppScene.Popup!.GetShowPopupObjct()!.Get<PopUpManager>()!.Btn_Click_Event((int)PopupBtnIndex.Btn1);
        Wait(2);
        Assert.Equal((false, AppScene.Popup.PopupPanel), (AppScene.Popup.isHavePopupShowing, wheel.Node.Parent));
    }

    private void Enter(bool hasLessons = false)
    {
        NewPlayer();
        if (!hasLessons)
            OpeningChapter.Skip();
        SceneLoadManager.Instance!.LoadScene(SceneName.Home);
        Until(() => Scenes.Active == "Home" && Taps.Enabled && Home.Character.Children.Count > 0);
    }
}
