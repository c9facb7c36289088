using Game.Framework;
using Game.Ui;

namespace Game.App;

public sealed partial class HeaderManager
{
    /// <summary>Called when the back button is pressed; set by the scene.</summary>
    public Action? AddBackAction { get; set; }

    /// <summary>The menu; null while it is closed.</summary>
    public Node? go_Popup_HomeMenu { get; set; }

    public UIButton PlusButton => Node.Part<UIButton>("MainUI/Common/StoryKey/btn_plus");

    [FromContent]
    public void Btn_back_Click()
    {
        PlaySound("cancel");
        AddBackAction?.Invoke();
    }

    public void btn_menu_click(bool soundPlay)
    {
        if (soundPlay)
            PlaySound("button");
        Node menu = GC_PopupController.ShowCustomPopup("Popup_HomeMenu", playSound: false);
        go_Popup_HomeMenu = menu;
        menu.Get<IHomeMenu>()!.Init(menu);
    }

    public void ClosePopup_HomeMenu()
    {
        Node? menu = go_Popup_HomeMenu;
        if (menu.Exists())
            GC_PopupController.CloseCustomPopup(ref menu);
        go_Popup_HomeMenu = null;
    }

    [FromContent]
    public void btn_home_click()
    {
        PlaySound("button");
        SceneLoadManager.Instance?.LoadScene(SceneName.Home);
    }

    /// <summary>Offers more story keys.</summary>
    public void Btn_StoryKey_Click()
    {
        PlaySound("button");
        ShowBody(Popup.S, GlobalText.Text_Info_Title, "PopUp_Storykey_plus");
    }

    public void Btn_StoryKey_Click_Tutorial() => PlaySound("cancel");

    /// <summary>Shows the advantages of the rank.</summary>
    [FromContent]
    public void btn_UserRank_click()
    {
        PlaySound("button");
        ShowBody(Popup.M, GlobalText.Get_Common("Status"), "StatusDetail");
    }

    private static void ShowBody(Popup size, string title, string body) =>
        GC_PopupController.ShowPopupTemplate(size, title, Template.Of(body), GlobalText.Text_btn_close);
}
