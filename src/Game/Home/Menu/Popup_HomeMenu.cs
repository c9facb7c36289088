using Game.App;
using Game.Framework;
using Game.Shop;
using Game.Ui;

namespace Game.Home;

/// <summary>The menu in the header of every screen, with all scenes and general popups.</summary>
public sealed partial class Popup_HomeMenu : ExtendedBehaviour, IHomeMenu
{
    private const string Tag = "shop";
    private const string Sheet = "InventoryList";

    private PopUp_Common? _window;

    /// <summary>The items to list in the inventory.</summary>
    public List<InventoryList> InventoryList_CSV { get; private set; } = [];

    public void Init(Node menu)
    {
        AppScene.HeaderMng?.ChangeRenderingMode(HeaderRenderingMode.UI);
        Get<DOTw_CommonAnimations>()!.DoFadeInAnimation(Node.Part("MainContents").GetChilds());
    }

    [FromContent]
    public void MoveTo(SceneName scene)
    {
        if (!Scenes.Exists(scene.ToString()))
        {
            GC_AppScene.ShowOverflowNotice(GlobalText.Get_Common("Way_ToCome"));
            return;
        }
        SceneLoadManager.Instance?.LoadScene(scene);            // the menu stays until the screen is dark
    }

    [FromContent]
    public void MoveToGame(MiniGameMode game)
    {
        GlobalData.MiniGame_Mode = game;
        MoveTo(SceneName.MiniGame);
    }

    [FromContent]
    public void MoveToTrade()
    {
        PurchaseManager.Set_ShowShopTab(Shop_TabGroup.Trade_Item);
        MoveTo(SceneName.Shop);
    }

    [FromContent]
    public void ShowOptions() => StepAside(Popup_HomeOption.Open());

    [FromContent]
    public void ShowHelp() => StepAside(Open(Popup.L, "Header_Text_Help", "Popup_Help"));

    [FromContent]
    public void ShowRelation() => StepAside(Open(Popup.M, "Header_Text_Relation", "PopUp_Relation"));

    [FromContent]
    public void ShowItems()
    {
        if (InventoryList_CSV.Count == 0)
            ReadItems();
        PopUp_Common window = Open(Popup.L, "Item_Title", "InventoryList");
        window.TemplateObject!.Get<InventoryListManager>()!.SetData(InventoryList_CSV);
        StepAside(window);
    }

    /// <summary>Called by the close button and by a tap beside the menu, too.</summary>
    [FromContent]
    public void CloseByBackKey()
    {
        PlaySound("cancel");
        Close();
        AppScene.HeaderMng?.ChangeRenderingMode(HeaderRenderingMode.PopupFront);
    }

    protected override void OnCreated() => TextLoader.AlwaysCaches(Tag, Sheet, ReadItems);

    private static PopUp_Common Open(Popup size, string title, string body) =>
        GC_PopupController.ShowPopupTemplate(size, GlobalText.Get_Common(title), Template.Of(body), "btn_close");

    private void ReadItems() => InventoryList_CSV = TextLoader.Load<InventoryList>(Tag, Sheet);

    /// <summary>Hides the menu until this popup has closed, and then updates the marks.</summary>
    private void StepAside(PopUp_Common window)
    {
        _window = window;
        Group all = Node.GetOrAdd<Group>();
        (all.Alpha, all.Interactable) = (0f, false);
        window.DestroyPopupCallback = () =>
        {
            if (!this.Exists())
                return;
            (all.Alpha, all.Interactable) = (1f, true);
            HomeButtonAttention marks = Get<HomeButtonAttention>()!;
            marks.Run(marks.NTPEvent());
        };
    }

    private void Close()
    {
        Node? menu = Node;
        GC_PopupController.CloseCustomPopup(ref menu);
    }
}
