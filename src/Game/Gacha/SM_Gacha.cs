using Game.App;
using Game.Backend;
using Game.Engagement;
using Game.Framework;
using Game.Gallery;
using Game.Ui;

namespace Game.Gacha;

/// <summary>The scene with the boxes of cards, from which the player draws pieces.</summary>
public sealed partial class SM_Gacha : SceneBaseManager, IBackKeyScene
{
    private const string GroupCountKey = "GachaGroupCount";
    private const string GaugeRateKey = "GachaGaugeRate";
    private const string Tutorial = "gacha_tutorial";

    // Set by the scene file
    public Gacha_GroupBanner_Controller Gacha_GroupBanner_Controller = null!;
    public Node Button_Onetimes = null!;
    public Node Button_Tentimes = null!;
    public Node Gacha_Gauge = null!;
    public Node Conplete_Text = null!;
    public Node btn_conpleted = null!;
    public Sprite CoinSprite = null!;
    public Sprite TicketSprite = null!;
    public Background_CompStill background_CompStill = null!;

    private readonly classRandomSlectRate _rates = new();
    private readonly ClassGacha_CardLists _box = new();
    private List<Gacha_Explain> _groups = [];
    private List<StillData> _stills = [];

    /// <summary>All cards of all boxes.</summary>
    public IReadOnlyList<Gacha_CardData> Cards { get; private set; } = [];

    public IReadOnlyList<Gacha_Explain> Groups => _groups;

    /// <summary>The index of the selected box; -1 before there is one.</summary>
    public int IndexNow { get; private set; } = -1;

    /// <summary>The price of one piece from this box.</summary>
    public int Gacha_Play_Coin { get; private set; }

    public Node Panel_UI => SceneObject.Panel_UI!;

    private static string GaugeRate => PPManager.GetString(GaugeRateKey, GachaGauge.DefaultGains);

    private static GachaGauge Gauge => new(PPManager.GetInt(PPKey.int_Gacha_GaugeValue), GaugeRate);

    public override void ActionAfterCSVLoadisComplete()
    {
        if (!TutorialManager.isTutorialComplete(Tutorial))
            TutorialManager.TutorialPopup(Tutorial);
        AudioExtentions.Play("bgm/gacha_main");
        StartHeader();
        LoadSheets();
        SetGachaGroupList();
        SetBackgroundStillData();
        if (!PPManager.HasKey(GaugeRateKey))
            PPManager.SetString(GaugeRateKey, GachaGauge.DefaultGains, autoSync: true);
        RestoreGroup();
        HideLoading();
    }

    /// <summary>Selects a box.</summary>
    public void SetGachaGroup(int index)
    {
        if (index == IndexNow)
            return;
        if (IndexNow < 0)
            background_CompStill.SetImageAndData();
        else
            background_CompStill.Play_FadeAnimation();
        IndexNow = index;
        FillGroup(_groups[index]);
        Gacha_Play_Coin = _groups[index].PaymentValue;
        CheckCompleteFlag();
        UpdateGachaScene();
        PPManager.SetInt(PPKey.GachaGroupIndex, index, autoSync: true);
    }

    public void CheckCompleteFlag() => _box.GroupCompleteFlag = IsWhole(_box.Group_ALLCardList.Select(card => card.ID));

    public void SetGachaGroupList()
    {
        CheckGroups();
        Gacha_GroupBanner_Controller.SetData(_groups, _groups.Count == 1);
    }

    /// <summary>Updates the boxes after a draw, which may have completed the last card of one.</summary>
    public void UpdateGachaGroupList()
    {
        CheckGroups();
        Gacha_GroupBanner_Controller.SetData(_groups, isOnlyOne: _groups.Count == 1);
        Gacha_GroupBanner_Controller.SetIndex(IndexNow);
    }

    /// <summary>Records that a box has been completed, once.</summary>
    public static void Update_GroupCompletePPKey(Gacha_Explain group)
    {
        string key = PPKey.bool_Gacha_GroupComplete(group.ID);
        if (!PPManager.HasKey(key))
            PPManager.SetBool(key, false, autoSync: true);
        if (PPManager.GetBool(key) || !group.IsComplete)
            return;
        PPManager.SetBool(key, true, autoSync: true);
        MissionManager.AddMissionCount(enumMissionPlace.GachaBox, 1, sync: true);
    }

    public bool CloseByBackKey() => IsDrawing || CloseFullView();

    protected override void OnCreated() => GC_AppScene.ShowNowLoadingView(background: false);

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        AWS_APIManager.AWS_APIManagerInstance?.UpdateUserKeyValueData(PPKey.int_Mission_Gacha, null);
    }

    private static void HideLoading() => GC_AppScene.HideLoadingAndConnectingView(destroy: true);

    private static bool IsWhole(IEnumerable<string> cardIds) => cardIds.All(card => GetGachaCard_Json(card, sync: true).AllComplete);

    private void StartHeader()
    {
        ShowHeader(HeaderManager.HeaderTitle.gacha);
        AppScene.HeaderMng?.Scene_header_tutorialbtn.SetListener(() => TutorialManager.TutorialPopup(Tutorial));
    }

    private void LoadSheets()
    {
        Set_UIText_Via_Tag("gacha", "Gacha_UI");
        Cards = TextLoader.Load<Gacha_CardData>("gacha", "Gacha_CardData");
        _stills = TextLoader.Load<StillData>("gallery", "Gallery_SPStill");
        _groups = TextLoader.Load<Gacha_Explain>("gacha", "Gacha_Explain");
        _groups.Reverse();                                  // the newest box is last in the sheet, and first here
        _rates.SetRandomSlectRate(TextLoader.LoadToDictionary("gacha", "Gacha_DataA"));
    }

    /// <summary>Selects a box that is new since the last visit, otherwise the one selected then.</summary>
    private void RestoreGroup()
    {
        int index = PPManager.GetInt(PPKey.GachaGroupIndex);
        if (PPManager.GetInt(GroupCountKey) < _groups.Count)
        {
            PPManager.SetInt(GroupCountKey, _groups.Count, autoSync: true);
            index = 0;
        }
        Gacha_GroupBanner_Controller.SetIndex(index >= 0 && index < _groups.Count ? index : 0);
    }

    /// <summary>Sets the card that represents each box.</summary>
    private void SetBackgroundStillData() => background_CompStill.SetGacha_CardDatas(
        [.. _groups.Select(group => Cards.FirstOrDefault(card => card.ID == group.BackstillData) ?? Cards[0])],
        [.. _groups.Select(group => group.LogoName)]);

    private void FillGroup(Gacha_Explain group)
    {
        _box.ClassInit();
        var fresh = new List<string>();
        foreach (string id in group.CardIds)
        {
            if (Cards.FirstOrDefault(card => card.ID == id) is not { } card)
            {
                Log.Content("gacha/Gacha_Explain", $"\"{group.ID}\" has a card \"{id}\", which is not in Gacha_CardData");
                continue;
            }
            _box.Group_ALLCardList.Add(card);
            if (PPManager.HasKey(PPKey.json_Gacha_Card(id)))
                continue;
            fresh.Add(PPKey.json_Gacha_Card(id));
            GetGachaCard_Json(id, sync: false);
        }
        _box.SetCardPieceListData();
        if (fresh.Count > 0)
            AWS_APIManager.AWS_APIManagerInstance?.UpdateMultiple(null, [.. fresh]);
    }

    private void CheckGroups()
    {
        foreach (Gacha_Explain group in _groups)
        {
            group.IsComplete = IsWhole(group.CardIds);
            Update_GroupCompletePPKey(group);
        }
    }
}
