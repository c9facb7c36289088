using Game.Ui;

namespace Game.App;

/// <summary>The layer on which the header is drawn.</summary>
public enum HeaderRenderingMode
{
    /// <summary>With the scene, so that it is blurred behind popups.</summary>
    UI = 0,

    /// <summary>In the sharp picture.</summary>
    PopupFront = 1,

    /// <summary>The same, with the title and the back button in front of popups.</summary>
    SceneGroupFront = 2,

    /// <summary>On a canvas of its own, for the gallery.</summary>
    Gallery = 3,
}

/// <summary>
/// The bar at the top of most screens: title and back button, rank, coins and story keys, home and menu. A scene selects one of three layouts, sets a title and
/// the action of the back button; all of this stays until another scene changes it.
/// </summary>
public sealed partial class HeaderManager : ExtendedBehaviour
{
    private const float ShowSeconds = 0.1f;
    private const float Grey = 0.6f;

    // Set by the template
    public HeaderCanvas? headercanvas;
    public Group cgHeader = null!;

    public Node MainUIGroup => Node.Part("MainUI");

    public Node SceneGroup => Node.Part("MainUI/Scene");

    public UIButton Scene_header_btn_back => Node.Part<UIButton>("MainUI/Scene/btn_back");

    public Node Scene_header_scene01 => Node.Part("MainUI/Scene/header_scene01");

    public UIButton Scene_header_tutorialbtn => Node.Part<UIButton>("MainUI/Scene/header_scene01/Tutorial_Button");

    public Node Scene_header_scene02 => Node.Part("MainUI/Scene/header_scene02");

    public UIButton Scene02_header_tutorialbtn => Node.Part<UIButton>("MainUI/Scene/header_scene02/Tutorial_Button");

    public Node CommonGroup => Node.Part("MainUI/Common");

    public HorizontalLayout HorizontalLayoutGroup_Common => CommonGroup.Get<HorizontalLayout>()!;

    public Node Common_LvHome => Node.Part("MainUI/Common/LvHome");

    public Node Common_LvMini => Node.Part("MainUI/Common/LvMini");

    public Node Common_Coin => Node.Part("MainUI/Common/Coin");

    public Node Common_StoryKey => Node.Part("MainUI/Common/StoryKey");

    public Node MenuGroup => Node.Part("MainUI/Menu");

    public UIButton Menu_btn_menu => Node.Part<UIButton>("MainUI/Menu/btn_menu");

    public UIButton Menu_btn_home => Node.Part<UIButton>("MainUI/Menu/btn_home");

    /// <summary>The layout for the screens of features.</summary>
    public void InitHeaderMode_Common() => Arrange(isHome: false, hasKeys: true);

    /// <summary>The layout for the lobby, which sets its own actions for the menu and plus buttons.</summary>
    public void InitHeaderMode_Home() => Arrange(isHome: true, hasKeys: true);

    public void InitHeaderMode_MiniGame() => Arrange(isHome: false, hasKeys: false);

    /// <summary>During the lessons on the stage chart, the buttons that lead elsewhere are hidden or do nothing.</summary>
    public void Mode_StorySelect_Tutorial()
    {
        Menu_btn_home.Node.Active = false;
        Menu_btn_menu.Node.Active = false;
        PlusButton.SetListener(Btn_StoryKey_Click_Tutorial);
    }

    /// <summary>Hides the bar immediately, or fades it in.</summary>
    public void SetHeaderEnable(bool enable, float fade = 0f)
    {
        MainUIGroup.Active = enable;
        if (enable && fade > 0f)
            Node.Fade(0f, 1f, fade);
    }

    public void ChangeRenderingMode(HeaderRenderingMode mode)
    {
        Canvas bar = Get<Canvas>()!;
        Canvas title = SceneGroup.Get<Canvas>()!;
        bar.Enabled = mode is HeaderRenderingMode.SceneGroupFront or HeaderRenderingMode.Gallery;
        title.Enabled = mode == HeaderRenderingMode.SceneGroupFront;
        if (mode == HeaderRenderingMode.Gallery)
            return;
        if (mode == HeaderRenderingMode.SceneGroupFront)
        {
            (bar.SortingLayer, bar.Order) = (SortingLayer.PopupOverlay, -1);
            (title.SortingLayer, title.Order) = (SortingLayer.Popup, 100);
        }
        headercanvas?.RenderingMode(mode == HeaderRenderingMode.UI ? HeaderRenderingMode.UI : HeaderRenderingMode.PopupFront);
    }

    /// <summary>Disables all buttons of the bar, or shows them as locked.</summary>
    public void UILock(bool isLock, bool isGreyedOut)
    {
        Node.Parent!.GetOrAdd<Group>().Interactable = !isLock;
        foreach (UIButton button in (UIButton[])[Scene_header_btn_back, Menu_btn_menu, Menu_btn_home, Scene02_header_tutorialbtn])
        {
            if (button != Scene02_header_tutorialbtn || button.Node.Active)
                button.GreyedOut(isGreyedOut, !isLock, includeChild: true, Grey);
        }
    }

    protected override void OnCreated() => SetHeaderEnable(false);

    protected override void OnStart() => ChangeRenderingMode(HeaderRenderingMode.UI);

    private void Arrange(bool isHome, bool hasKeys)
    {
        SetHeaderEnable(true, ShowSeconds);
        HorizontalLayoutGroup_Common.Align = isHome ? TextAlign.TopLeft : TextAlign.TopRight;
        MenuGroup.Active = true;
        Menu_btn_menu.Node.Active = true;
        Menu_btn_home.Node.Active = !isHome;
        CommonGroup.Active = true;
        Common_LvHome.Active = isHome;
        Common_LvMini.Active = !isHome;
        Common_LvMini.Get<UIButton>()!.Interactable = !hasKeys;     // the rank only matters in the mini-games
        Common_Coin.Active = true;
        Common_StoryKey.Active = hasKeys;
        if (isHome)
        {
            SceneGroup.Active = false;
        }
        else
        {
            Menu_btn_menu.SetListener(() => btn_menu_click(true));
            PlusButton.SetListener(Btn_StoryKey_Click);
        }
        RefreshHeader_UserRank(isHome, 0, 0f);
        RefreshHeader_Stores();
        RefreshHeader_Specialpass();
    }
}
