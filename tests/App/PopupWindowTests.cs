using System.Numerics;
using Game.App;
using Game.Ui;

namespace Tests;

public sealed class PopupWindowTests : InterfaceTest
{
    [Theory]
    [InlineData("cancel", 0.15f, false)]
    [InlineData("cancel", 0.25f, true)]
    [InlineData("ok", 0.08f, false)]
    [InlineData("ok", 0.15f, true)]                     // the delay is shorter after a "yes"
    public void APressCallsBackAfterItsSound(string sound, float after, bool isCalled)
    {
        PopupCallback? pressed = null;
        PopUp_Common popup = Open(Popup.S, "btn_close", button => pressed = button);
        popup.SetBtn_Sound(PopupBtnIndex.BtnClose, sound);
        Tap(popup.GetUIButton(PopupBtnIndex.BtnClose).Node);
        Pass(after - 1 / 60f);
        Assert.Equal(isCalled ? PopupCallback.ButtonClose : null, pressed);
    }

    [Theory]
    [InlineData(true, false, "")]
    [InlineData(false, false, "False")]                 // a grey button can still tell why it is grey
    [InlineData(false, true, "True")]
    public void AGreyButtonCallsBackThatItIsGrey(bool isClickOff, bool skips, string expected)
    {
        string seen = "";
        PopUp_Common popup = Open(Popup.M, "btn_close", null);
        popup.NewPopupCallBack((_, isEnabled) => seen += isEnabled, PopupCloseMode.Manual, skips);
        popup.SetBtn_NotActive(PopupBtnIndex.BtnClose, isClickOff);
        Tap(popup.GetUIButton(PopupBtnIndex.BtnClose).Node);
        Pass(0.5f);
        Assert.Equal(expected, seen);
    }

    [Theory]
    [InlineData("btn_close", true)]
    [InlineData("", false)]                             // only the game can close this one
    public void TheCrossIsThereWhenThePopupCanBeClosed(string closeText, bool isThere)
    {
        PopupCallback? pressed = null;
        PopUp_Common popup = Open(Popup.L, closeText, button => pressed = button);
        Node cross = popup.Node.Part("Cross");
        Assert.Equal(isThere, cross.ActiveInTree);
        Tap(cross);
        Pass(0.5f);
        Assert.Equal(isThere ? PopupCallback.ButtonClose : null, pressed);
    }

    [Theory]
    [InlineData(0.25f, false)]                          // the second click of two that were to open it
    [InlineData(0.6f, true)]
    public void ATapBesideThePopupClosesItWhenItHasBeenSeen(float after, bool closes)
    {
        PopupCallback? pressed = null;
        Popups.ShowPopupText(Popup.S, "", "一", "btn_close", button => pressed = button);
        Pass(after);
        Tap(new Vector2(0f, -600f));
        Pass(0.5f);
        Assert.Equal(closes ? PopupCallback.ButtonClose : null, pressed);
    }

    [Theory]
    [InlineData("btn_ok", "ui/button")]
    [InlineData("btn_yes", "ui/button")]
    [InlineData("btn_close", "ui/button_lacquer")]
    public void WhatAgreesIsRedAlsoWhenItCloses(string text, string picture) =>
        Assert.Equal(picture, Open(Popup.S, text, null).GetUIButton(PopupBtnIndex.BtnClose).Get<Image>()!.Sprite!.Name);

    [Theory]
    [InlineData(3, 2, "dot_1 dot_2* dot_3")]
    [InlineData(1, 1, "")]                              // there are no other pages
    public void TheDotOfThePresentPageIsLit(int pages, int page, string expected)
    {
        Node area = Open(Popup.L, "btn_close", null).Node.Part("Fields/dotArea");
        dotManager dots = area.Get<dotManager>()!;
        dots.InitDotOb(pages);
        dots.changePage(page);
        Assert.Equal(expected, string.Join(' ', area.Children.ToArray().Select(dot => dot.Name + (dot.Part("on").Active ? "*" : ""))));
    }

    [Fact]
    public void TheConnectingViewIsHiddenWhileAPopupAsks()
    {
        AppScene.instance!.ShowNowLoadingView(background: false);
        Node view = Popups.GetObject_CanvasPopup.Children[^1];
        Open(Popup.S, "btn_retry", _ => Popups.PopupClose());
        Assert.Equal(0f, view.Get<Group>()!.Alpha);
        Tap(Popups.GetShowPopupObjct()!.Get<PopUp_Common>()!.GetUIButton(PopupBtnIndex.BtnClose).Node);
        Pass(0.5f);
        Assert.Equal(1f, view.Get<Group>()!.Alpha);
    }

    private PopUp_Common Open(Popup size, string closeText, Action<PopupCallback>? callback)
    {
        PopUp_Common popup = Popups.ShowPopupText(size, "", "一", closeText, callback);
        Pass(0.5f);
        return popup;
    }
}
