using System.Numerics;
using Game.App;
using Game.Framework;
using Game.Story;
using static Game.Story.SM_StoryGame.enumTextTapMode;

namespace Tests;

/// <summary>The automatic modes of the text, and how the side menu affects them. A line of four letters takes 0.2 s.</summary>
public sealed class TextModeTests : StoryTest
{
    private static readonly Vector2 OnTheBox = new(300f, -480f);

    private int _lines;

    public TextModeTests() : base("chara", "voice_talk")
    {
        PPManager.SetFloat(PPKey.float_Option_fTextSpeed_Value, 0.05f);
        Box.NextTextPlease = Say;
        Say();
        Pass(0.6f);
    }

    private TalkUIController Box => Scene.MainController._TalkUI;

    private string Marks => string.Join(' ', Box.Node.Part("TextEventPanel").Children.Where(mark => mark.Active).Select(mark => mark.Name));

    /// <summary>The player touches nothing in these modes, so the system would turn the monitor off.</summary>
    private static bool IsMonitorLit => Device.Current.IsKeptAwake;

    [Theory]
    [InlineData(1f, 0.3f, 3)]                           // the next line is short and already complete, but nobody has read it
    [InlineData(1f, 0.6f, 4)]
    [InlineData(0.05f, 0.3f, 3)]                        // the first click only completes a line
    public void ADoubleClickDoesNotSkipALine(float before, float between, int lines)
    {
        Say();
        Pass(before);
        Tap(OnTheBox);
        Pass(between);
        Tap(OnTheBox);
        Pass(0.1f);
        Assert.Equal(lines, _lines);
    }

    /// <summary>He clicks on a thing, and again at once. That completes what is said about it, but never takes it away unread.</summary>
    [Theory]
    [InlineData(0.05f)]                                 // still being typed
    [InlineData(0.3f)]
    public void ASecondClickOnAThingOnlyCompletesItsLine(float between)
    {
        Node thing = new("Thing") { SizeDelta = new Vector2(200f), Parent = Scene.SceneObject.CanvasUI };
        thing.Add<Image>().CatchesTaps = true;
        thing.Add<Button>().Clicked += thing.Destroy;
        thing.Get<Button>()!.Clicked += Say;
        Pass(0.1f);
        Tap(thing);
        Pass(between);
        Tap(Vector2.Zero);
        Assert.Equal((2, true), (_lines, Box.bStartTalk));
    }

    [Fact]
    public void AutoGoesOnUntilATap()
    {
        DoubleClick("btn_auto");
        Pass(0.1f);
        Assert.Equal((1, "btn_auto", true, true), (_lines, Marks, GlobalData.bAutoMode, IsMonitorLit));
        Pass(1.7f);                                     // 0.2 s and a pause of 0.7 s for each line
        Popups.Ask("", "");                             // behind a popup the text must not continue
        Pass(5f);
        Assert.Equal((3, false), (_lines, IsMonitorLit));
        Popups.PopupALLDestroy();
        Pass(0.4f);
        Assert.Equal(3, _lines);                        // the line is shown again
        Pass(0.6f);
        Assert.Equal((4, true), (_lines, IsMonitorLit));
        Say();
        Popups.Ask("", "");
        Pass(5f);
        Assert.False(Box.bStartTalk);                   // and nothing is being typed
        Popups.PopupALLDestroy();
        Pass(0.1f);
        Tap(OnTheBox);
        Pass(2f);
        Assert.Equal((5, "", none, false, false), (_lines, Marks, Scene.SelectTextTapMode, GlobalData.bAutoMode, IsMonitorLit));
    }

    [Fact]
    public void FastGoesOnThroughTapsUntilOneOnItsMark()
    {
        Scene.ButtonConfig_Click("btn_fast");
        Pass(1f);
        Tap(OnTheBox);
        int lines = _lines;
        Pass(1f);
        Assert.Equal((true, "btn_fast", fast), (_lines >= lines + 4, Marks, Scene.SelectTextTapMode));
        Tap(Box.Node.Part("TextEventPanel/btn_fast").WorldPosition);
        lines = _lines;
        Pass(1f);
        Assert.Equal((lines, "", none), (_lines, Marks, Scene.SelectTextTapMode));
    }

    [Theory]
    [InlineData("btn_auto")]
    [InlineData("btn_fast")]
    public void NoModeStopsForSomebodyWhoComesInDuringAShortLine(string mode)
    {
        Scene.CharacterStandingController.showChara(new GameCSVData { Index_A_StandChara = "02", Index_A_Effect = "in-s-l" });
        Scene.ButtonConfig_Click(mode);
        Pass(1.9f);
        Assert.Equal(1, _lines);
        Pass(3f);
        Assert.True(_lines > 2);
    }

    [Fact]
    public void AClickThatCameBeforeSomebodyStandsCanBeRepeatedAtOnce()
    {
        Tap(OnTheBox);
        Scene.CharacterStandingController.showChara(new GameCSVData { Index_A_StandChara = "02", Index_A_Effect = "in-s-l" });
        Pass(Scene.CharacterStandingController.fMoveDuration - 0.1f);
        Tap(OnTheBox);
        Assert.Equal(2, _lines);
        Pass(0.2f);
        Tap(OnTheBox);
        Assert.Equal(3, _lines);
    }

    [Fact]
    public void WhoComesInIsAlsoHeardToTheEnd()
    {
        Scene.CharacterStandingController.showChara(new GameCSVData { Index_A_StandChara = "02", Index_A_Effect = "in-s-l" });
        float silent = Box.chkMoveDuration();
        Box.ShowText(new GameCSVData { Index_Serif = "abcd", Index_Voice = "talk_atori_1" });
        Assert.InRange(Box.chkMoveDuration(), silent + 0.5f, silent + 3f);
    }

    [Theory]
    [InlineData(0.4f, false)]
    [InlineData(1f, false)]
    [InlineData(1f, true)]
    public void AFingerThatStaysMakesTheStoryRunUntilItLifts(float seconds, bool isInterrupted)
    {
        Input.Press(0, OnTheBox);
        Pass(seconds);
        Assert.Equal(seconds < 0.5f ? (false, "") : (true, "btn_fast"), (_lines > 5, Marks));
        if (isInterrupted)
            Taps.Enabled = false;                       // for example by a fade or a popup
        else
            Input.Release(0);
        Pass(0.05f);
        int lines = _lines;
        Taps.Enabled = true;
        Pass(1f);
        Assert.Equal((lines, ""), (_lines, Marks));
    }

    [Theory]
    [InlineData("", "fast")]
    [InlineData("btn_auto", "auto")]                    // selected again: the old mode does not come back
    [InlineData("btn_fast btn_fast", "none")]
    public void AMenuPausesTheMode(string choices, string mode)
    {
        Scene.ButtonConfig_Click("btn_fast");
        Scene.ButtonHint_Click();
        Assert.Equal(skip, Scene.SelectTextTapMode);
        Pass(0.5f);
        Popups.GetShowPopupObjct()!.Get<PopUp_Common>()!.PressCloseButton();
        Pass(0.25f);
        Assert.Equal(fast, Scene.SelectTextTapMode);
        Scene.setPauseAutoMode();
        Scene.cancelAutoMode(keep: false);
        Assert.Equal((skip, "btn_skip"), (Scene.SelectTextTapMode, Marks));
        foreach (string choice in choices.Split(' ', StringSplitOptions.RemoveEmptyEntries))
            Scene.ButtonConfig_Click(choice);
        Scene.replayAutoMode();
        Assert.Equal(mode, Scene.SelectTextTapMode.ToString());
    }

    [Fact]
    public void TheMenuSlidesOutAndInterruptsTheMode()
    {
        Scene.ButtonConfig_Click("btn_auto");
        Pass(0.3f);
        Scene.ButtonConfig_Click("btn_Config");
        Assert.False(Taps.Enabled);
        Pass(0.4f);
        Assert.Equal((true, 1000f, skip, true), (Scene.FlgConfigOpen, Scene.rtfConfig.Size.X, Scene.SelectTextTapMode, Taps.Enabled));
        Scene.ButtonConfig_Click("btn_Config");
        Pass(0.4f);
        Assert.Equal((false, 105f, skip, true), (Scene.FlgConfigOpen, Scene.rtfConfig.Size.X, Scene.SelectTextTapMode, Taps.Enabled));
    }

    /// <summary>Even if something other than a tap ends it, everything that was hidden is visible again.</summary>
    [Theory]
    [InlineData("tap")]
    [InlineData("back key")]
    [InlineData("stage")]
    public void TheWholePictureIsSeenUntilATap(string end)
    {
        Group over = Scene.SceneObject.CanvasUI!.GetOrAdd<Group>();
        Scene.MainController.ChangeUIMode(GameMainController.GameUIMode.TalkUI);
        DoubleClick("btn_fullscreen");
        Assert.Equal((0f, true), (over.Alpha, Scene.Turn.IsHeldUp));
        if (end == "back key")
            Scene.CloseByBackKey();
        if (end == "tap")
            Tap(OnTheBox);
        else if (end == "stage")
            Scene.RemoveAllOverlay();
        Pass(0.1f);
        Assert.Equal((1f, false, 1), (over.Alpha, Scene.Turn.IsHeldUp, _lines));
    }

    /// <summary>Double-clicks a button of the menu, which closes at the first click.</summary>
    private void DoubleClick(string button)
    {
        Scene.ButtonConfig_Click("btn_Config");
        Pass(0.5f);
        Vector2 place = Scene.rtfConfig.Part(button).WorldPosition;
        Tap(place);
        Pass(0.3f);
        Tap(place);
        Pass(0.1f);
    }

    private void Say()
    {
        _lines++;
        Box.ShowText(new GameCSVData { Index_Serif = "abcd" });
    }
}
