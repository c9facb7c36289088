using Game.App;
using Game.Framework;

namespace Game.Backend;

public sealed partial class AWS_APIManager
{
    private bool _ShowErrPopup = true;
    private PopUp_Common? _errorPopup;

    /// <summary>Failures reach their callers also while no popup tells of them.</summary>
    public void SetShowErrPopup(bool isOn) => _ShowErrPopup = isOn;

    /// <summary>Tells the player that something did not reach the back end. Several failures at one time are one popup.</summary>
    /// <param name="textKey">Of the common texts.</param>
    /// <param name="customAction">Comes when it is closed.</param>
    public void ShowErrorPopup(string textKey, Action? customAction)
    {
        if (!bWriteFlg || !_ShowErrPopup || _errorPopup.Exists())
            return;
        _errorPopup = GC_PopupController.ShowPopupText(Popup.S, GlobalText.Get_Common("ErrTitle"), GetErrMsg(textKey), "btn_close", (PopupCallback _) =>
        {
            HideConnecting();
            customAction?.Invoke();
        }, PopupCloseMode.AutoAll);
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

    /// <summary>The player has lost the connection; closing the popup opens the scene anew, with what is really saved.</summary>
    private void ShowConnectionError() => ShowErrorPopup("ConnectionErr", LoadScene);

    private static void LoadScene() => SceneLoadManager.Instance?.RefreshThisScene();

    private static void ShowConnecting() => ShowConnectingView(show: true, blurOnePlay: false);

    private static void HideConnecting() => ShowConnectingView(show: false, blurOnePlay: false);
}
