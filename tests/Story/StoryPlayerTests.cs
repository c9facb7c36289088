using Game.App;
using Game.Framework;
using Game.Story;
using static Game.Story.GameMainController;

namespace Tests;

/// <summary>Small scripts, played like a player does, by asking for the next line.</summary>
public sealed class StoryPlayerTests() : StoryTest("gameanimation", "chara", "insert")
{
    private GameMainController Story => Scene.MainController;

    private GameAutoSaveController Flags => Scene.SaveController;

    private string Line => Story.GetCurrentRowData.Index_Serif;

    [Fact]
    public void ABlockLeadsToTheNextAndTheLastBackToTheSearch()
    {
        Start(Row("one", "s1"), Row("one"), Row("two", "e1", next: "s2"), Row("three", "s2-e"));
        Assert.Equal((GameMode.TalkMode, GameUIMode.TalkUI, "one"), (Story.CurrentGameMode, Story.CurrentGameUIMode, Line));
        Next();
        Next();
        Assert.Equal("two", Line);
        Next();
        Assert.Equal(("three", "s2", "true"), (Line, Flags.GetFlag("Current_CSVTag"), Flags.GetFlag("s2")));
        Next();
        Assert.Equal((GameMode.SearchMode, GameUIMode.SearchUI), (Story.CurrentGameMode, Story.CurrentGameUIMode));
        Assert.Equal(["three", "two", "one"], Story.LogText.Select(entry => entry.Split('\n')[1]));
    }

    [Theory]
    [InlineData("""{"has_tools": false, "customtag": ""}""", false)]
    [InlineData("""{"customtag": ""}""", true)]
    public void WhoHasNeitherBagNorNotesDoesNotSeeTheirButtons(string header, bool hasTools)
    {
        Start("""{"has_tools": false, "customtag": ""}""", Row("one", "s1-e"));       // the previous stage
        Start(header, Row("one", "s1-e"));
        Next();
        Assert.Equal((true, hasTools, hasTools), (Story._SearchUI.Active, Story._SearchUI.Part("btn_info").Active, Story._SearchUI.Part("ButtonItemsMenu").Active));
    }

    [Fact]
    public void TheNextLineBeginsWithinFourFrames()
    {
        Start(Row("one", "s1"), Row("two"), Row("three", "e1", next: "s2"), Row("four", "s2-e"));
        foreach (string line in (string[])["two", "three", "four"])
        {
            Pass(1f);
            Story._TalkUI.NextTextPlease!();
            Pass(4 / 60f - 0.001f);
            Assert.Equal((line, true), (Story._TalkUI.TextSerif.Value, Story._TalkUI.TextSerif.ShownLetters > 0));
        }
    }

    [Fact]
    public void ALineComesAfterTheActionsOfItsRowAndNobodyGetsTheNextBeforeIt()
    {
        Start(Row("one", "s1"), Row("two", actions: "wait#0.4@tap_set#lamp:lit@wait#0.4@tap_anothertag_set#copy:lamp"), Row("three"));
        Next();
        Next();
        Story.SkipTalk();
        Assert.Equal("two", Line);
        Assert.Single(Story.LogText);
        Pass(0.5f);
        Assert.Equal(("lit", ""), (Flags.GetFlag("lamp"), Flags.GetFlag("copy")));
        Pass(0.5f);
        Assert.Equal(("lit", 2), (Flags.GetFlag("copy"), Story.LogText.Count));
        Next();
        Assert.Equal("three", Line);
    }

    [Fact]
    public void ABlockCostsHealthOnceAndTheLastOfItLeadsToTheBlockForThat()
    {
        Start(
            Row("one", "s1", damage: "0.6"), Row("two", effect: "miss", damage: "no number"), Row("three", effect: "miss"), Row("four", "e1"),
            Row("five", "s2"), Row("six", "e2", effect: "miss"),
            Row("lost", "teiji_gameover-e"));
        World.Log.Clear();
        Next(4);
        Assert.Equal(GameMode.SearchMode, Story.CurrentGameMode);
        Assert.Contains("line 2", Assert.Single(World.Log.Errors).Text, StringComparison.Ordinal);
        World.Log.Clear();
        Story.StartTalkWithTag("s2");
        Next(2);
        Assert.Equal("lost", Line);
        Next();
        Assert.Equal(GameMode.SearchMode, Story.CurrentGameMode);       // the player can look around now
    }

    [Fact]
    public void ASkipGoesToTheEndOfTheBlockAndOn()
    {
        Start(
            Row("one", "s1"), Row("two", actions: "tap_set#two:seen"), Row("three", "e1", next: "s2", actions: "wait#0.2@tap_set#three:seen"),
            Row("four", "s2-e"));
        Scene.ButtonConfig_Click("btn_skip");
        Story.SkipTalk();
        Pass(1f);
        Assert.Equal(("four", "seen", "seen"), (Line, Flags.GetFlag("two"), Flags.GetFlag("three")));
        Assert.Equal(["four", "three", "two", "one"], Story.LogText.Select(entry => entry.Split('\n')[1]));
        Next();
        Story.SkipTalk();                               // there is nothing to skip while the player looks around
        Pass(1f);
        Assert.Equal((GameMode.SearchMode, "four"), (Story.CurrentGameMode, Line));
    }

    /// <summary>Skipped rows have the same effects on the story as rows that are read.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void WhatSkippedRowsChangeIsChanged(bool skips)
    {
        Start(
            Row("one", "s1", damage: "0.3"), Row("two", actions: "tap_set#lamp:lit@wait#5@tap_anothertag_set#copy:lamp"), Row("three", effect: "miss", damage: "0.5"),
            Row("four", actions: "delete_key#lamp@delete_item#iteminfo_wick_1", damage: "0.1"), Row("five", effect: "gauss_end"), Row("six", effect: "kaisounofade_end"),
            Row("seven", "e1"));
        Scene.ItemsController.ListItemsData.Add(new GameItemData { ItemID = "iteminfo_wick_1" });
        Scene.ItemsController.AddItemInfo("iteminfo_wick_1", isShowPopup: false);
        ScreenEffects.Main.Sepia = ScreenEffects.Main.Blur = 1f;
        if (skips)
        {
            Story.SkipTalk();
            Pass(1f);
        }
        for (int i = 0; i < 20 && Story.CurrentGameMode == GameMode.TalkMode; i++)
        {
            Next();
            Pass(i == 0 ? 5f : 1f);
        }
        Assert.Equal(("", "lit", 0), (Flags.GetFlag("lamp"), Flags.GetFlag("copy"), Scene.ItemsController.ListCurrentItems.Count));
        Assert.Equal((0f, 0f), (ScreenEffects.Main.Blur, ScreenEffects.Main.Sepia));
        Assert.False(Story.SetHealthPointDiff(0.5m, isSmooth: false));    // half is already lost
    }

    [Fact]
    public void ASkipDoesNothingTwice()
    {
        Start(Row("one", "s1"), Row("two", "e1", next: "s2", actions: "tap_set#bun:eaten"), Row("three", "s2-e"));
        Next();
        Flags.DeleteFlag("bun");
        Story.SkipTalk();
        Pass(1f);
        Assert.Equal(("three", ""), (Line, Flags.GetFlag("bun")));
    }

    [Fact]
    public void NoTextModeLeadsOnWhileTheStoryIsOnItsWay()
    {
        GameCSVData elsewhere = Row("two", "s2");
        elsewhere.Index_Bg = "bg_white";
        Start(Row("one", "s1-e", next: "s2"), elsewhere, Row("three", "e2"));
        Next(20);
        Pass(4f);
        Assert.Equal(("two", "two"), (Line, Story._TalkUI.TextSerif.Value));
        Assert.Empty(Scene.SceneObjects.goOverlay.Children.ToArray());
    }

    [Fact]
    public void WhoDoesNotComeAlongIsNotSeenInTheNextPlace()
    {
        GameCSVData here = Row("one", "s1-e", next: "s2");
        here.Index_Main_StandChara = "43";
        GameCSVData elsewhere = Row("two", "s2-e");
        elsewhere.Index_Bg = "bg_white";
        Start(here, elsewhere);
        Node closeUp = Scene.CharacterStandingController.Panel_MainCharacter.Children[0];
        Assert.True(closeUp.Active);
        Next();
        Pass(2f);                                       // fades in from black
        Assert.False(closeUp.Exists());
    }

    [Fact]
    public void AnInsertedPictureIsGoneInTheNextPlace()
    {
        GameCSVData here = Row("one", "s1-e", next: "s2");
        here.Index_Illust = "insert_wick_1";
        GameCSVData elsewhere = Row("two", "s2-e");
        elsewhere.Index_Bg = "bg_white";
        Start(here, elsewhere);
        Assert.Single(Scene.StillController.InsertPanel.Children.ToArray());
        Next();
        Pass(2f);                                       // fades in from black
        Assert.Empty(Scene.StillController.InsertPanel.Children.ToArray());
    }

    [Fact]
    public void AQuestionHoldsTheStoryUntilItsAnswer()
    {
        Start(
            Row("one", "s1", next: "qA@lamp-qB", question: "locked-open", actions: "tap_set#asked:yes"),
            Row("", "qB", next: "qC-qD", question: "this-that"),        // the question comes immediately
            Row("two", "qC", next: "q1-q2", question: "a-b-c"));
        Next(2);
        Assert.Equal(("one", true), (Line, Story.BlockingKeyboard));
        Assert.Equal("open", Assert.Single(Story._QuestionMenuUI.GetAllBelow<Text>()).Value);        // the other answer needs a lamp
        Flags.DeleteFlag("asked");
        Story.SkipTalk();
        Assert.Equal("", Flags.GetFlag("asked"));       // a question cannot be skipped
        Answer("open");
        Assert.Equal(("", true, "open"), (Line, Story.BlockingKeyboard, Flags.GetFlag("QuestionTag_qB")));
        Answer("this");
        Assert.Equal(("two", false, false), (Line, Story.BlockingKeyboard, Story._QuestionMenuUI.Active));
        Next();                                         // this question cannot be answered
        Assert.Equal((GameMode.SearchMode, false), (Story.CurrentGameMode, Story.BlockingKeyboard));
        Assert.Single(World.Log.Errors);
        World.Log.Clear();
    }

    [Fact]
    public void AnInterrogationBeginsWithItsFirstBlock()
    {
        Start(
            Row("one", "s1-e", next: "s2", effect: "zinmon2"), Row("two", "s2", damage: "0.2"), Row("three", "e2", effect: "miss"),
            Row("four", "s3", effect: "miss"), Row("five", "e3"));
        Next();
        Assert.Equal(("two", 2, true, true), (Line, Story.LogText.Count, Story.bZinmonPart, Story._HintBtn.Active));
        Next(2);                                        // the opening has already taken the health for this block
        Story.StartTalkWithTag("s3");
        Next();
        Assert.Equal("five", Line);
        Assert.True(Story.SetHealthPointDiff(10m, isSmooth: false));      // it is only taken once
        Next();
        Assert.False(Story.SetHealthPointDiff(0.8m, isSmooth: false));
    }

    [Fact]
    public void ATalkThatBeginsByItselfTakesThePlaceOfTheNextBlock()
    {
        Start("""{"listautotalk": ["s5@lamp"], "customtag": ""}""", Row("one", "s1-e", next: "s2"), Row("two", "s2-e", next: "s3"),
            Row("three", "s3-e"), Row("by itself", "s5-e"));
        string ended = "";
        Next();
        Assert.Equal("two", Line);
        Flags.SetFlag("lamp");
        Story.ShowTalk("s2", tag => ended = tag);
        Next();
        Assert.Equal(("by itself", ""), (Line, ended));
        Next();
        Assert.Equal(("s5-e", GameMode.SearchMode), (ended, Story.CurrentGameMode));
        Story.ShowTalk("s2");
        Next();
        Assert.Equal("three", Line);                    // it comes only once
    }

    /// <summary>The answer of a puzzle closes its close-up. Until then, no talk that leads on may start.</summary>
    [Fact]
    public void ATalkThatBeginsByItselfWaitsUntilTheCloseUpIsClosed()
    {
        Start("""{"listautotalk": ["s5@solved"], "customtag": ""}""", Row("one", "s1-e"), Row("by itself", "s5-e"));
        Next();
        Scene.BackgroundController.Load_ZoomBackground("zmbg_safe");
        Pass(0.5f);
        Flags.SetFlag("solved");
        Scene.BackgroundController.CloseZoom(isCloseAll: false);
        Assert.Equal("one", Line);
        Pass(0.5f);
        Assert.Equal(("by itself", GameMode.TalkMode), (Line, Story.CurrentGameMode));
    }

    [Fact]
    public void AThingPlaysOneTalkOfItsList()
    {
        Start(Row("one", "s1-e"), Row("hand", "sK-e"), Row("first", "sB-e"), Row("again", "sC-e"));
        List<string> talks = ["wait:0.5", "", "sK@wick", "sB", "sC"];
        Assert.Equal(["first", "again", "again"], [Play(), Play(), Play()]);
        Scene.ItemsController.SelectingItem = new GameItemData { ItemID = "wick" };
        Assert.Equal("hand", Play());
        Story.ShowTalk(["sB@pole"]);
        Assert.Equal("hand", Line);
        Assert.Empty(Scene.SceneObjects.goOverlay.Children.ToArray());

        string Play()
        {
            string before = Line;
            Story.ShowTalk(talks);
            Pass(0.4f);
            Assert.Equal(before, Line);
            Pass(0.2f);
            return Line;
        }
    }

    [Theory]
    [InlineData("", true)]
    [InlineData("s2", false)]                           // the story continues
    [InlineData(null, true)]                            // nobody says anything
    public void WhatWasPutTogetherInTheBagIsSpokenOf(string? next, bool isBackInTheBag)
    {
        GameCSVData[] spoken = next is null ? [] : [Row("a rope", "s-iteminfo_rope-e", next: next)];
        Start([Row("one", "s1-e"), Row("a loop, a knot", "s_knot-e", next: "ig-iteminfo_rope"), .. spoken, Row("up", "s2-e")]);
        Next();
        Scene.ItemsController.ListItemsData.Add(new GameItemData { ItemID = "iteminfo_rope" });
        Scene.ItemsController.AddItemInfo("iteminfo_rope", isShowPopup: false);
        Scene.SearchUIController_.ButtonItemMenuClicked();
        Scene.InGamePopupController.Active(InGamePopupType.ItemsMenu, false);           // it closes for the talk
        Story.ShowTalk("s_knot");
        Next();
        if (next is not null)
        {
            Assert.Equal("a rope", Line);
            Next();
        }
        Assert.Equal(isBackInTheBag, Scene.InGamePopupController.Get(InGamePopupType.ItemsMenu) is { Active: true });
        Next();
        Scene.InGamePopupController.CloseByBackKey();
        Pass(1f);
        Assert.True(Scene.Turn.IsPlayers);
        Scene.SearchUIController_.ButtonItemMenuClicked();
        Assert.True(Scene.InGamePopupController.Get(InGamePopupType.ItemsMenu)!.Active);
    }

    [Fact]
    public void BlocksWithoutALineDoNotGoRoundForEver()
    {
        Start(Row("one", "s1-e", next: "s2"), Row("", "s2-e", next: "csv1_3#lamp:true@s2#lamp:false"));
        Next();
        Assert.Equal((GameMode.SearchMode, GameUIMode.SearchUI, false), (Story.CurrentGameMode, Story.CurrentGameUIMode, Story.BlockingKeyboard));
        Assert.Contains("line 2", Assert.Single(World.Log.Errors).Text, StringComparison.Ordinal);
        World.Log.Clear();
    }

    [Fact]
    public void ABlockThatIsMissingNamesItself()
    {
        Start(Row("one", "s1-e", next: "s9"));
        Next();
        Assert.Contains("s9", Line, StringComparison.Ordinal);
        Assert.Contains("s9", Assert.Single(World.Log.Errors).Text, StringComparison.Ordinal);
        Next();
        Assert.Equal((GameMode.SearchMode, false), (Story.CurrentGameMode, Story.BlockingKeyboard));
        World.Log.Clear();
    }

    [Theory]
    [InlineData("csv9_10", "", "")]
    [InlineData("csv9_10", "9_11", "0.70")]
    [InlineData("csv9_10#rope:true@s2#rope:false", "9_11", "")]       // this is not the end yet
    public void TheHealthThatIsLeftIsKeptForTheNextInterrogation(string exit, string gameOverStage, string saved)
    {
        Start($$"""{"gameover_stage": "{{gameOverStage}}", "customtag": ""}""",
            Row("one", "s1", damage: "0.3"), Row("two", "e1", next: exit, effect: "miss"), Row("three", "s2-e"));
        Next(2);
        Assert.Equal(saved, PPManager.GetString("string_jinmon_9_9"));
        Assert.Equal(exit.Contains('@') ? "three" : "two", Line);
    }

    [Theory]
    [InlineData("2_22", "2_16", "two")]
    [InlineData("2_22", "2_15", "one")]
    [InlineData("2_21", "2_16", "one")]
    public void WhoComesFromACertainStageHasHeardTheBegin(string stage, string from, string line)
    {
        PPManager.SetString(PPKey.string_FocusStoryNo, from);
        GameDataDictionary blocks = GameDataDictionary.ProcessGameData([Row("one", "s1-e"), Row("two", "s2-e")], new Dictionary<string, CharaNameData>());
        Assert.True(Story.InitStage(new GameStageData([], blocks, stage) { StartCSVRow = 7 }));
        Assert.Equal(line, Line);
    }

    [Theory]
    [InlineData("2_12", "four")]                        // there is a lesson first, which leads elsewhere
    [InlineData("2_13", "two")]
    public void AnInterrogationOpensWithItsSign(string stage, string line)
    {
        GlobalGameSetting.Current_Stage = stage;
        Start(Row("one", "s1-e", next: "s2", effect: "zinmon"), Row("two", "s2-e"), Row("four", "s4-e"));
        Next();
        Pass(10f);
        while (Popups.GetShowPopupObjct()?.Get<PopUp_Common>() is { } lesson)
        {
            Node next = lesson.Node.Part("Fields/Button_Arrow/right");
            (next.Active ? next : lesson.Node.Part("Fields/Buttons/Button_Close")).Get<Button>()!.Click();
            Pass(0.5f);
        }
        Assert.Equal((line, true, true), (Line, Story.bZinmonPart, Scene.SceneObjects.goHealthBar.Node.ActiveInTree));
        Assert.True(Taps.Enabled);
    }

    [Theory]
    [InlineData("0.30", "lost")]
    [InlineData("0.31", "three")]
    [InlineData("half", "three")]                       // with full health again
    public void AnInterrogationGoesOnWithTheHealthOfTheOneBefore(string left, string line)
    {
        PPManager.SetString("string_jinmon_9_8", left);
        Start("""{"zinmon_before_stage": "9_8", "customtag": ""}""",
            Row("one", "s1", damage: "0.3"), Row("two", effect: "miss"), Row("three", "e1"), Row("lost", "teiji_gameover-e"));
        Next(2);
        Assert.Equal((line, true), (Line, Story.bZinmonPart));
    }

    [Fact]
    public void ALostStageWithoutABadEndIsLeft()
    {
        GlobalGameSetting.Current_Stage = "9_9";
        Start(Row("one", "s1", damage: "1"), Row("two", effect: "miss"), Row("three", "e1"));
        Next(2);
        Assert.Equal(("two", "", true), (Line, GlobalGameSetting.Current_Stage, SceneLoadManager.Instance!.isSceneLoading));
    }

    [Fact]
    public void WritersChooseAnEnd()
    {
        Start(Row("one", "s1-e", next: "s2"), Row("two", "s2-e", next: "csv9_10"), Row("three", "s3-e", next: "csv9_10"), Row("four", "s4", next: "gameover"));
        Scene.ButtonConfig_Click("btn_skip_to_end");
        Pass(0.5f);
        Button[] ends = [.. Popups.GetObject_CanvasPopup.GetAllBelow<ScrollView>().SelectMany(list => list.Node.GetAllBelow<Button>())];
        Assert.Equal(["csv9_10", "gameover"], ends.Select(end => end.Node.Part<Text>("Text").Value));
        Tap(ends[1].Node);
        Assert.Equal(("four", false), (Line, Taps.Enabled));
    }

    [Fact]
    public void WritersChangeFlags()
    {
        Start(Row("one", "s1"));
        Flags.SetFlag("lamp", "lit");
        Flags.SetFlag("save_now_door", "yes");
        Scene.ButtonConfig_Click("btn_flag");
        Pass(0.5f);
        Tap(RowOf("save_now_door").Part("Value"));
        Assert.False(Flags.GetBoolFlag("save_now_door"));
        Tap(RowOf("save_now_door").Part("Delete"));
        Tap(RowOf("lamp").Part("Delete"));
        Assert.Equal((false, "", false), (Flags.ContainsFlag("lamp"), PPManager.GetString(PPKey.string_gamesaveflag), PPManager.HasKey("string_save_now_door")));

        Node RowOf(string flag)
        {
            Pass(0.1f);
            return Popups.GetObject_CanvasPopup.GetAllBelow<Text>().Single(text => text.Node.Name == "Key" && text.Value == flag).Node.Parent!;
        }
    }

    [Theory]
    [InlineData("1_14", "1_15")]
    [InlineData("1_15", "")]
    [InlineData("2_7", "2_8")]
    [InlineData("2_8", "")]
    [InlineData("ed_1", "")]
    [InlineData("shuttle_1", "")]
    public void WritersLeafThroughTheFirstChapters(string stage, string next)
    {
        GlobalGameSetting.Current_Stage = "";
        SM_GameDebug.NextStory(stage);
        Assert.Equal(next, GlobalGameSetting.Current_Stage);
    }

    [Theory]
    [InlineData("bg_foyer", "1_2")]
    [InlineData("zmbg_lamp", "1_2")]
    public void WritersLookAtAPlaceOfAStage(string place, string stage)
    {
        Start(Row("one", "s1"));
        Scene.SceneObjects.goPanel_Debug.Get<SM_GameDebug>()!.LoadBG($"{place}@{stage}");
        Pass(1f);
        GameBackgroundController places = Scene.BackgroundController;
        Assert.Equal((true, stage, GameUIMode.SearchUI),
            (places.ActiveBackgroundName == place || Scene.SceneObjects.goPanel_Zoom.Children.Count > 0, Story.StageIndex, Story.CurrentGameUIMode));
        Assert.True(Story.CheckTagIsExisted("s2"));     // things that can be tapped there have a talk
    }

    /// <summary>Tapping an entry on the pages of the panel gives writers an item, a place or a stage.</summary>
    [Fact]
    public void WritersTakeWhatTheyNeed()
    {
        TextLoader.Caches([("gamesetting", "ItemExplain"), ("gamesetting", "Map")]);
        Start(Row("one", "s1"));
        SM_GameDebug panel = Scene.SceneObjects.goPanel_Debug.Get<SM_GameDebug>()!;
        panel.ShowSettingPanel();
        panel.ShowDebugGameMenu();
        Choose("取燈鉤");
        Assert.Equal(["取燈鉤"], Scene.ItemsController.ListCurrentItems.Select(item => item.ItemName));

        panel.ShowSettingPanel();
        panel.ShowMoveMenu();
        Choose("影戲廳");
        Assert.Equal("bg_hall", Scene.BackgroundController.ActiveBackgroundName);

        panel.ShowSettingPanel();
        panel.Button_ShowStageSelect();
        Choose("2_1\n連贏十一把");
        Assert.Equal("2_1", GlobalGameSetting.Current_Stage);

        void Choose(string label)
        {
            Pass(0.5f);
            Tap(Popups.GetObject_CanvasPopup.GetAllBelow<Text>().Single(text => text.Value == label).Node.Parent!);
            Pass(1f);
        }
    }

    [Theory]
    [InlineData("", 0)]                                 // for example because it could not be downloaded
    [InlineData("s2-e", 1)]
    public void AStageWithoutAScriptIsLeft(string tag, int mistakes)
    {
        GlobalGameSetting.Current_Stage = "9_9";
        Assert.False(Story.InitStage(Stage("", Row("one", tag))));
        Pass(0.5f);
        Tap(Popups.GetObject_CanvasPopup.GetAllBelow<Button>().Single(button => button.Node.Name == "Button_Close").Node);
        Pass(0.5f);
        Assert.Equal(("", mistakes), (GlobalGameSetting.Current_Stage, World.Log.Errors.Count));
        World.Log.Clear();
    }

    /// <summary>A row with only a picture or a sound stays for its own time. In manual mode, the flame shows that a tap continues.</summary>
    [Theory]
    [InlineData("btn_auto")]
    [InlineData("btn_fast")]
    [InlineData("")]
    public void ARowWithoutALineLeadsOn(string mode)
    {
        Start(Row("one", "s1"), Row("", actions: "wait#0.2"), Row(""), Row("four"), Row("five", "e1"));
        if (mode != "")
        {
            Scene.ButtonConfig_Click(mode);
            Pass(5f);
            Assert.Equal(GameMode.SearchMode, Story.CurrentGameMode);
            return;
        }
        Next(2);
        Pass(0.5f);
        Assert.Equal(("", true), (Story._TalkUI.TextSerif.Value, Story._TalkUI.ImagePeriod.ActiveInTree));
        Story._TalkUI.OverviewClicked();
        Pass(0.1f);
        Assert.Equal("", Line);
        Story._TalkUI.OverviewClicked();
        Pass(0.1f);
        Assert.Equal("four", Line);
    }

    [Theory]
    [InlineData("")]
    [InlineData("s2")]
    [InlineData("csv9_10")]
    [InlineData("s2", "s5@s1")]                         // a talk that begins by itself
    public void WhatABlockSaysForItsEndIsDoneWhateverFollows(string next, string talk = "")
    {
        Start($$"""{"listautotalk": ["{{talk}}"], "customtag": "endtalk#tap_set#lamp:lit"}""", Row("one", "s1-e", next: next), Row("two", "s2-e"), Row("three", "s5-e"));
        Next();
        Assert.Equal("lit", Flags.GetFlag("lamp"));
    }

    [Fact]
    public void AStageCanBeginWithAQuestion()
    {
        Start(Row("", "s1-e", next: "qA-qB", question: "this-that"), Row("two", "qA-e"), Row("three", "qB-e"));
        Answer("that");
        Assert.Equal("three", Line);
    }

    /// <summary>Even if the player already has the item, and it is not shown.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhatIsSaidAboutAFoundThingHasItsOwnPictureAndPeople(bool hadIt)
    {
        GameCSVData about = Row("about it", "s-iteminfo_wick_1-e");
        (about.Index_Illust, about.Index_A_StandChara) = ("insert_wick_1", "05");
        Start(Row("one", "s1-e", next: "ig-iteminfo_wick_1"), about);
        Scene.ItemsController.ListItemsData.Add(new GameItemData { ItemID = "iteminfo_wick_1" });
        if (hadIt)
            Scene.ItemsController.AddItemInfo("iteminfo_wick_1", isShowPopup: false);
        Next();
        Pass(2f);
        if (Scene.InGamePopupController.Get(InGamePopupType.ItemGet) is { } shown)
            shown.Find("btn_ScreenTap")!.Get<Button>()!.Click();
        Pass(1f);
        Assert.Equal(("about it", 1, 1), (Line, Scene.StillController.InsertPanel.Children.Count, Scene.CharacterStandingController.listShowChara.Count));
    }

    [Theory]
    [InlineData("tansaku")]
    [InlineData("tansaku2")]
    public void TheLampOilGoesWithTheInterrogation(string effect)
    {
        Start(Row("one", "s1-e", next: "s2", effect: "zinmon2"), Row("two", "s2-e", effect: effect));
        Next();
        Pass(1f);
        Node bar = Scene.SceneObjects.goHealthBar.Node;
        Assert.True(bar.ActiveInTree);
        Next();
        Pass(3f);
        Assert.False(bar.ActiveInTree);
    }

    /// <summary>The next one is often there before the box has faded out.</summary>
    [Fact]
    public void TheDialogueBoxOfAStageIsNotSeenInTheNext()
    {
        Start(Row("one", "s1-e"));
        Pass(1f);
        Group box = Story._TalkUI.TextSerif.Node.Parent!.Get<Group>()!;
        Assert.Equal(1f, box.Alpha);
        Scene.StageLoader.ClearDataInScene();
        Assert.Equal(0f, box.Alpha);
        Start(Row("two", "s1-e"));
        Pass(1f);
        Assert.Equal(1f, box.Alpha);
    }

    [Fact]
    public void TheTalksOfALostStageAreOver()
    {
        Start("""{"listautotalk": ["s5@lamp"], "customtag": ""}""", Row("one", "s1-e"), Row("by itself", "s5-e"));
        Scene.StageLoader.ClearDataInScene();
        Start(Row("lost", "s1-e"), Row("by itself", "s5-e"));
        Flags.SetFlag("lamp");
        Next();
        Assert.Equal("lost", Line);
    }

    [Fact]
    public void TheEndOfABlockLeadsElsewhereInTheDark()
    {
        Start(Row("one", "s1-e", actions: "endtalk#bg#bg_hall"));
        Story._TalkUI.NextTextPlease!();
        for (int i = 0; i < 100 && Scene.BackgroundController.ActiveBackgroundName != "bg_hall"; i++)
            Pass(0.05f);
        Assert.Equal(("bg_hall", true), (Scene.BackgroundController.ActiveBackgroundName, Scene.SceneObjects.fmAll.C_fI.Coverage > 0f));
    }

    private static GameCSVData Row(
        string line, string tag = "", string next = "", string actions = "", string question = "", string effect = "", string damage = "") => new()
        {
            Index_Serif = line,
            Index_SearchTag = tag,
            Index_NextTag = next,
            Index_CustomTag = actions,
            Index_Question = question,
            Index_displayEffect = effect,
            Index_Damage = damage,
        };

    private static GameStageData Stage(string header, params GameCSVData[] rows)
    {
        if (header != "")
            rows[0].Index_CustomTag = header;
        return new GameStageData([], GameDataDictionary.ProcessGameData(rows, new Dictionary<string, CharaNameData>()), "9_9");
    }

    private void Start(params GameCSVData[] rows) => Start("", rows);

    private void Start(string header, params GameCSVData[] rows)
    {
        Assert.True(Story.InitStage(Stage(header, rows)));
        Story.Prepare_StartGame("");
        Story.StartGame();
        Pass(1.5f);
    }

    private void Next(int times = 1)
    {
        for (int i = 0; i < times; i++)
        {
            Story._TalkUI.NextTextPlease!();
            Pass(0.1f);
        }
    }

    private void Answer(string text)
    {
        Pass(0.6f);
        Tap(Story._QuestionMenuUI.GetAllBelow<Text>().Single(answer => answer.Value == text).Node);
        Pass(1f);
    }
}
