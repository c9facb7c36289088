using System.Numerics;
using Game.App;
using Game.Framework;
using Game.Framework.Util;
using Game.Ui;

namespace Tests;

/// <summary>The pages that explain a feature, and the overlays that guide the player through a screen.</summary>
public sealed class LessonTests : InterfaceTest
{
    private const string Stages = "stage_tutorial";

    private static PopUp_Common? Window => Popups.GetShowPopupObjct()?.Get<PopUp_Common>();

    [Theory]
    [InlineData("", "0010")]
    [InlineData("01", "0110")]
    [InlineData("1111", "1111")]
    public void AFeatureIsRememberedAsExplainedOnceItsPagesOpen(string before, string expected)
    {
        PPManager.SetString(PPKey.string_AppTutorial_Complete, before, autoSave: false, autoSync: false);
        Assert.Equal(before.Length == 4, TutorialManager.isTutorialComplete(Stages));
        Open();
        Assert.Equal((expected, true), (TutorialManager.GetTutorialPPData(), TutorialManager.isTutorialComplete(Stages)));
    }

    [Fact]
    public void TheFirstTimeAllPagesAreRead()
    {
        int closed = 0;
        Open(() => closed++);
        string first = Title;
        Assert.False(IsSeen("Buttons/Button_Close"));
        Press("Button_Arrow/right");
        Press("Button_Arrow/right");
        Assert.Equal((true, false), (IsSeen("Buttons/Button_Close"), IsSeen("Button_Arrow/right")));
        Press("Button_Arrow/left");
        Press("Button_Arrow/left");
        Assert.Equal((first, true, false), (Title, IsSeen("Buttons/Button_Close"), IsSeen("Button_Arrow/left")));
        Press("Buttons/Button_Close");
        Pass(0.5f);
        Assert.Equal((null, 1), (Window, closed));
        Open();
        Assert.True(IsSeen("Buttons/Button_Close"));
    }

    [Fact]
    public void ACopyAboveTheDarkAnswersOneTap()
    {
        int original = 0, copy = 0;
        Node button = MakeButton(new Vector2(300f, 200f), () => original++);
        TutorialManager.CreateTutorialNavi();
        TutorialNavi navi = TutorialManager.tutorialNavi!;
        Node lifted = navi.SetNaviTarget(button, () => copy++);
        for (int i = 0; i < 2; i++)
        {
            Pass(0.1f);
            Tap(button.WorldPosition);
        }
        Assert.Equal((button.WorldPosition, 1, 0), (lifted.WorldPosition, copy, original));
        navi.DestroyCreateItem();
        Pass(0.1f);
        Tap(button.WorldPosition);
        Assert.Equal(0, original);                      // it is behind the dark overlay
        TutorialManager.DeleteTutorialNavi();
        Pass(0.1f);
        Tap(button.WorldPosition);
        Assert.Equal((1, null), (original, TutorialManager.tutorialNavi));
    }

    /// <summary>For example behind the question whether he wants to leave.</summary>
    [Fact]
    public void WhatALessonHighlightsIsBlurredBehindAPopup()
    {
        TutorialManager.CreateTutorialNavi();
        Witness lifted = TutorialManager.tutorialNavi!.SetNaviTarget(MakeButton(default, () => { })).Add<Witness>();
        Pass(0.1f);
        Assert.Equal(ScreenPicture.UI, lifted.Picture);
        Popups.Ask("", "Leave?");
        Pass(0.1f);
        Assert.Equal(ScreenPicture.Main, lifted.Picture);
    }

    /// <summary>The margin beside the original depends on the shape of the window.</summary>
    [Fact]
    public void ACopyStaysOverItsOriginalWhenTheWindowChanges()
    {
        var side = new Node("Side") { Parent = Canvas };
        side.Stretch();
        side.Add<ScreenMargin>();
        Node button = MakeButton(default, () => { });
        button.Parent = side;
        button.SetAnchor(AnchorPresets.TopRight);
        TutorialManager.CreateTutorialNavi();
        Node copy = TutorialManager.tutorialNavi!.SetNaviTarget(button, allign: AnchorPresets.TopRight);
        foreach ((int width, int height) in ((int, int)[])[(1024, 768), (1389, 642)])
        {
            Screen.Resize(width, height);
            Pass(0.2f);
            Assert.Equal(button.WorldPosition, copy.WorldPosition);
        }
    }

    [Fact]
    public void ATapAnywhereCountsOnceAndTapsRestAfterIt()
    {
        int taps = 0;
        TutorialManager.CreateTutorialNavi();
        TutorialManager.tutorialNavi!.SetFullScreenTapEvent(() => taps++);
        Pass(0.1f);
        Tap(new Vector2(-500f, 300f));
        Assert.Equal((1, false), (taps, Taps.Enabled));
        Pass(0.4f);
        Tap(new Vector2(-500f, 300f));
        Assert.Equal((1, true), (taps, Taps.Enabled));
    }

    [Theory]
    [InlineData(TutorialNavi.NaviPostion.Buttom, null, 0f, 200f, 0f)]
    [InlineData(TutorialNavi.NaviPostion.Top, null, 1f, -200f, 1f)]
    [InlineData(TutorialNavi.NaviPostion.Center, 30f, 0.5f, 30f, 0.5f)]
    public void TheWordsStandWhereTheyLeaveRoom(TutorialNavi.NaviPostion place, float? offset, float edge, float expected, float pivot)
    {
        TutorialManager.CreateTutorialNavi();
        TutorialNavi navi = TutorialManager.tutorialNavi!;
        navi.SetNaviPostion(place, "one@two", offsetY: offset);
        Node window = navi.rtfNaviWindow;
        Assert.Equal((edge, expected, pivot, "one\ntwo"), (window.AnchorMin.Y, window.AnchoredPosition.Y, window.Pivot.Y, window.Part<Text>("Text").Value));
    }

    [Fact]
    public void AHoleInTheDarkFollowsItsTargetAndLetsTapsThrough()
    {
        int pressed = 0, beside = 0, bound = 0;
        Node target = MakeButton(new Vector2(300f, 200f), () => pressed++);
        Node other = MakeButton(new Vector2(-300f, 200f), () => beside++);
        TutorialNavi_2 navi = Template.Of("TutorialNavi_2").Create(Popups.GetObject_CanvasPopup).Get<TutorialNavi_2>()!;
        navi.SetMask_TargetObjext(target, 270f, 20f);
        target.AnchoredPosition = new Vector2(400f, -100f);
        Pass(0.1f);
        Tap(target.WorldPosition);
        Tap(other.WorldPosition);
        Assert.Equal((1, 0, target.WorldPosition), (pressed, beside, navi.rtfMask.WorldPosition));
        Assert.True(navi.rtfAllow.LocalPosition.X < 0f);
        navi.AddTapEvent_TargetMask(() => bound++);
        Pass(0.1f);
        Tap(target.WorldPosition);
        Assert.Equal((1, 1), (pressed, bound));
    }

    private static string Title => Window!.Node.Part("Fields/HeaderText").GetBelow<Text>()!.Value;

    private static bool IsSeen(string button) => Window!.Node.Part($"Fields/{button}").ActiveInTree;

    private void Open(Action? closed = null)
    {
        TutorialManager.TutorialPopup(Stages, closed);
        for (int i = 0; i < 200 && Window is null; i++)
            Pass(0.05f);
        Pass(0.5f);
    }

    private void Press(string button)
    {
        Window!.Node.Part<Button>($"Fields/{button}").Click();
        Pass(0.3f);
    }

    private Node MakeButton(Vector2 place, Action clicked)
    {
        Node button = Template.Of("ui/Button").Create(Canvas);
        button.AnchoredPosition = place;
        button.Get<Button>()!.Clicked += clicked;
        return button;
    }
}
