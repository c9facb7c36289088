using Game.Ui;

namespace Tests;

public sealed class PopupStackTests : InterfaceTest
{
    private bool IsBlurred => ScreenEffects.Main.Blur > 0f;

    [Fact]
    public void ANewWindowTakesThePlaceOfTheOldWhichComesBack()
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
    public void AnAddedWindowLeavesTheOtherInSightAndOneOverItTakesItsPlace()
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
    [InlineData(PopupType.S, "b", "")]
    [InlineData(PopupType.S, "b", "c")]
    [InlineData(PopupType.L, "b", "c")]
    public void AllButtonsStandInsideTheWindow(PopupType type, string second, string third)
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
    public void TheBackKeyClosesTheWindowInFrontAndOnlyOne()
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

    [Theory]
    [InlineData(0f)]
    [InlineData(0.05f)]
    [InlineData(0.15f)]
    public void AWindowThatIsOpenedWhileTheLastOneClosesStays(float between)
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
    public void AWindowThatIsClosedWhileItOpensLeavesNothingBehind(float after)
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

    private void Show(string text, Popup type = Popup.M)
    {
        Popups.ShowPopupText(type, "", text, "ok");
        Pass(0.5f);
    }

    private void PressBack()
    {
        Input.Key("Escape", isDown: true);
        Input.Key("Escape", isDown: false);
        Pass(0.5f);
    }

    private void AssertNothingIsLeft()
    {
        Assert.False(Popups.isPopupShowing);
        Assert.Empty(Popups.GetObject_CanvasPopup.Children);
        Assert.DoesNotContain(Popups.GetObject_CanvasPopup_Back.Children, child => child.ActiveInTree);
        Assert.False(IsBlurred);
        Assert.Equal(Picture.UI, Canvas.Get<Canvas>()!.Picture);
        Assert.True(Taps.Enabled);
    }
}
