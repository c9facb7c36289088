using Game.Framework;

namespace Game.App;

/// <summary>The popup for all questions and notices, in three sizes.</summary>
public class PopUp_Common : PopUpManager
{
    /// <summary>Shows the button that spends a ticket, with the number before and after. If there are none, the number after is red.</summary>
    public void SetBtn_Ticket(string countBefore, string countAfter, string label = "", Sprite? icon = null)
    {
        SetBtn_Enable(PopupBtnIndex.BtnTicket, true);
        Node button = GetUIButton(PopupBtnIndex.BtnTicket).Node;
        SetText(button, "ButtonText", label == "" ? GlobalText.Get_Common("btn_ticketskip") : label);
        SetText(button, "Text_Before", countBefore);
        SetText(button, "Text_After", countBefore == "0" ? "<color=#ff0000>-1</color>" : countAfter);
        SetIcon(button, "Image_ticket", icon);
    }

    public void SetBtn_MovieAds(string label = "", Sprite? icon = null)
    {
        SetBtn_Enable(PopupBtnIndex.BtnMovieAds, true);
        Node button = GetUIButton(PopupBtnIndex.BtnMovieAds).Node;
        SetText(button, "Text", label == "" ? GlobalText.Get_Common("btn_watchadsads") : label);
        SetIcon(button, "Image", icon);
    }

    public bool isButtonGreyedOut(PopupCallback button, bool skip = false) => !skip && GetUIButton((PopupBtnIndex)button).IsGreyedOut;

    /// <summary>Replaces the callback. The mode closes popups before the callback is called, so the callback can open others.</summary>
    public void NewPopupCallBack(Action<PopupCallback, bool>? callback, PopupCloseMode closeMode = PopupCloseMode.AutoAll, bool skip = false) =>
        PopupCallBack = number =>
        {
            var button = (PopupCallback)number;
            bool isEnabled = !isButtonGreyedOut(button, skip);
            if (closeMode != PopupCloseMode.Manual)
                GC_PopupController.Close(this, isAll: closeMode == PopupCloseMode.AutoSingle);
            callback?.Invoke(button, isEnabled);
        };

    public void PopupAnimation_OPEN() => SetScrolling(true);

    public void PopupAnimation_CLOSE() => SetScrolling(false);

    protected override void AnimationStartEvent_OPEN() => PopupAnimation_CLOSE();

    protected override void AnimationFinishedEvent_OPEN() => PopupAnimation_OPEN();

    protected override void AnimationFinishedEvent_CLOSE() => PopupAnimation_CLOSE();

    private static void SetText(Node button, string name, string text) => button.Part<Text>(name).Value = text;

    private static void SetIcon(Node button, string name, Sprite? icon)
    {
        if (icon is not null)
            button.Part<Image>(name).Sprite = icon;
    }

    /// <summary>While the popup changes its size, lists neither scroll nor update their layout.</summary>
    private void SetScrolling(bool isEnabled)
    {
        foreach (ScrollView view in Node.GetAllBelow<ScrollView>(includeHidden: true))
        {
            view.Enabled = isEnabled;
            foreach (HorizontalLayout layout in view.Node.GetAllBelow<HorizontalLayout>(includeHidden: true))
                layout.Enabled = isEnabled;
            foreach (VerticalLayout layout in view.Node.GetAllBelow<VerticalLayout>(includeHidden: true))
                layout.Enabled = isEnabled;
        }
    }
}
