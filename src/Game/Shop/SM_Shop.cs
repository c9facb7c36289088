using System.Globalization;
using Game.App;
using Game.Framework;
using Game.Home;
using Game.Ui;

namespace Game.Shop;

/// <summary>The shop scene. 穀雨 sells; on the other side 薛三更, who has gambled his money away, exchanges medals.</summary>
public sealed class SM_Shop : SceneBaseManager
{
    private const float EnterDelay = 0.5f;
    private const float EnterSeconds = 0.3f;
    private const float EnterWay = 50f;
    private const string Tag = "shop";
    private const string Sheet = "Shop_UI";
    private const string TradePage = "Text/DispBaseOnSpeTrade.html";
    private const string PaymentPage = "Text/FundSettlementLaw.html";

    public Node Goods = null!;                          // set by the scene file

    private List<BGMData> _tracks = [];

    public ShopListController List => Get<ShopListController>()!;

    public ShopExchange Exchange => Get<ShopExchange>()!;

    public string GetUIText(string key) => Get_UIText(key);

    /// <summary>The music with this number.</summary>
    public BGMData? TrackOf(string number) =>
        int.TryParse(number, CultureInfo.InvariantCulture, out int index) ? _tracks.Find(track => track.Index == index) : null;

    public override void ActionAfterCSVLoadisComplete()
    {
        Goods.GetOrAdd<Group>().Alpha = 0f;
        Set_UIText_Via_Tag(Tag, Sheet);
        _tracks = TextLoader.Load<BGMData>("home", "Zuv_Home_BGM");
        AudioExtentions.Play("bgm/shop");
        Show_ShopMenu();
        HomeSettingManager.Instance?.Init_Start();
        Enter();
        GameDay.Begun += ShowNewDay;
    }

    /// <summary>Sets the title of the shop's side.</summary>
    public void ShowSide(Shop_Mode side) =>
        AppScene.HeaderMng?.SetHeaderTitle(side == Shop_Mode.Details_Exchange ? HeaderManager.HeaderTitle.exchange : HeaderManager.HeaderTitle.shop);

    [FromContent]
    public void btn_Tradinglaw_click() => ShowPage("LawTitle", TradePage);

    [FromContent]
    public void btn_AssetTitle_click() => ShowPage("AssetTitle", PaymentPage);

    protected override void OnCreated() => PPManager.isPauseEs3Save = true;

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        GameDay.Begun -= ShowNewDay;
    }

    /// <summary>Opens the tab that was requested, and resets the request.</summary>
    private void Show_ShopMenu()
    {
        ShowHeader(HeaderManager.HeaderTitle.shop);
        List.Show_ShopList();
        PurchaseManager.Init_ShowShopTab();
    }

    private void Enter()
    {
        float place = Goods.AnchoredPosition.X;
        Goods.MoveXTo(place, Tween.Scaled(EnterSeconds)).From(place + EnterWay).Delay(Tween.Scaled(EnterDelay));
        Goods.FadeTo(1f, Tween.Scaled(EnterSeconds)).Delay(Tween.Scaled(EnterDelay));
    }

    /// <summary>Shows the daily stock, which has just been refilled.</summary>
    private void ShowNewDay() => List.Rebuild();

    private void ShowPage(string title, string address)
    {
        PopUp_Common window = GC_PopupController.ShowPopupText(Popup.L, GetUIText(title), "", "btn_close");
        Node.GetOrAdd<NetworkTextManager>().TextFromWeb(ServerAddresses.Current.PageAt(address), text =>
        {
            if (window.Exists())
                window.SetText_BodyField(text.Trim());
        });
    }
}
