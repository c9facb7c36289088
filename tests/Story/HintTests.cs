using Game.App;
using Game.Framework;
using Game.Story;

namespace Tests;

/// <summary>Hints, answers and help pages. Paying for an answer is tested by a play.</summary>
public sealed class HintTests : StoryTest
{
    private static readonly string[] Flags = ["lamp", "door"];

    public HintTests()
    {
        TextLoader.Caches("gamesetting", "Tutorial_UI");
        Pass(0.1f);
    }

    private Game_Tutorial Lessons => Scene.Get<Game_Tutorial>()!;

    private PopUp_Common? Window => ExtendedBehaviour.GC_PopupController.GetShowPopupObjct()?.Get<PopUp_Common>();

    private string Page => Window is { } window ? window.TemplateObject!.Part<Image>("Image").Sprite!.Name.Replace("Tutorial/story_tutorial_phone_", "") : "";

    private string Buttons => $"{Mark("Button_Arrow/left", 'l')}{Mark("Button_Arrow/right", 'r')}{Mark("Buttons/Button_Close", 'c')}";

    [Theory]
    [InlineData("lamp", "", true)]
    [InlineData("", "lamp:true", false)]
    [InlineData("lamp", "lamp:true,door:false", true)]
    [InlineData("lamp door", "lamp:true,door:false", false)]
    [InlineData("", "lamp:no", true)]
    public void AQuestionIsAskedWhileItsFlagsHold(string set, string conditions, bool expected)
    {
        foreach (string flag in Flags)
            Scene.SaveController.SetFlag(flag, set.Contains(flag, StringComparison.Ordinal) ? "true" : "false");
        CachesText.CachesText_Add("storyanswer", "StoryAnswer_AnswerData", new Grid(
            [["Stage", "Title", "Conditions"], ["1_1", "Why?", conditions], ["1_2", "Who?", ""]], 3));
        Popup_Answer list = Template.Of("Popups/Popup_Answer").Create(Scene.SceneObject.Panel_UIFront).Get<Popup_Answer>()!;
        list.ShowAnswerAtStage("1_1");
        Assert.Equal(expected ? "Why?" : "", string.Concat(list.Node.GetAllBelow<AnswerCell>().Select(cell => cell.TitleText.Value)));
    }

    [Theory]
    [InlineData("A", "A")]
    [InlineData("A[image]x[/image]B[image]y[/image]C@@", "A|[image]x[/image]|B|[image]y[/image]|C")]
    [InlineData("[image]x[/image]", "|[image]x[/image]")]
    [InlineData("[image]x[/image]B[image]x[/image]C", "|[image]x[/image]|B|[image]x[/image]|C")]
    public void AnAnswerHasTextsAndPicturesInTheirOrder(string answer, string expected) =>
        Assert.Equal(expected, string.Join('|', Popup_Answer.ConvertStringWithImageTag(answer)));

    [Theory]
    [InlineData("siten-1.5", 1.5f, "shiten")]
    [InlineData("tansaku", 0f, "tansaku")]
    [InlineData("bun-1", 1f, "")]
    public void AScriptOpensALessonAfterAMomentInWhichNothingIsTapped(string order, float seconds, string page)
    {
        Lessons.ShowTutorial(order);
        Pass(seconds - 0.1f);
        Assert.Equal((true, null), (Scene.IsCovered, Window));
        Pass(0.2f);
        Assert.Equal((false, page), (Scene.IsCovered, Page));
    }

    [Fact]
    public void ALessonWaitsUntilItCanBeClosed()
    {
        using (Taps.Block())
        {
            Lessons.ShowTutorial("light-1");
            Pass(3f);
            Assert.Null(Window);
        }
        Pass(0.2f);
        Assert.Equal("light", Page);
    }

    /// <summary>The result lists the buttons that are visible on each page: left, right, close.</summary>
    [Theory]
    [InlineData("item", "", "--c")]
    [InlineData("talk*teiji", "><", "-r- l-c -rc")]
    [InlineData("jinmon_1*jinmon_2*jinmon_3", "><>>", "-r- lr- -r- lr- l-c")]
    [InlineData("tansaku*answer*item*gosei*shiten*move", ">", "-rc lrc")]
    [InlineData("talk*teiji", "e", "-r- l-c")]              // Enter
    public void FewPagesAreReadToTheEnd(string pages, string way, string expected)
    {
        bool isOver = false;
        Lessons.TutorialPopup(pages, _ => ExtendedBehaviour.GC_PopupController.PopupClose(), () => isOver = true);
        Pass(0.5f);
        string seen = Buttons;
        foreach (char step in way)
        {
            if (step == 'e')
                PressEnter();
            else
                Press(step == '>' ? "Button_Arrow/right" : "Button_Arrow/left");
            seen += $" {Buttons}";
        }
        Assert.Equal((expected, false), (seen, isOver));
        Press("Buttons/Button_Close");
        Pass(0.5f);
        Assert.Equal((true, null), (isOver, Window));
    }

    /// <summary>The player closes the game's window while he reads, and then decides to stay.</summary>
    [Fact]
    public void TheStoryWaitsForThePagesBehindAQuestion()
    {
        int ends = 0;
        Lessons.TutorialPopup("item", _ => ExtendedBehaviour.GC_PopupController.PopupClose(), () => ends++);
        Pass(0.5f);
        ExtendedBehaviour.GC_PopupController.Ask("", "");
        Pass(0.5f);
        Press("Buttons/Button_Close");
        Pass(0.5f);
        Assert.Equal(("item", 0), (Page, ends));
        Press("Buttons/Button_Close");
        Pass(0.5f);
        Assert.Equal(1, ends);
    }

    [Theory]
    [InlineData("showtutorial02", "iteminfo_hisyaku1", "item")]
    [InlineData("showtutorial02", "iteminfo_hisyaku2", "gosei")]
    [InlineData("showtutorial02", "bun", "")]
    [InlineData("showtutorial_talk", "", "talk")]
    public void EventsOpenLessonsThatTheirButtonCloses(string name, string data, string page)
    {
        NotificationCenter.Instance!.PostNotification(name, data);
        Pass(0.5f);
        Assert.Equal(page, Page);
        if (page is "" or "talk")
            return;
        Press("Buttons/Button_Close");
        Pass(0.5f);
        Assert.Null(Window);
    }

    [Theory]
    [InlineData("1_5", "iteminfo_grabber_2", "", "item")]
    [InlineData("1_5", "iteminfo_grabber_1", "", "item")]
    [InlineData("1_5", "iteminfo_grabber_1", "iteminfo_grabber_2", "gosei")]
    [InlineData("1_4", "iteminfo_grabber_1", "", "")]
    [InlineData("1_5", "", "", "")]                     // a card was found, not an item
    public void TheFirstThingsOfAStageComeWithALesson(string stage, string item, string had, string page)
    {
        GlobalGameSetting.Current_Stage = stage;
        Scene.ItemsController.ListCurrentItems.AddRange(new[] { item, had }.Where(id => id != "").Select(id => new GameItemData { ItemID = id }));
        DOTw_StoryItemGet found = Template.Of("Popup_StoryItemGet").Create(Scene.SceneObject.Panel_UIFront).Get<DOTw_StoryItemGet>()!;
        string seenByGiver = "none";
        found.strShowItemImageName = item;
        found.PopupCloseEvent = () => seenByGiver = Page;
        found.ShowItemGet();
        Pass(1.1f);
        for (int tap = 0; tap < 2; tap++)
            found.uibScreenTap.Click();
        Pass(0.8f);
        Assert.Equal(("", page), (seenByGiver, Page));
    }

    [Fact]
    public void TheSlowShowingIsOverWhenAskedForAgain()
    {
        DOTw_StoryItemGet found = Template.Of("Popup_StoryItemGet").Create(Scene.SceneObject.Panel_UIFront).Get<DOTw_StoryItemGet>()!;
        found.InitAnimation();
        Pass(0.1f);
        Assert.Equal((0f, 0f), (found.rtfBackground.Scale.Y, found.rtfImg_Item.Scale.X));
        found.InitAnimation();
        Assert.Equal((1f, 0.85f), (found.rtfBackground.Scale.Y, found.rtfImg_Item.Scale.X));
    }

    private char Mark(string button, char mark) => Window!.Node.Part($"Fields/{button}").ActiveInTree ? mark : '-';

    private void Press(string button)
    {
        Window!.Node.Part<Button>($"Fields/{button}").Click();
        Pass(0.3f);
    }

    private void PressEnter()
    {
        Input.Key("Enter", isDown: true);
        Pass(0.1f);
        Input.Key("Enter", isDown: false);
        Pass(0.3f);
    }
}
