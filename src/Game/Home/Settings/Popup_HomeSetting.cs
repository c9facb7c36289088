using Game.App;
using Game.Backend;
using Game.Framework;
using Game.Gallery;

namespace Game.Home;

/// <summary>The settings for people, room and music of the lobby. The player selects something on a page and confirms it with the red button.</summary>
public sealed partial class Popup_HomeSetting : ExtendedBehaviour
{
    private const string Tag = "home";

    /// <summary>The title of each page, and the text of its red button.</summary>
    private static readonly (string Header, string Button)[] Words =
        [("home_Chara_Header", "btn_Setting"), ("home_Background_Header", "btn_Setting_Background"), ("home_BGM_Header", "btn_Setting_BGM")];

    // Set by the template
    public PopupTabs HeaderTab = null!;
    public Text HeaderText = null!;
    public CellList CharacterScrollController = null!;
    public CellList BackgroundScrollController = null!;
    public CellList BGMScrollController = null!;

    private PopUp_Common _window = null!;
    private Dictionary<string, string> _texts = [];
    private Dictionary<string, string> _buttonTexts = [];

    public enum enumHomeSettingMode
    {
        Character = 0,
        Background = 1,
        BGM = 2,
    }

    public enumHomeSettingMode HomeSettingMode => (enumHomeSettingMode)HeaderTab.Chosen;

    /// <summary>Called when another room has been confirmed. The lobby shows the room, and then its name.</summary>
    public Action<StillData>? OnBackgorundChanged { get; set; }

    /// <summary>Called when the popup has closed and the lobby may have changed.</summary>
    public Action? Closed { get; set; }

    private static HomeSettingManager Settings => HomeSettingManager.Instance!;

    /// <summary>Opens the popup on its first page.</summary>
    public static Popup_HomeSetting Open()
    {
        PopUp_Common window = GC_PopupController.ShowPopupTemplate(Popup.L, TextLoader.LoadText(Tag, "Zuv_Home_UIText", "home_Setting"),
            Template.Of("Home/PopUp_HomeSetting"), "btn_cancel");
        var popup = window.TemplateObject!.Get<Popup_HomeSetting>()!;
        popup.ShowPopup(window, 1);
        return popup;
    }

    /// <summary>Selects the first, second or third page.</summary>
    public void ShowPopup(PopUp_Common window, int tab)
    {
        _window = window;
        _texts = TextLoader.LoadToDictionary(Tag, "Zuv_Home_UIText");
        _buttonTexts = TextLoader.LoadToDictionary(Tag, "Zuv_Home_Button");
        Settings.Init_Start();
        Settings.LoadHomeListData();
        window.NewPopupCallBack(Press, PopupCloseMode.Manual);
        HeaderTab.Open(tab - 1, _ => Set_HomeSettingMode());
        Set_HomeSettingMode();
    }

    /// <summary>Discards selections that were not confirmed.</summary>
    public void btnbackMethod(bool close)
    {
        Settings.InitAllTemporaryNum();
        Closed?.Invoke();
        if (close)
            GC_PopupController.PopupClose(isAll: true);
    }

    private void Press(PopupCallback button, bool isEnabled)
    {
        if (button == PopupCallback.ButtonClose)
        {
            btnbackMethod(close: true);
            return;
        }
        _window.TapReaction(true);
        switch (HomeSettingMode)
        {
            case enumHomeSettingMode.Character: btnEnterMethod_Character(); break;
            case enumHomeSettingMode.Background: btnEnterMethod_Background(); break;
            case enumHomeSettingMode.BGM: btnEnterMethod_BGM(); break;
        }
    }

    /// <summary>Shows a page from its top, with nothing selected, and with the lobby's music.</summary>
    private void Set_HomeSettingMode()
    {
        bool wasSample = Settings.HomeBGM_DemoPlayIndex >= 0;
        Settings.InitAllTemporaryNum();
        if (wasSample)
            DemoStopBGM();
        switch (HomeSettingMode)
        {
            case enumHomeSettingMode.Character: ShowCharacters(); break;
            case enumHomeSettingMode.Background:
                ShowBackgrounds();
                BackgroundScrollController.JumpTo(0);
                break;
            case enumHomeSettingMode.BGM:
                ShowMusic();
                BGMScrollController.JumpTo(0);
                break;
        }
        (string header, string button) = Words[HeaderTab.Chosen];
        HeaderText.Value = _texts[header];
        _window.SetBtn(PopupBtnIndex.Btn1, _buttonTexts[button], interactable: false);
    }

    private void SetEnter(bool isEnabled)
    {
        if (isEnabled)
            _window.SetBtn_Active(PopupBtnIndex.Btn1);
        else
            _window.SetBtn_NotActive(PopupBtnIndex.Btn1);
    }

    /// <summary>Shows that the selection is in effect. There is nothing left to cancel, so the button for that only closes the popup now.</summary>
    private void Confirm(string infoKey, params string[] names)
    {
        _window.SetBtn(PopupBtnIndex.BtnClose, "btn_close");
        if (infoKey == "")
            return;
        string text = _texts[infoKey];
        for (int i = 0; i < names.Length; i++)
            text = text.Replace($"%{(char)('A' + i)}", names[i], StringComparison.Ordinal);
        GC_PopupController.ShowPopupText(Popup.AddS, GlobalText.Text_Info_Title, text, "btn_close");
    }

    /// <summary>Uploads the settings after a moment, since players try several.</summary>
    private static void Report()
    {
        if (AWS_APIManager.AWS_APIManagerInstance is { } backend)
            backend.Run(backend.IEnumerator_UpdateHomeSetting(null, sync: true));
    }

    private static void Refresh<T>(CellList list) where T : Component, IHomeCell
    {
        for (int i = 0; i < list.Count; i++)
            list.CellOf(i)?.Get<T>()!.RefreshCellView();
    }
}
