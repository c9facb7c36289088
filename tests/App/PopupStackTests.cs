using System.Numerics;
using Game.App;

namespace Tests;

public sealed class PopupStackTests : InterfaceTest
{
    private bool IsBlurred => ScreenEffects.Main.Blur > 0f;

    [Fact]
    public void ANewPopupReplacesTheOldOneWhichComesBack()
    {
        Show("one");
        Show("two");
        Assert.Equal("two", Shown);
        Popups.PopupClose();
        Pass(0.5f);
        Assert.Equal("one", Shown);
        Assert.True(IsBlurred);
        bool isClosed = false;
        Popups.PopupClose(destroyAction: () => isClosed = true);
        Pass(0.5f);
        Assert.True(isClosed);
        AssertNothingIsLeft();
    }

    [Fact]
    public void AnAddedPopupLeavesTheOtherInSightUntilANewOneReplacesIt()
    {
        Show("below");
        Show("added", Popup.AddS);
        Node below = Popups.GetObject_CanvasPopup_Back.Children[^1];
        Assert.Equal(1f, below.Get<Group>()!.Alpha);
        Show("next", Popup.S);
        Assert.Equal("next", Shown);
        Assert.Equal(Popups.GetObject_CanvasPopup_Back, below.Parent);
        Popups.PopupClose();
        Pass(0.5f);
        Assert.Equal("below", Shown);
        Popups.PopupClose();
        Pass(0.5f);
        AssertNothingIsLeft();
    }

    [Theory]
    [InlineData(PopupCloseMode.Manual, "two")]
    [InlineData(PopupCloseMode.AutoAll, "one")]
    [InlineData(PopupCloseMode.AutoSingle, null)]
    public void AButtonClosesWhatItsModeSays(PopupCloseMode mode, string? left)
    {
        Show("one");
        int presses = 0;
        PopUp_Common popup = Popups.ShowPopupText(Popup.S, "", "two", "ok", (PopupCallback _) => presses++, mode);
        Pass(0.5f);
        Node button = popup.GetUIButton(PopupBtnIndex.BtnClose).Node;
        for (int i = 0; i < 10; i++)
            Tap(button);
        Pass(1f);
        Assert.Equal(1, presses);
        if (mode == PopupCloseMode.Manual)
            popup.TapReaction(true);
        Assert.Equal(left, Shown);
    }

    [Theory]
    [InlineData("Fields/Buttons/Button_1", true)]
    [InlineData("Fields/Buttons/Button_Close", false)]
    [InlineData("back key", false)]
    [InlineData("beside", false)]
    [InlineData("gone", false)]                         // removed with its scene
    public void AQuestionClosesWithItsAnswer(string how, bool isYes)
    {
        Answer<bool> buys = Popups.Ask("燈芯", "三枚銅錢一根，要嗎？");
        Pass(1f);
        Assert.False(buys.IsOver);
        if (how == "back key")
            PressBack();
        else if (how == "beside")
            Tap(new Vector2(-1300f, 0f));
        else if (how == "gone")
            Popups.GoWithScene();
        else
            Tap(buys.Window.Node.Find(how)!);
        Pass(0.5f);
        Assert.Equal((true, isYes), (buys.IsOver, buys));
        AssertNothingIsLeft();
    }

    [Theory]
    [InlineData(PopupCloseMode.AutoAll, "one")]
    [InlineData(PopupCloseMode.AutoSingle, null)]
    public void WhatAnAnswerOpensStaysAndTheQuestionDoesNotComeBack(PopupCloseMode mode, string? left)
    {
        Show("one");
        Popups.ShowPopupText(Popup.S, "", "two", "ok", (PopupCallback _) => Popups.ShowPopupText(Popup.S, "", "three", "ok"), mode);
        Pass(1f);
        PressBack();
        Assert.Equal("three", Shown);
        PressBack();
        Assert.Equal(left, Shown);
    }

    [Fact]
    public void AWaitingPopupThatClosesWithTheOthersSaysSo()
    {
        int ends = 0;
        Popups.ShowPopupText(Popup.S, "", "one", "ok").DestroyPopupCallback = () => ends++;
        Pass(0.5f);
        Show("two");
        Assert.Equal(0, ends);
        Popups.PopupClose(isAll: true);
        Pass(0.5f);
        Assert.Equal(1, ends);
        AssertNothingIsLeft();
    }

    /// <summary>For example a popup that says that the network has failed.</summary>
    [Theory]
    [InlineData(PopupCloseMode.AutoAll)]
    [InlineData(PopupCloseMode.AutoSingle)]
    [InlineData(PopupCloseMode.Manual)]
    public void APopupThatComesBetweenAPressAndItsAnswerStays(PopupCloseMode mode)
    {
        bool isClosed = mode != PopupCloseMode.Manual;
        PopUp_Common popup = Popups.ShowPopupText(Popup.S, "", "one", "ok", Answer, mode);
        Pass(0.5f);
        Tap(popup.GetUIButton(PopupBtnIndex.BtnClose).Node);
        Pass(0.1f);
        Popups.ShowPopupText(Popup.S, "", "two", "ok");
        Pass(1f);
        Assert.Equal(("two", true), (Shown, isClosed));
        PressBack();
        AssertNothingIsLeft();

        void Answer(PopupCallback button)
        {
            if (mode == PopupCloseMode.Manual)
                Popups.PopupClose(isAll: true, () => isClosed = true);
        }
    }

    [Theory]
    [InlineData("", "")]
    [InlineData("", "b")]
    [InlineData("grey", "b")]
    public void OnlyACloseButtonThatCanBePressedLetsAPopupBeTappedAway(string closeText, string first)
    {
        PopUp_Common popup = Popups.ShowPopupText(Popup.M, "", "one", closeText, first, (PopupCallback _) => { }, PopupCloseMode.AutoAll);
        if (closeText != "")
            popup.SetBtn_NotActive(PopupBtnIndex.BtnClose);
        Pass(0.5f);
        Tap(new Vector2(-1300f, 0f));
        PressBack();
        Assert.Equal("one", Shown);
    }

    [Theory]
    [InlineData(PopupType.S, "b", "")]
    [InlineData(PopupType.S, "b", "c")]
    [InlineData(PopupType.L, "b", "c")]
    public void AllButtonsStandInsideThePopup(PopupType type, string second, string third)
    {
        PopUp_Common popup = Popups.ShowPopupText(type, "", "一", "a", second, third, "d", (PopupCallback _) => { });
        Pass(0.5f);
        Rect window = popup.Node.Rect.Transform(popup.Node.ToWorld);
        Node[] buttons = [.. popup.GetTransform_ButtonField.Children.Where(button => button.Active)];
        Assert.Equal(third == "" ? 3 : 4, buttons.Length);
        Assert.All(buttons, button => Assert.Equal(1f, Part(button.Rect.Transform(button.ToWorld), window), 0.01f));

        static float Part(Rect inner, Rect outer) => inner.Intersect(outer).Width / inner.Width;
    }

    [Fact]
    public void TheBackKeyClosesOnlyThePopupInFront()
    {
        Show("one");
        Show("two");
        PressBack();
        Assert.Equal("one", Shown);
        PressBack();
        AssertNothingIsLeft();
        Assert.False(Device.Current.IsQuitting);
    }

    [Theory]
    [InlineData(0f)]
    [InlineData(0.05f)]
    [InlineData(0.15f)]
    public void ClosingTwiceClosesTwoAndAThirdTimeNothing(float between)
    {
        Show("one");
        Show("two");
        for (int i = 0; i < 3; i++)
        {
            Popups.PopupClose();
            Pass(between);
        }
        Pass(0.5f);
        AssertNothingIsLeft();
    }

    /// <summary>Otherwise the buttons would be bright before the room is, for a moment.</summary>
    [Fact]
    public void TheOverlayFadesInFrontOfTheInterfaceButTakesNoTaps()
    {
        Canvas scene = (Tree.Find("CanvasUI") ?? new Node("CanvasUI")).GetOrAdd<Canvas>();
        Canvas overlay = Popups.GetObject_CanvasPopup_Back.Get<Canvas>()!;
        Show("one");
        Assert.Equal((ScreenPicture.Main, ScreenPicture.Main), (scene.Picture, overlay.Picture));
        Assert.True(Popups.imgPopupOverlay.CatchesTaps);
        Popups.PopupClose();
        int fading = 0;
        for (int i = 0; i < 60; i++)
        {
            Pass(1f / 60f);
            if (!Popups.imgPopupOverlay.IsLive)
                continue;
            Assert.Equal(scene.Picture, overlay.Picture);
            if (scene.Picture == ScreenPicture.Main)
                continue;
            Assert.False(Popups.imgPopupOverlay.CatchesTaps);
            fading++;
        }
        Assert.InRange(fading, 3, 10);
        Assert.Equal(ScreenPicture.Main, overlay.Picture);              // where the next popup's overlay is blurred with the scene
        AssertNothingIsLeft();
    }

    [Theory]
    [InlineData(0f)]
    [InlineData(0.05f)]
    [InlineData(0.15f)]
    public void APopupThatIsOpenedWhileTheLastOneClosesStays(float between)
    {
        Show("one");
        Popups.PopupClose();
        Pass(between);
        Show("two");
        Assert.Equal("two", Shown);
        Assert.True(IsBlurred);
        Popups.PopupClose(isAll: true, () => Popups.ShowPopupText(Popup.S, "", "three", "ok"));
        Pass(1f);
        Assert.Equal("three", Shown);
        Assert.Equal(1f, Popups.imgPopupOverlay.Alpha);
        Assert.True(Popups.imgPopupOverlay.IsLive);
        Popups.PopupClose();
        Pass(0.5f);
        AssertNothingIsLeft();
    }

    [Theory]
    [InlineData(0f)]
    [InlineData(0.05f)]
    [InlineData(0.25f)]
    public void APopupThatIsClosedWhileItOpensLeavesNothingBehind(float after)
    {
        Show("one");
        Popups.ShowPopupText(Popup.S, "", "two", "ok");
        Pass(after);
        Popups.PopupClose();
        Pass(1f);
        Assert.Equal("one", Shown);
        Popups.PopupClose(isAll: true);
        Pass(0.5f);
        AssertNothingIsLeft();
    }

    [Fact]
    public void APopupThatGivesWayBeforeItsPicturesAreThereWaitsBehindTheNext()
    {
        DecodePictures();
        Popups.ShowPopupText(Popup.S, "", "one", "ok");
        Popups.ShowPopupText(Popup.S, "", "two", "ok");
        WaitForPictures();
        Assert.Equal("two", Shown);
        Assert.Single(Popups.GetObject_CanvasPopup.Children, window => window.Get<Group>()!.Alpha > 0f);
        Popups.PopupClose();
        Pass(0.5f);
        Assert.Equal("one", Shown);
    }

    [Fact]
    public void APopupWaitsOnlyForItsOwnPictures()
    {
        DecodePictures();
        Popups.ShowPopupText(Popup.S, "", "one", "ok");
        WaitForPictures();
        Popups.PopupClose();
        Pass(0.5f);
        Template.Of("title/mv_chara_01_manager").Prepare();
        PopUp_Common popup = Popups.ShowPopupText(Popup.S, "", "two", "ok");
        Frame();
        Assert.True(popup.Get<Group>()!.Alpha > 0f);
    }

    /// <summary>Otherwise a double tap would open two popups.</summary>
    [Fact]
    public void NothingBehindAPopupCanBeTappedWhileItOpens()
    {
        Node popup = Popups.ShowPopupText(Popup.S, "", "one", "ok").Node;
        for (int frame = 0; frame < 20; frame++)
        {
            Pass(1 / 60f);
            Assert.True(Input.At(new Vector2(1200f, 500f))?.IsInside(popup), $"frame {frame}");
        }
    }

    /// <summary>Pictures are only decoded if a window needs them, so the test pretends that there is one.</summary>
    private void DecodePictures() => World.Renderer.Decoded += static _ => { };

    private void WaitForPictures()
    {
        Frame();
        while (Assets.Loading > 0)
            Frame();
        Pass(1f);
    }

    private void Show(string text, Popup type = Popup.M)
    {
        Popups.ShowPopupText(type, "", text, "ok");
        Pass(0.5f);
    }

    private void PressBack()
    {
        Input.Key("Escape", isDown: true);
        Input.Key("Escape", isDown: false);
        Pass(1f);
    }

    private void AssertNothingIsLeft()
    {
        Assert.False(Popups.isPopupShowing);
        Assert.Empty(Popups.GetObject_CanvasPopup.Children);
        Assert.DoesNotContain(Popups.GetObject_CanvasPopup_Back.Children, child => child.ActiveInTree);
        Assert.False(IsBlurred);
        Assert.Equal(ScreenPicture.UI, Canvas.Get<Canvas>()!.Picture);
        Assert.True(Taps.Enabled);
    }
}
