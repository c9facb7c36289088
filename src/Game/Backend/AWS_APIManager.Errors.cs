using Game.App;
using Game.Framework;

namespace Game.Backend;

public sealed partial class AWS_APIManager
{
    private PopUp_Common? _errorPopup;

    /// <summary>
    /// Tells the player that something which he has asked for did not reach the back end, and that nothing has changed. Several failures at one time are one
    /// popup. No operation shows it by itself.
    /// </summary>
    /// <param name="textKey">Of the common texts.</param>
    /// <param name="customAction">Comes when it is closed.</param>
    public void ShowErrorPopup(string textKey, Action? customAction)
    {
        if (!bWriteFlg || _errorPopup.Exists())
            return;
        _errorPopup = GC_PopupController.ShowPopupText(Popup.AddS, GlobalText.Get_Common("ErrTitle"), GetErrMsg(textKey), "btn_close",
            (PopupCallback _) => customAction?.Invoke(), PopupCloseMode.AutoAll);
    }

    /// <summary>Without a text nobody would know what has happened: the player is then led back to the title.</summary>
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
