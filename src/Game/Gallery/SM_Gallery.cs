using Game.App;
using Game.Framework;
using Game.Gacha;
using Game.Story;
using Game.Ui;

namespace Game.Gallery;

/// <summary>The room of lost things: people whom one has met, what one has seen of the story, and papers that nobody has come for.</summary>
public sealed partial class SM_Gallery : SceneBaseManager, IBackKeyScene
{
    private const float MenuAfterSeconds = 0.3f;

    // Set by the scene file
    public Node goGalleryMenu = null!;
    public Node goGalleryProfile = null!;
    public Node goGalleryDescription = null!;

    /// <summary>All cards of all boxes.</summary>
    public IReadOnlyList<Gacha_CardData> List_Gacha_CardData { get; private set; } = [];

    private Node[] Panels => [goGalleryMenu, goGalleryProfile, goGalleryDescription];

    public override void ActionAfterCSVLoadisComplete()
    {
        Set_UIText_Via_Tag("gallery", "Gallery_UI");
        List_Gacha_CardData = TextLoader.Load<Gacha_CardData>("gacha", "Gacha_CardData");
        AudioExtentions.Play("bgm/bar");
        StageDataManager.Instance!.Init_Start();
        ShowHeader(HeaderManager.HeaderTitle.gallery);
        GC_AppScene.HideLoadingAndConnectingView(destroy: true);
        Wait(MenuAfterSeconds, Show_GalleryMainMenu);
    }

    public void Show_GalleryMainMenu()
    {
        ShowPanel(goGalleryMenu);
        Get<Controlle_Menu>()!.Show_GalleryMenu();
    }

    public void Show_ProfileList()
    {
        ShowPanel(goGalleryProfile);
        Get<Controlle_GalleryProfile>()!.Show_ProfileList();
    }

    /// <summary>One panel is seen at a time.</summary>
    public void ShowPanel(Node panel)
    {
        foreach (Node each in Panels)
            each.Active = each == panel;
    }

    /// <summary>What "back" does from now on; nothing while something is under way.</summary>
    public void SetBtn_HeaderBack_click(Action action) => AppScene.HeaderMng?.AddBackAction = () =>
    {
        if (Taps.Enabled)
            action();
    };

    public bool CloseByBackKey()
    {
        if (!FullDisplay.IsOpen)
            return false;
        if (Taps.Enabled)
            btn_FullView.Click();
        return true;
    }

    protected override void OnCreated() => GC_AppScene.ShowNowLoadingView(background: false);
}
