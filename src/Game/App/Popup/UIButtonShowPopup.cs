using Game.Framework;

namespace Game.App;

/// <summary>Makes the button on its node open a window with texts of the scene, or of pages of the web.</summary>
public sealed class UIButtonShowPopup : NetworkExtensions
{
    /// <summary>A built-in table of texts that the scene does not have yet.</summary>
    public string CSV_FileName = "";
    public string Header_UIText_Key = "";
    public string Body_UIText_Key = "";
    public string Header_UIText_URL = "";
    public string Body_UIText_URL = "";
    public bool IsCloseAll;
    public PopupType PopupSize;

    private SceneBaseManager? _sceneManager;

    private SceneBaseManager SceneManager => _sceneManager ??= Tree.Tagged(GlobalData.Tag_SceneManager)!.Get<SceneBaseManager>()!;

    protected override void OnStart()
    {
        if (CSV_FileName != "")
            SceneManager.Set_UIText_Via_Resource(CSV_FileName);
        Get<Button>()!.Clicked += Open;
    }

    private void Open()
    {
        PopUp_Common popup = ExtendedBehaviour.GC_PopupController.ShowPopup_Bass(PopupSize, TextOf(Header_UIText_Key), TextOf(Body_UIText_Key), null, ["btn_close"],
            _ => ExtendedBehaviour.GC_PopupController.PopupClose(IsCloseAll), isCloseAll: false);
        Fetch(Header_UIText_URL, popup, popup.SetText_Header);
        Fetch(Body_UIText_URL, popup, popup.SetText_BodyField);
    }

    private string TextOf(string key) => key == "" ? "" : SceneManager.Get_UIText(key);

    /// <summary>The player may have closed the window before the page comes.</summary>
    private void Fetch(string url, PopUp_Common popup, Action<string> show)
    {
        if (url == "")
            return;
        GetTextFromWeb(url, text =>
        {
            if (popup.Exists())
                show(text);
        });
    }
}
