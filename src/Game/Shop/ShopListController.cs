using System.Collections;
using System.Numerics;
using Game.App;
using Game.Framework;
using Game.Ui;

namespace Game.Shop;

/// <summary>The list with its nine tabs, five for the shop and four for the exchange. Tabs without any item are hidden.</summary>
public sealed partial class ShopListController : ExtendedBehaviour<SM_Shop>
{
    private const float OutSeconds = 0.07f;
    private const float InDelay = 0.1f;
    private const float InSeconds = 0.1f;
    private const float NewSeconds = 0.4f;

    /// <summary>How long the list must have been free of popups.</summary>
    private const float ClearSeconds = 0.25f;
    private const int None = -1;

    // Set by the scene file
    public CellList Scroller = null!;
    public List<Node> Tabs = [];                        // in the order of their numbers
    public ShopStall Stall = null!;
    public EmptyPlaces Places = null!;

    private readonly ShopShelves _shelves = new();
    private int _opensOn;
    private int _tab = None;
    private int _shownTab = None;
    private bool _isStale;
    private float _clearSeconds;
    private Routine? _reload;

    private static PurchaseManager Shop => PurchaseManager.Instance!;

    public void Show_ShopList() => InitStart();

    public void InitStart()
    {
        _opensOn = (int)PurchaseManager.Show_TabGroup;
        foreach (Node tab in Tabs)
        {
            tab.Active = true;
            Mark(tab, isChosen: false);
        }
        Create_Details_ShowList();
        for (int tab = 0; tab < ShopShelves.Count; tab++)
            PurchaseManager.Create_StoreDataJson(_shelves[tab], sync: true);
        Reload();
    }

    /// <summary>Requests an update of the list. It happens once, when no popup covers the list any more.</summary>
    public void Rebuild() => _isStale = true;

    public void Create_Details_ShowList() => _shelves.Fill(Shop.mDetails_Purchase.Concat(Shop.mDetails_Exchange));

    /// <summary>Removes items for which the player's levels are too low.</summary>
    public void Check_WorkAndAssistLV() => _shelves.KeepReached();

    public void Check_ExchangeStoryKey() => _shelves.KeepLadder();

    /// <summary>Removes items that are sold out or not on sale now.</summary>
    public void Check_Soldout(DateTime now, bool areAllOpen) => _shelves.KeepOffered(now, areAllOpen);

    public void Reload()
    {
        _reload?.Stop();
        _reload = Run(ReloadNow());
    }

    public void CheckTabAttentionPoint(DateTime now)
    {
        bool areAllOpen = PurchaseManager.StageAllRelease;
        for (int tab = 0; tab < ShopShelves.Count; tab++)
            SetSideTabAttention(tab, _shelves[tab].Exists(row => PurchaseManager.IsNew(row, now, areAllOpen, isAtHome: false)));
    }

    /// <summary>Marks a tab as seen or as new. Offers limited by hours and the free coins stay new.</summary>
    public void SetAttentionPoint(int tab, bool isNew)
    {
        if (tab == (int)Shop_TabGroup.Shop_Timesale)
            return;
        foreach (ShopData row in _shelves[tab])
        {
            if (row.StoreID == PurchaseManager.CoinFreeID || StoreData_Json.Of(row) is not { } stock || stock.Attention == isNew)
                continue;
            stock.Attention = isNew;
            stock.Save(row, sync: false);
        }
    }

    public void RemoveAttentionPoint(int tab)
    {
        if (tab == (int)Shop_TabGroup.Shop_Timesale)
            return;
        SetAttentionPoint(tab, isNew: false);
        SetSideTabAttention(tab, _shelves[tab].Exists(row => row.StoreID == PurchaseManager.CoinFreeID && StoreData_Json.Of(row) is { Attention: true }));
    }

    public void SetSideTabAttention(int tab, bool isShown) => Tabs[tab].Part("AttentionPoint").Active = isShown;

    [FromContent]
    public void OnClick_CategoryTabBtn(int tab)
    {
        if (tab == _tab)
            return;
        if (_tab == None)                               // the shelves wait for the trusted time, and then open this tab
        {
            _opensOn = tab;
            return;
        }
        PlaySound("tab");
        RemoveAttentionPoint(_tab);
        foreach (Node moved in (Node[])[Tabs[_tab], Tabs[tab]])
        {
            Tween.KillAllOf(Chosen(moved).Node);        // the selected tab may still be moving
            Tween.KillAllOf(Words(moved).Node);
        }
        Chosen(Tabs[_tab]).FillTo(0f, OutSeconds, Ease.OutSine);
        Words(Tabs[_tab]).ColorTo(GlobalColor.White, OutSeconds);
        Chosen(Tabs[tab]).FillTo(1f, InSeconds, Ease.InSine).From(0f).Delay(InDelay);
        Words(Tabs[tab]).ColorTo(GlobalColor.Shadow, InSeconds).Delay(InDelay);
        StopAuditionBGM(restoresMusic: true, resetsMarks: true);
        Show_Details_List(tab);
    }

    protected override void OnUpdate(float delta)
    {
        _clearSeconds = GC_PopupController.isPopupShowing ? 0f : _clearSeconds + delta;
        if (!_isStale || _clearSeconds < ClearSeconds)
            return;
        _isStale = false;
        Reload();
    }

    protected override void OnDestroyed() => StopAuditionBGM(restoresMusic: false, resetsMarks: false);

    private static Image Chosen(Node tab) => tab.Part<Image>("Ef_select");

    private static Text Words(Node tab) => tab.Part<Text>("Ef_select/Text");

    private static void Mark(Node tab, bool isChosen)
    {
        Chosen(tab).Fill = isChosen ? 1f : 0f;
        Words(tab).Color = isChosen ? GlobalColor.Shadow : GlobalColor.White;
    }

    private IEnumerator ReloadNow()
    {
        DateTime? trusted = null;
        yield return TrustedNow.Read(time => trusted = time, forceGet: false);
        DateTime now = trusted ?? Clock.Date;
        bool areAllOpen = PurchaseManager.StageAllRelease;
        Create_Details_ShowList();
        Check_WorkAndAssistLV();
        _shelves.KeepForStory(areAllOpen);
        Check_ExchangeStoryKey();
        Check_Soldout(now, areAllOpen);
        CheckTabAttentionPoint(now);
        for (int tab = 0; tab < ShopShelves.Count; tab++)
            Tabs[tab].Active = _shelves[tab].Count > 0;
        int wanted = _tab == None ? _opensOn : _tab;
        int shown = Enumerable.Range(wanted, ShopShelves.Count).Select(tab => tab % ShopShelves.Count).FirstOrDefault(tab => Tabs[tab].Active, wanted);
        if (shown != _tab)
        {
            Tabs.ForEach(tab => Mark(tab, isChosen: false));
            Mark(Tabs[shown], isChosen: true);
        }
        Show_Details_List(shown);
    }

    private void Show_Details_List(int tab)
    {
        _tab = tab;
        Switch_Shop_Mode(tab);
        List<ShopData> rows = _shelves[tab];
        Places.Show(rows.Count);
        Scroller.Show(rows.Count, (cell, index) =>
        {
            cell.Name = $"Cell_{index}";
            cell.Get<ShopItem_CellView>()!.SetData(rows[index], this);
        });
        if (_shownTab != tab)
        {
            ScrollView view = Scroller.Node.GetAbove<ScrollView>()!;
            view.Stop();
            view.Position = Vector2.Zero;
            if (tab == (int)Shop_TabGroup.Trade_BGM)
                RememberMusic();
        }
        _shownTab = tab;
        Wait(NewSeconds, () => SetAttentionPoint(tab, isNew: false));
    }

    /// <summary>Switches between shop and exchange, with another seller and currency.</summary>
    private void Switch_Shop_Mode(int tab)
    {
        SceneManager.ShowSide(tab > (int)Shop_TabGroup.Shop_Item ? Shop_Mode.Details_Exchange : Shop_Mode.Details_Purchase);
        Stall.Show(tab, SceneManager.GetUIText($"stall_{tab}"));
    }
}
