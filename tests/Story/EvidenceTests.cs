using Game.App;
using Game.Framework;
using Game.Story;
using Game.Ui;

namespace Tests;

/// <summary>The items and notes that the player holds, reads, combines and shows.</summary>
public sealed class EvidenceTests : StoryTest
{
    private static readonly GameCSVData[] Script =
    [
        Row("begin", "s1-e"), Row("you will answer", "s3-e", next: "s2", effect: "zinmon2"), Row("what was it", "s2-e", next: "teijiitem1", question: "What was it?"), Row("right", "teijiitem1_wick-e"),
        Row("no", "teijiitem1_wrong-e"), Row("late", "s9-e", next: "teijibattle", question: "Now!"), Row("in time", "teijibattle_wick-e"),
        Row("too late", "s-timelimit-e"), Row("it fits", "s_fits-e", next: "ig-wick"),
    ];

    public EvidenceTests() : base("story_item", "story_character", "gameanimation", "bgm_waltz")
    {
        GameDataDictionary blocks = GameDataDictionary.ProcessGameData(Script.Select(row => row.Clone()), new Dictionary<string, CharaNameData>());
        blocks["s9"][0].Index_BGM = "waltz";
        Assert.True(Story.InitStage(new GameStageData([], blocks, "9_9")));
        Story.Prepare_StartGame("");
        Story.StartGame();
        Pass(1.5f);
        Next();
        Items.ListItemsData.AddRange(new[] { "hook", "pole", "wick", "bun" }.Select(id => new GameItemData { ItemID = id, ItemName = id, ItemText = id }));
    }

    private GameMainController Story => Scene.MainController;

    private GameItemsController Items => Scene.ItemsController;

    private string Bag => string.Join(' ', Items.ListCurrentItems.Select(item => item.ItemID));

    [Fact]
    public void TwoThingsBecomeOneOnlyWhenTheyBelongTogether()
    {
        Give("hook", "pole", "bun");
        Items.AddItemCombinable("pole+hook=wick+pole");                // the pole can be used again
        Node bag = OpenBag();
        Cell(bag, 0).Click();
        Assert.Equal("hook", Items.SelectingItem?.ItemID);
        bag.Find("Parrent/tab_gousei")!.Get<Toggle>()!.IsOn = true;
        Combine(bag, 0, 2);
        Assert.Equal(("hook pole bun", true), (Bag, Taps.Enabled));
        Combine(bag, 0, 1);
        Assert.Equal(("pole bun wick", null, true), (Bag, Items.SelectingItem, Taps.Enabled));
    }

    /// <summary>The bag is hidden while somebody speaks. After that it contains what the two items have become.</summary>
    [Fact]
    public void ATalkCanGiveWhatTwoThingsBecome()
    {
        Give("hook", "pole");
        Items.AddItemCombinable("pole+hook=wick@s_fits");
        Node bag = OpenBag();
        bag.Find("Parrent/tab_gousei")!.Get<Toggle>()!.IsOn = true;
        Cell(bag, 0).Click();
        Cell(bag, 1).Click();
        bag.Find("Parrent/ButtonKumiawase")!.Get<Button>()!.Click();
        Pass(0.5f);
        Assert.Equal(("", false, "it fits"), (Bag, bag.Active, Story.GetCurrentRowData.Index_Serif));
        Next();
        Next();
        Pass(1.5f);
        Node found = Scene.InGamePopupController.Get(InGamePopupType.ItemGet)!;
        found.Find("btn_ScreenTap")!.Get<Button>()!.Click();
        Pass(1f);
        Assert.Equal(("wick", true, true), (Bag, bag.Active, Taps.Enabled));
        Assert.Equal("wick", Cell(bag, 0).Node.Name);
    }

    [Theory]
    [InlineData(1, "right")]
    [InlineData(0, "no")]
    public void AQuestionIsAnsweredByAThing(int shown, string answer)
    {
        Give("hook", "wick");
        Ask("s2");
        Node notes = Scene.InGamePopupController.Get(InGamePopupType.GameInfoMenu)!;
        Cell(notes, shown).Click();
        notes.Find("Parrent/ItemView/Details/btn_teizi")!.Get<Button>()!.Click();
        Pass(1f);
        Assert.Equal((answer, true, null), (Story.GetCurrentRowData.Index_Serif, Taps.Enabled, Scene.InGamePopupController.Get(InGamePopupType.GameInfoMenu)));
    }

    [Fact]
    public void WhoMustAnswerAndCarriesNothingShowsHerEmptyHands()
    {
        Ask("s3");
        Next();
        Pass(0.5f);
        Node notes = Scene.InGamePopupController.Get(InGamePopupType.GameInfoMenu)!;
        Assert.True(Scene.CloseByBackKey());
        Pass(0.5f);
        Assert.Equal((true, true), (notes.Active, Story.BlockingKeyboard));
        notes.Find("Parrent/ItemView/Details/btn_teizi")!.Get<Button>()!.Click();
        Pass(1f);
        Assert.Equal(("no", true), (Story.GetCurrentRowData.Index_Serif, Taps.Enabled));
    }

    /// <summary>For example the question whether he wants to leave. It would be hard to read over sharp texts.</summary>
    [Fact]
    public void BehindAPopupTheNotebookAndTheLampOilAreBlurred()
    {
        Ask("s3");
        Next();
        Pass(0.5f);
        Witness[] witnesses = [.. new[] { Scene.InGamePopupController.Get(InGamePopupType.GameInfoMenu)!, Scene.SceneObjects.goHealthBar.Node }.Select(node => node.Add<Witness>())];
        AssertSeenIn(ScreenPicture.UI);
        Answer<bool> leaves = ExtendedBehaviour.GC_PopupController.Ask("", "Leave?");
        AssertSeenIn(ScreenPicture.Main);
        Tap(leaves.Window.Node.Part("Fields/Buttons/Button_Close"));
        AssertSeenIn(ScreenPicture.UI);

        void AssertSeenIn(ScreenPicture picture)
        {
            Pass(0.5f);
            Assert.All(witnesses, witness => Assert.Equal(picture, witness.Picture));
        }
    }

    [Fact]
    public void AQuestionThatCanWaitIsLeftByTheBackKey()
    {
        Ask("s2");
        Assert.True(Story.BlockingKeyboard);
        Assert.True(Scene.CloseByBackKey());
        Pass(0.5f);
        Assert.Equal((false, GameMainController.GameUIMode.SearchUI), (Story.BlockingKeyboard, Story.CurrentGameUIMode));
    }

    [Theory]
    [InlineData(true, "in time")]
    [InlineData(false, "too late")]
    public void TheRightThingMustBeShownInTime(bool isShown, string answer)
    {
        Give("wick");
        Ask("s9");
        TeijiBattleViewController battle = Scene.SceneObject.Panel_UIFront!.GetBelow<TeijiBattleViewController>()!;
        SoundHandle music = AudioManager.AudioManagerInstance!.aoNowPlayingObj!;
        Assert.Equal((0.66f, false), (music.Pitch, battle.TeijiButton.IsInteractable));
        battle.goCountDown.totalTime = 2f;
        Pass(0.3f);
        Assert.Equal(2f, battle.goCountDown.totalTime);     // the clock only starts when it has appeared
        if (isShown)
        {
            battle.ItemListContainer.List.Content!.Children[0].Get<Button>()!.Click();
            battle.TeijiButton.Click();
        }
        Pass(7f);
        Assert.Equal((answer, 1f, 0f), (Story.GetCurrentRowData.Index_Serif, music.Pitch, ScreenEffects.Main.RadialBlur));
    }

    [Theory]
    [InlineData(5.25f, "05:25")]
    [InlineData(0.0625f, "00:06")]
    [InlineData(75.5f, "75:50")]
    [InlineData(-0.01f, "00:00")]
    public void TimeIsWrittenInHundredths(float seconds, string expected) =>
        Assert.Equal(expected, TimeLimit_Mng.Write(seconds).Replace("<size=42>", "", StringComparison.Ordinal).Replace("</size>", "", StringComparison.Ordinal));

    [Theory]
    [InlineData("1_1", "goose:a bird")]
    [InlineData("1_2", "cook:shouts,goose:a bird")]
    [InlineData("1_3", "cook:whispers")]
    [InlineData("1_4", "")]
    public void NotesAreKeptUntilThereAreNewOnes(string stage, string expected)
    {
        var sheet = new Grid([["", "cook", "goose"], ["", "Cook", "Goose"], ["1_1", "", "a bird"], ["1_2", "shouts", "1"], ["1_3", "whispers", ""]], 3);
        Assert.Equal(expected, string.Join(',', StoryCharacter.Of(stage, sheet).Select(person => $"{person.c_ID}:{person.c_Text}")));
    }

    [Theory]
    [InlineData("bg_hall", "bg_hall")]
    [InlineData("bg_hall_2", "bg_hall_1")]
    [InlineData("bg_attic_2", "")]
    public void AFormOfAPlaceIsItsFamilyOnThePlan(string place, string expected) =>
        Assert.Equal(expected, PopupMapController.OnPlan(place, ["bg_foyer", "bg_hall_1", "bg_hall"]));

    private static GameCSVData Row(string line, string tag, string next = "", string question = "", string effect = "") =>
        new() { Index_Serif = line, Index_SearchTag = tag, Index_NextTag = next, Index_FileQuestion = question, Index_displayEffect = effect };

    private static Button Cell(Node window, int index) => window.GetBelow<EvidenceGrid>()!.List.Content!.Children[index].Get<Button>()!;

    private void Give(params string[] things)
    {
        foreach (string thing in things)
            Items.AddItemInfo(thing, isShowPopup: false);
    }

    private Node OpenBag()
    {
        Scene.SearchUIController_.ButtonItemMenuClicked();
        Pass(0.7f);
        return Scene.InGamePopupController.Get(InGamePopupType.ItemsMenu)!;
    }

    private void Combine(Node bag, int first, int second)
    {
        Cell(bag, first).Click();
        Cell(bag, second).Click();
        bag.Find("Parrent/ButtonKumiawase")!.Get<Button>()!.Click();
        Assert.False(Taps.Enabled);
        Pass(4f);
    }

    private void Ask(string block)
    {
        Story.StartTalkWithTag(block);
        Pass(0.5f);
        Next();
        Pass(0.5f);
    }

    private void Next()
    {
        Story._TalkUI.NextTextPlease!();
        Pass(0.1f);
    }
}
