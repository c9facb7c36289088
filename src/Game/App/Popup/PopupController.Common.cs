namespace Game.App;

public sealed partial class PopupController
{
    private static readonly string[] CommonTemplates = ["PopUp_CommonS", "PopUp_CommonM", "PopUp_CommonL"];

    /// <summary>
    /// Asks the player something, and closes when he has answered: <c>Answer&lt;bool> buys = GC_PopupController.Ask(title, text); yield return buys;</c>. The
    /// back key and a tap beside the popup mean "no".
    /// </summary>
    /// <param name="no">The label, which may be the key of a common text. If it is empty, only "yes" closes the popup.</param>
    /// <param name="yes">The label. If it is empty, the popup only shows a message.</param>
    /// <param name="body">Shown instead of the text.</param>
    public Answer<bool> Ask(string title, string text = "", string no = "btn_no", string yes = "btn_yes", Popup size = Popup.S, Template? body = null) =>
        Ask(size, title, text, body, [no, yes], button => button != PopupCallback.ButtonClose);

    /// <summary>The same with up to four buttons. The first is the close button.</summary>
    public Answer<PopupCallback> Choose(string title, string text, string[] buttons, Popup size = Popup.S, Template? body = null) =>
        Ask(size, title, text, body, buttons, button => button);

    // A text, one or two buttons, and a callback with the pressed button, and whether it was enabled
    public PopUp_Common ShowPopupText(Popup type, string header, string body, string closeText, string firstText,
        Action<PopupCallback, bool>? callback, PopupCloseMode closeMode = PopupCloseMode.Manual) =>
        CreateCommonPopup(type, header, body, null, closeText, firstText, callback, closeMode);

    public PopUp_Common ShowPopupText(Popup type, string header, string body, string closeText,
        Action<PopupCallback, bool>? callback, PopupCloseMode closeMode = PopupCloseMode.Manual) =>
        CreateCommonPopup(type, header, body, null, closeText, "", callback, closeMode);

    public PopUp_Common ShowPopupText(Popup type, string header, string body, string closeText, string firstText,
        Action<PopupCallback>? callback, PopupCloseMode closeMode = PopupCloseMode.Manual) =>
        CreateCommonPopup(type, header, body, null, closeText, firstText, Plain(callback), closeMode);

    public PopUp_Common ShowPopupText(Popup type, string header, string body, string closeText,
        Action<PopupCallback>? callback, PopupCloseMode closeMode = PopupCloseMode.Manual) =>
        CreateCommonPopup(type, header, body, null, closeText, "", Plain(callback), closeMode);

    /// <summary>A notice that any button closes.</summary>
    public PopUp_Common ShowPopupText(Popup type, string header, string body, string closeText, PopupCloseMode closeMode = PopupCloseMode.AutoAll) =>
        CreateCommonPopup(type, header, body, null, closeText, "", null, closeMode);

    // The same with a template in place of the text
    public PopUp_Common ShowPopupTemplate(Popup type, string header, Template body, string closeText, string firstText,
        Action<PopupCallback, bool>? callback, PopupCloseMode closeMode = PopupCloseMode.Manual) =>
        CreateCommonPopup(type, header, "", body, closeText, firstText, callback, closeMode);

    public PopUp_Common ShowPopupTemplate(Popup type, string header, Template body, string closeText, string firstText,
        Action<PopupCallback>? callback, PopupCloseMode closeMode = PopupCloseMode.Manual) =>
        CreateCommonPopup(type, header, "", body, closeText, firstText, Plain(callback), closeMode);

    public PopUp_Common ShowPopupTemplate(Popup type, string header, Template body, string closeText,
        Action<PopupCallback>? callback, PopupCloseMode closeMode = PopupCloseMode.Manual) =>
        CreateCommonPopup(type, header, "", body, closeText, "", Plain(callback), closeMode);

    public PopUp_Common ShowPopupTemplate(Popup type, string header, Template body, string closeText, PopupCloseMode closeMode = PopupCloseMode.AutoAll) =>
        CreateCommonPopup(type, header, "", body, closeText, "", null, closeMode);

    // Up to four buttons, each of which closes all popups, unless the flag is false
    public PopUp_Common ShowPopupText(PopupType type, string header, string body, string closeText, string text1, string text2,
        Action<PopupCallback>? callback, bool isCloseAll = true) =>
        ShowPopup_Bass(type, header, body, null, [closeText, text1, text2], callback, isCloseAll);

    public PopUp_Common ShowPopupText(PopupType type, string header, string body, string closeText, Action<PopupCallback>? callback, bool isCloseAll = true) =>
        ShowPopup_Bass(type, header, body, null, [closeText], callback, isCloseAll);

    /// <summary>Opens the common popup with any content. Labels that are keys of common texts are replaced by those.</summary>
    public PopUp_Common CreateCommonPopup(Popup type, string header, string body, Template? template, string closeText, string firstText,
        Action<PopupCallback, bool>? callback, PopupCloseMode closeMode) =>
        Open(type, header, body, template, [closeText, firstText], callback, closeMode);

    public PopUp_Common ShowPopup_Bass(PopupType type, string header, string body, Template? template, string[] buttonTexts,
        Action<PopupCallback>? callback, bool isCloseAll = true) =>
        Open((Popup)type, header, body, template, buttonTexts, Plain(callback), isCloseAll ? PopupCloseMode.AutoSingle : PopupCloseMode.Manual);

    private Answer<T> Ask<T>(Popup type, string header, string body, Template? template, string[] buttonTexts, Func<PopupCallback, T> valueOf) where T : struct
    {
        PopUp_Common popup = Open(type, header, body, template, buttonTexts, null, PopupCloseMode.Manual);
        var answer = new Answer<T>(popup);
        popup.NewPopupCallBack((button, _) =>
        {
            if (button != PopupCallback.ButtonClose && answer.WhyNotNow?.Invoke() is { } reason)
            {
                AppScene.instance?.ShowOverflowNotice(reason);
                popup.TapReaction(true);
                return;
            }
            Close(popup, isAll: false);                 // first, because the callback may open another one
            answer.Give(valueOf(button));
        }, PopupCloseMode.Manual);
        return answer;
    }

    private PopUp_Common Open(Popup type, string header, string body, Template? template, string[] buttonTexts, Action<PopupCallback, bool>? callback,
        PopupCloseMode closeMode)
    {
        bool isAdded = type >= Popup.AddS;
        PopupAnimationMode mode = isAdded && isHavePopupShowing ? PopupAnimationMode.Skip : PopupAnimationMode.Play;
        PopUp_Common popup = ShowPopup<PopUp_Common>(isAdded ? PopupViewMode.Add : PopupViewMode.Overwrite, CommonTemplates[(int)type % CommonTemplates.Length],
            mode)!;
        popup.NewPopupCallBack(callback, closeMode);
        if (template is not null)
            popup.SetTemplates_BodyField(template);
        popup.SetText_Header(header);
        popup.SetText_BodyField(body);
        for (int i = 0; i < buttonTexts.Length; i++)
        {
            if (buttonTexts[i] != "")
                popup.SetBtn((PopupBtnIndex)i, buttonTexts[i]);
        }
        return popup;
    }

    private static Action<PopupCallback, bool>? Plain(Action<PopupCallback>? callback) => callback is null ? null : (button, _) => callback(button);
}
