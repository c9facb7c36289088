using Game.Framework;
using Game.Story;
using Game.Ui;

namespace Tests;

/// <summary>Conversations with people in a place.</summary>
public sealed class TalkMenuTests : StoryTest
{
    private static readonly GameCSVData[] Script =
    [
        Row("begin", "s1-e"), Row("about the lamp", "talk_lamp-e", "The lamp"), Row("about the goose", "talk_goose-e", "The goose"),
        Row("about the door", "talk_door-e", "The door"), Row("", "talk_which", "Which?", next: "q0"),
        Row("", "q0", "this-that", next: "q1-q2"), Row("this", "q1-e"), Row("she has gone", "talk_gone-e", "Where to?", effect: "tansaku2"),
        Row("look there", "talk_there-e", "And now?", actions: "endtalk#close_all"), Row("take it", "talk_key-e", "The key", next: "ig-iteminfo_key_1"),
        Row("a card", "talk_card-e", "The card", next: "gc-card_12"), Row("here", "tt-ruri-iteminfo_wick_1-e", next: "ig-iteminfo_key_1"),
    ];

    public TalkMenuTests() : base("story_talkchara", "chara")
    {
        GameDataDictionary blocks = GameDataDictionary.ProcessGameData(Script.Select(row => row.Clone()), new Dictionary<string, CharaNameData>());
        var stage = new GameStageData([], blocks, "9_9");
        stage.ListAutoTalk.Add("talk_door@solved");
        Assert.True(Story.InitStage(stage));
        Story.Prepare_StartGame("");
        Story.StartGame();
        Pass(1.5f);
        Next();
    }

    private GameMainController Story => Scene.MainController;

    private string Line => Story.GetCurrentRowData.Index_Serif;

    private Node? Menu => Scene.InGamePopupController.Get(InGamePopupType.TalkMenu);

    private string Topics => string.Join(", ", Menu!.Part("TalkList").Children.ToArray().Select(topic => topic.Part("Button")).Select(button =>
        button.Part<Text>("Text").Value + (button.Part("img_check").Active ? " (heard)" : "")));

    [Fact]
    public void ATopicThatWasHeardMakesRoomForAnother()
    {
        TalkTo("ruri\ntalk_lamp@angry:false\ntalk_goose@talk_lamp:false\ntalk_door@talk_lamp:true");
        Assert.Equal(("The lamp, The goose", true), (Topics, Story.BlockingKeyboard));
        Choose("The lamp");                             // it is still moving
        Assert.Equal("begin", Line);
        Pass(1f);
        Choose("The lamp");
        Choose("The goose");                            // only the first choice counts
        Pass(0.6f);
        Assert.Equal(("about the lamp", false, null), (Line, Story.BlockingKeyboard, Menu));
        Next();
        Assert.Equal(("The lamp (heard), The door", true), (Topics, Story.BlockingKeyboard));
        Pass(1f);
        Assert.Equal((false, false), (Taps.Enabled, Menu!.Part("btn_back").Active));       // the old topic is shown once more before the new one replaces it
        Pass(1.5f);
        Tap(Menu!.Part("btn_back"));
        Pass(0.5f);
        Assert.Equal((null, false, true), (Menu, Story.BlockingKeyboard, Story.isMenuNoneMode));
    }

    [Theory]
    [InlineData(0.2f)]                                  // the menu is still opening
    [InlineData(1f)]                                    // a topic is just disappearing
    public void WhoLeavesTheStageMeanwhileLeavesNothingBehind(float seconds)
    {
        Scene.SaveController.SetFlag("talkmenu_isShow_talk_goose", "yes");
        Scene.SaveController.SetFlag("talkmenu_isShow_talk_door", "no");
        TalkTo("ruri\ntalk_lamp\ntalk_goose@met:true\ntalk_door");
        Pass(seconds);
        Scene.LeaveStage();
        Pass(0.3f);
        Assert.False(Taps.Enabled);
        Pass(0.3f);
        Assert.Equal("Load", Scenes.Active);
        Assert.DoesNotContain(Popups.GetObject_CanvasPopup.Children.ToArray(), child => child.Name.StartsWith("Popup_Talk", StringComparison.Ordinal));
    }

    [Fact]
    public void ATopicCanAskAtOnce()
    {
        TalkTo("ruri\ntalk_which");
        Pass(1f);
        Choose("Which?");
        Pass(1f);
        Assert.Equal((null, true, true), (Menu, Story.BlockingKeyboard, Story._QuestionMenuUI.Active));
        Tap(Story._QuestionMenuUI.GetAllBelow<Text>().Single(answer => answer.Value == "this").Node);
        Pass(1f);
        Assert.Equal("this", Line);
        Next();
        Assert.Equal("Which? (heard)", Topics);
    }

    [Theory]
    [InlineData("talk_gone", "Where to?")]
    [InlineData("talk_there", "And now?")]
    public void AfterATopicThatLeadsOnTheMenuDoesNotComeBack(string tag, string topic)
    {
        Node gardener = new Node("Gardener") { Active = false }.AddToScene();           // he arrives while she is speaking
        Scene.BackgroundController.SetupBackgroundCharacter(gardener);
        TalkTo($"ruri\n{tag}");
        gardener.Active = true;
        Pass(1f);
        Assert.Equal(0f, gardener.Get<SpriteRendererGroup>()!.AlphaSelf);
        Choose(topic);
        Pass(1f);
        Next();
        Pass(1f);
        Assert.Equal(1f, gardener.Get<SpriteRendererGroup>()!.AlphaSelf);      // people in the place are visible again
        Story.ShowTalk("talk_lamp");                    // started by a tap on the lamp
        Pass(1f);
        Next();
        Pass(1f);
        Assert.Equal((null, true), (Menu, Scene.Turn.IsPlayers));
    }

    [Theory]
    [InlineData("talk_lamp", "The lamp")]
    [InlineData("talk_there", "And now?")]              // closes the menu itself
    [InlineData("talk_card", "The card")]
    public void WhoHasAskedStillHearsWhatBeginsByItself(string tag, string topic)
    {
        TalkTo($"ruri\n{tag}");
        Pass(1f);
        Choose(topic);
        Pass(1f);
        Next();
        Pass(1f);
        if (Menu is { } menu)
            Tap(menu.Part("btn_back"));
        Pass(0.5f);
        Scene.BackgroundController.Load_ZoomBackground("zmbg_safe");
        Pass(0.5f);
        Scene.SaveController.SetFlag("solved");         // nobody speaks in the close-up
        Scene.BackgroundController.CloseZoom(isCloseAll: false);
        Pass(0.5f);
        Assert.Equal("about the door", Line);
    }

    [Fact]
    public void NobodyStaysWhoHasGivenAThingBefore()
    {
        Scene.ItemsController.ListItemsData.Add(new GameItemData { ItemID = "iteminfo_key_1" });
        Scene.ItemsController.AddItemInfo("iteminfo_key_1", isShowPopup: false);
        Story.ShowTalk("talk_key");                     // started by a tap on the key
        Pass(1f);
        Next();
        Assert.Empty(Scene.CharacterStandingController.listShowChara);
        TalkTo("ruri\ntalk_key");
        Pass(1f);
        Choose("The key");
        Pass(1f);
        Assert.Single(Scene.CharacterStandingController.listShowChara);
        Next();
        Assert.Equal((null, true), (Menu, Story.isMenuNoneMode));
        Assert.Empty(Scene.CharacterStandingController.listShowChara);
    }

    [Fact]
    public void WhoGetsAThingForAnotherCanOpenHisNotesAgain()
    {
        Scene.ItemsController.ListItemsData.Add(new GameItemData { ItemID = "iteminfo_key_1" });
        Scene.ItemsController.AddItemInfo("iteminfo_key_1", isShowPopup: false);
        TalkTo("ruri\ntalk_lamp");
        Pass(1f);
        Tap(Menu!.Part("btn_teiji"));
        Pass(0.5f);
        Scene.InGamePopupController.Get(InGamePopupType.GameInfoMenu)!.Get<PopupGameInfoController>()!.OnTeizi!("iteminfo_wick_1");
        Pass(1f);
        Assert.Equal("here", Line);
        Next();
        Pass(1f);
        Assert.Equal((null, true), (Scene.InGamePopupController.Get(InGamePopupType.GameInfoMenu), Story._ButtonMenu.Active));
    }

    [Theory]
    [InlineData(null, true)]
    [InlineData("", false)]                             // permanently hidden
    [InlineData("met:true", false)]
    [InlineData("met:false", true)]
    public void ThePlayerCanShowSomething(string? condition, bool isOffered)
    {
        Story.ShowTalkMenu(GameTalkMenuData.Read("ruri\ntalk_lamp\nteiji@wick@met:false@s1", condition));
        Pass(1f);
        Node evidence = Menu!.Part("btn_teiji");
        Assert.Equal(isOffered, evidence.Active);
        if (!isOffered)
            return;
        Tap(evidence);
        Pass(0.5f);
        Assert.True(Story.isTeijiMode);
    }

    private static GameCSVData Row(string line, string tag, string question = "", string next = "", string effect = "", string actions = "") => new()
    {
        Index_Serif = line, Index_SearchTag = tag, Index_NextTag = next, Index_Question = question, Index_displayEffect = effect, Index_CustomTag = actions,
        Index_A_StandChara = "05",
    };

    private static void TalkTo(string person) =>
        new Node("Person").AddToScene().Add<CharacterTalkController>(talk => talk.Value = person).CharacterClicked();

    private void Choose(string topic) => Tap(Menu!.GetAllBelow<Text>().First(text => text.Value == topic).Node);

    private void Next()
    {
        Story._TalkUI.NextTextPlease!();
        Pass(0.1f);
    }
}
