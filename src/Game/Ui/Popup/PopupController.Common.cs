namespace Game.Ui;

public sealed partial class PopupController
{
    private static readonly string[] CommonTemplates = ["PopUp_CommonS", "PopUp_CommonM", "PopUp_CommonL"];

    // A text, one or two buttons, and a callback that also learns whether the button was greyed out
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

    /// <summary>A notice: any button closes it.</summary>
    public PopUp_Common ShowPopupText(Popup type, string header, string body, string closeText, PopupCloseMode closeMode = PopupCloseMode.AutoAll) =>
        CreateCommonPopup(type, header, body, null, closeText, "", null, closeMode);

    // The same with a template in place of the text
    public PopUp_Common ShowPopupTemplate(Popup type, string header, Template body, string closeText, string firstText,
        Action<PopupCallback, bool>? callback, PopupCloseMode closeMode = PopupCloseMode.Manual) =>
        CreateCommonPopup(type, header, "", body, closeText, firstText, callback, closeMode);

    public PopUp_Common ShowPopupTemplate(Popup type, string header, Template body, string closeText,
        Action<PopupCallback, bool>? callback, PopupCloseMode closeMode = PopupCloseMode.Manual) =>
        CreateCommonPopup(type, header, "", body, closeText, "", callback, closeMode);

    public PopUp_Common ShowPopupTemplate(Popup type, string header, Template body, string closeText, string firstText,
        Action<PopupCallback>? callback, PopupCloseMode closeMode = PopupCloseMode.Manual) =>
        CreateCommonPopup(type, header, "", body, closeText, firstText, Plain(callback), closeMode);

    public PopUp_Common ShowPopupTemplate(Popup type, string header, Template body, string closeText,
        Action<PopupCallback>? callback, PopupCloseMode closeMode = PopupCloseMode.Manual) =>
        CreateCommonPopup(type, header, "", body, closeText, "", Plain(callback), closeMode);

    public PopUp_Common ShowPopupTemplate(Popup type, string header, Template body, string closeText, PopupCloseMode closeMode = PopupCloseMode.AutoAll) =>
        CreateCommonPopup(type, header, "", body, closeText, "", null, closeMode);

    // Up to four buttons, and after the callback everything closes, unless the flag is off
    public PopUp_Common ShowPopupText(PopupType type, string header, string body, string closeText, string text1, string text2, string text3,
        Action<PopupCallback>? callback, bool isCloseAll = true) =>
        ShowPopup_Bass(type, header, body, null, [closeText, text1, text2, text3], callback, isCloseAll);

    public PopUp_Common ShowPopupText(PopupType type, string header, string body, string closeText, string text1, string text2,
        Action<PopupCallback>? callback, bool isCloseAll = true) =>
        ShowPopup_Bass(type, header, body, null, [closeText, text1, text2], callback, isCloseAll);

    public PopUp_Common ShowPopupText(PopupType type, string header, string body, string closeText, string text1,
        Action<PopupCallback>? callback, bool isCloseAll = true) =>
        ShowPopup_Bass(type, header, body, null, [closeText, text1], callback, isCloseAll);

    public PopUp_Common ShowPopupText(PopupType type, string header, string body, string closeText, Action<PopupCallback>? callback, bool isCloseAll = true) =>
        ShowPopup_Bass(type, header, body, null, [closeText], callback, isCloseAll);

    public PopUp_Common ShowPopupTemplate(PopupType type, string header, Template body, string closeText, string text1, string text2, string text3,
        Action<PopupCallback>? callback, bool isCloseAll = true) =>
        ShowPopup_Bass(type, header, "", body, [closeText, text1, text2, text3], callback, isCloseAll);

    public PopUp_Common ShowPopupTemplate(PopupType type, string header, Template body, string closeText, string text1, string text2,
        Action<PopupCallback>? callback, bool isCloseAll = true) =>
        ShowPopup_Bass(type, header, "", body, [closeText, text1, text2], callback, isCloseAll);

    public PopUp_Common ShowPopupTemplate(PopupType type, string header, Template body, string closeText, string text1,
        Action<PopupCallback>? callback, bool isCloseAll = true) =>
        ShowPopup_Bass(type, header, "", body, [closeText, text1], callback, isCloseAll);

    public PopUp_Common ShowPopupTemplate(PopupType type, string header, Template body, string closeText, Action<PopupCallback>? callback,
        bool isCloseAll = true) =>
        ShowPopup_Bass(type, header, "", body, [closeText], callback, isCloseAll);

    /// <summary>The common window with any content. A label that is a common text's key shows that text.</summary>
    public PopUp_Common CreateCommonPopup(Popup type, string header, string body, Template? template, string closeText, string firstText,
        Action<PopupCallback, bool>? callback, PopupCloseMode closeMode)
    {
        bool isAdded = type >= Popup.AddS;
        PopupAnimationMode mode = isAdded && isHavePopupShowing ? PopupAnimationMode.Skip : PopupAnimationMode.Play;
        PopUp_Common popup = ShowPopup<PopUp_Common>(isAdded ? PopupViewMode.Add : PopupViewMode.Overwrite, CommonTemplates[(int)type % CommonTemplates.Length],
            mode)!;
        popup.NewPopupCallBack(callback, closeMode);
        Fill(popup, header, body, template, [closeText, firstText]);
        return popup;
    }

    public PopUp_Common ShowPopup_Bass(PopupType type, string header, string body, Template? template, string[] buttonTexts,
        Action<PopupCallback>? callback, bool isCloseAll = true)
    {
        PopUp_Common popup = ShowPopup<PopUp_Common>(PopupViewMode.Overwrite, CommonTemplates[(int)type])!;
        popup.NewPopupCallBack(Plain(callback), isCloseAll ? PopupCloseMode.AutoSingle : PopupCloseMode.Manual);
        Fill(popup, header, body, template, buttonTexts);
        return popup;
    }

    private static void Fill(PopUp_Common popup, string header, string body, Template? template, string[] buttonTexts)
    {
        if (template is not null)
            popup.SetTemplates_BodyField(template);
        popup.SetText_Header(header);
        popup.SetText_BodyField(body);
        for (int i = 0; i < buttonTexts.Length; i++)
        {
            if (buttonTexts[i] != "")
                popup.SetBtn((PopupBtnIndex)i, buttonTexts[i]);
        }
    }

    private static Action<PopupCallback, bool>? Plain(Action<PopupCallback>? callback) => callback is null ? null : (button, _) => callback(button);
}
