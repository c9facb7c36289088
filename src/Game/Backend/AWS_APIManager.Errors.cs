using Game.App;
using Game.Framework;

namespace Game.Backend;

public sealed partial class AWS_APIManager
{
    private PopUp_Common? _errorPopup;

    /// <summary>
    /// Tells the player that a request of his did not reach the back end, and that nothing has changed. Several failures at the same time open only one popup.
    /// Operations leave this to their callers, except <see cref="CreateUserDataRecord"/>.
    /// </summary>
    /// <param name="textKey">A key of the common texts.</param>
    /// <param name="customAction">Called when the popup is closed.</param>
    public void ShowErrorPopup(string textKey, Action? customAction)
    {
        if (!bWriteFlg || _errorPopup.Exists())
            return;
        _errorPopup = GC_PopupController.ShowPopupText(Popup.AddS, GlobalText.Get_Common("ErrTitle"), GetErrMsg(textKey), "btn_close",
            (PopupCallback _) => customAction?.Invoke(), PopupCloseMode.AutoAll);
    }

    /// <summary>Returns the text of an error. If there is none, the player could not know what has happened, so he is sent back to the title.</summary>
    public string GetErrMsg(string textKey)
    {
        string text = GlobalText.Get_Common(textKey);
        if (text is not ("" or GlobalText.Missing))
            return text;
        ShowPopup_UnknownError_BackTittle();
        return "";
    }

    private static void LoadScene() => SceneLoadManager.Instance?.RefreshThisScene();
}
