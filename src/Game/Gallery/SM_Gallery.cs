using Game.App;
using Game.Framework;
using Game.Gacha;
using Game.Story;
using Game.Ui;

namespace Game.Gallery;

/// <summary>The gallery: people whom the player has met, pictures of the story, and papers that nobody has collected.</summary>
public sealed partial class SM_Gallery : SceneBaseManager, IBackKeyScene
{
    internal const string Music = "bgm/bar";

    private const float MenuAfterSeconds = 0.8f;
    private const float PanelSeconds = 0.3f;

    // Set by the scene file
    public Node goGalleryMenu = null!;
    public Node goGalleryProfile = null!;
    public Node goGalleryDescription = null!;
    public Node goGalleryAlbum = null!;
    public Node goGalleryOfficialWork = null!;

    /// <summary>All cards of all boxes.</summary>
    public IReadOnlyList<Gacha_CardData> List_Gacha_CardData { get; private set; } = [];

    /// <summary>How to leave what is shown in place of the panels; null if nothing is.</summary>
    public Action? Cover { get; set; }

    private Node[] Panels => [goGalleryMenu, goGalleryProfile, goGalleryDescription, goGalleryAlbum, goGalleryOfficialWork];

    public override void ActionAfterCSVLoadisComplete()
    {
        Set_UIText_Via_Tag("gallery", "Gallery_UI");
        List_Gacha_CardData = TextLoader.Load<Gacha_CardData>("gacha", "Gacha_CardData");
        AudioExtentions.Play(Music);
        StageDataManager.Instance!.Init_Start();
        ShowHeader(HeaderManager.HeaderTitle.gallery);
        SetBtn_HeaderBack_click(() => { });             // each panel sets its own action
        GC_AppScene.HideLoadingAndConnectingView(destroy: true);
        if (GlobalData.isGalleryShowSPStill)
        {
            GlobalData.isGalleryShowSPStill = false;
            Show_GalleryAlbum(GalleryDataManager.enumAlbumMode.ModeSPStill);
        }
        else if (GlobalData.isGalleryShowMovieStill)
        {
            GlobalData.isGalleryShowMovieStill = false;
            Show_GalleryAlbum(GalleryDataManager.enumAlbumMode.ModeMoveStill);
        }
        else
        {
            Wait(MenuAfterSeconds, Show_GalleryMainMenu);
        }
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

    public void Show_GalleryAlbum(GalleryDataManager.enumAlbumMode album)
    {
        ShowPanel(goGalleryAlbum);
        Get<Controlle_GalleryAlbum>()!.Show_GalleryAlbum(album);
    }

    /// <summary>Shows one panel, which fades in like what is in it, and hides the others.</summary>
    public void ShowPanel(Node panel)
    {
        if (!panel.Active)
            panel.Fade(0f, 1f, PanelSeconds);
        foreach (Node each in Panels)
            each.Active = each == panel;
    }

    /// <summary>Sets the action of the back button, which is ignored while taps are blocked.</summary>
    public void SetBtn_HeaderBack_click(Action action) => AppScene.HeaderMng?.AddBackAction = () =>
    {
        if (Taps.Enabled)
            action();
    };

    public bool CloseByBackKey()
    {
        if ((FullDisplay.IsOpen ? _back : Cover) is not { } leave)
            return false;
        if (Taps.Enabled)
            leave();
        return true;
    }

    protected override void OnCreated() => GC_AppScene.ShowNowLoadingView(background: false);
}
