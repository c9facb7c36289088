using Game.App;
using Game.Framework;

namespace Game.Backend;

public sealed partial class AWS_APIManager
{
    private PopUp_Common? _errorPopup;

    /// <summary>
    /// Tells the player that something that he has requested did not reach the back end, and that nothing has changed. Several failures at the same time are
    /// one popup. Operations never show it by themselves.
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

    /// <summary>Without a text nobody would know what has happened, so the player is led back to the title then.</summary>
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
