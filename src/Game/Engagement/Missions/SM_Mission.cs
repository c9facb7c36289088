using System.Collections;
using System.Numerics;
using Game.App;
using Game.Framework;
using Game.Shop;
using Game.Ui;

namespace Game.Engagement;

/// <summary>The scene with the missions. Each claimed reward moves the basket up the mast.</summary>
public sealed class SM_Mission : SceneBaseManager
{
    private const float EnterDelay = 0.5f;
    private const float RiseSeconds = 0.3f;
    private const float Rise = 50f;
    private const float RibbonSeconds = 0.22f;
    private const float CloseSeconds = 0.3f;            // of a popup
    private const float LookSeconds = 0.2f;
    private const float FlySeconds = 0.4f;
    private const float ClimbSeconds = 0.5f;

    // Set by the scene file
    public Image Bg = null!;
    public Template _TabButton = null!;
    public Node _ButtonParent = null!;
    public Node ScrollerObj = null!;
    public CellList MissionScrollerController = null!;
    public Node Button_AllGet = null!;
    public Text _AllGetCount = null!;
    public Text _DeadlineDate = null!;
    public SP_MissionScrollerController SP_MissionScrollerObj = null!;
    public Node FlyingLamp = null!;

    private readonly List<MissionTab> _tabs = [];

    private static MissionManager Missions => MissionManager.Instance!;

    /// <summary>The open list.</summary>
    public enumMissionType _NowType { get; private set; }

    public override void ActionAfterCSVLoadisComplete()
    {
        Missions.InitStartManager();
        Missions.Update_MissionState();
        foreach (Mission_Contents list in Missions.Mission_Contents)
        {
            MissionTab tab = _TabButton.Create(_ButtonParent).Get<MissionTab>()!;
            tab.SetData(list.MissionName, _tabs.Count, () => btn_MissionTab(list.Kind, animate: true, sound: true));
            _tabs.Add(tab);
        }
        btn_MissionTab(enumMissionType.Daily, animate: true, sound: false);
        SP_MissionScrollerObj.InitStartScroller(Missions.SP_MissionList);
        SeqFadeInScroller();
    }

    /// <summary>Opens a list.</summary>
    public void btn_MissionTab(enumMissionType type, bool animate, bool sound)
    {
        if (type == _NowType)
            return;
        if (sound)
            PlaySound("tab");
        _NowType = type;
        for (int i = 0; i < _tabs.Count; i++)
            _tabs[i].Choose(Missions.Mission_Contents[i].Kind == type, animate ? RibbonSeconds : 0f);
        ShowList(fromTop: true);
    }

    /// <summary>Claims the reward of a mission, whose lamp is given for the animation.</summary>
    public void ButtonReceive(MissionData mission, Node lamp) => Run(Take(Missions.IEnumerator_Receive(mission), lamp.WorldPosition, areAll: false));

    [FromContent]
    public void ButtonAllGet() => Run(Take(Missions.IEnumerator_ButtonAllGet(_NowType), _AllGetCount.Node.WorldPosition, areAll: true));

    /// <summary>Shows how many rewards can be claimed together: those of the open list and of the mast.</summary>
    public void ShowWaiting()
    {
        int waiting = Missions.GetAchievedListByType(_NowType).Count + Missions.WaitingOnMast.Count();
        Button_AllGet.Get<UIButton>()!.Interactable = waiting > 0;
        Button_AllGet.Get<ButtonFace>()!.IsGrey = waiting == 0;
        _AllGetCount.Value = $"{waiting}";
        _AllGetCount.Node.Parent!.Active = waiting > 0;
    }

    /// <summary>Opens the scene where a mission can be done.</summary>
    public void btn_SceneMove(string destination)
    {
        if (destination == "Shop")
            PurchaseManager.Set_ShowShopTab(Shop_TabGroup.Trade_Item);
        else if (destination is "Work" or "Assist")
            GlobalData.MiniGame_Mode = destination == "Work" ? MiniGameMode.TapJob : MiniGameMode.TimeJob;
        SceneName scene = destination is "Work" or "Assist" ? SceneName.MiniGame : destination.ToEnum<SceneName>(ignoreCase: true);
        SceneLoadManager.Instance?.LoadScene(scene);
    }

    protected override void OnCreated()
    {
        PPManager.isPauseEs3Save = true;
        Bg.Sprite = AssetBundleLoader.Load<Sprite>("mission", "mission/texture/mission_bg");
    }

    protected override void OnStart()
    {
        ShowHeader(HeaderManager.HeaderTitle.mission);
        ScrollerObj.GetOrAdd<Group>().Alpha = 0f;
    }

    /// <summary>Shows the list, and then marks the tabs with rewards.</summary>
    private void SeqFadeInScroller()
    {
        _tabs.ForEach(tab => tab.Mark(false));
        float y = ScrollerObj.AnchoredPosition.Y;
        ScrollerObj.AnchoredPosition -= new Vector2(0f, Rise);
        ScrollerObj.MoveYTo(y, RiseSeconds).Delay(EnterDelay);
        ScrollerObj.FadeTo(1f, RiseSeconds).Delay(EnterDelay).OnDone(MarkTabs);
        Wait(EnterDelay, () => PlaySound("open"));
    }

    /// <summary>Claims a reward, or all of the open list, which then opens again. When the popups have closed, the lamp flies up to the basket.</summary>
    private IEnumerator Take(IEnumerator reward, Vector2 lamp, bool areAll)
    {
        int before = Missions.ReceivedList.Count;
        yield return Missions.Run(reward);              // also completed if the player leaves
        ShowList(fromTop: false);
        if (Missions.ReceivedList.Count == before)
        {
            SP_MissionScrollerObj.Refresh();
            yield break;
        }
        if (areAll)
        {
            enumMissionType type = _NowType;
            _NowType = enumMissionType.None;
            btn_MissionTab(type, animate: true, sound: true);
        }
        yield return Waits.While(() => GC_PopupController.isPopupShowing);
        yield return Waits.Seconds(CloseSeconds);
        yield return SP_MissionScrollerObj.LookAtNest(LookSeconds);
        FlyingLamp.Active = true;
        FlyingLamp.WorldPosition = SP_MissionScrollerObj.Nest.WorldPosition;
        Vector2 nest = FlyingLamp.AnchoredPosition;
        FlyingLamp.WorldPosition = lamp;
        yield return FlyingLamp.MoveTo(nest, FlySeconds);
        FlyingLamp.Active = false;
        SP_MissionScrollerObj.Climb(ClimbSeconds);
    }

    private void ShowList(bool fromTop)
    {
        Missions.Update_MissionState();
        List<MissionData> list = Missions.Merge_List(_NowType);
        if (fromTop)
            MissionScrollerController.JumpTo(0);
        MissionScrollerController.Show(list.Count, (cell, index) => cell.Get<MissionCellView>()!.SetData(list[index]));
        MarkTabs();
        ShowWaiting();
        ShowDeadline();
    }

    private void MarkTabs()
    {
        for (int i = 0; i < _tabs.Count; i++)
            _tabs[i].Mark(Missions.GetAchievedListByType(Missions.Mission_Contents[i].Kind).Count > 0);
    }

    /// <summary>Shows until when the daily missions can be done.</summary>
    private void ShowDeadline()
    {
        _DeadlineDate.Node.Active = _NowType == enumMissionType.Daily && PPManager.GetDataTime(PPKey.string_DailyMission_ResetDate) is not null;
        if (PPManager.GetDataTime(PPKey.string_DailyMission_ResetDate) is { } begun)
            _DeadlineDate.Value = Missions.GetUIText("App_Mission_Deadline")
                + TrustedNow.FormatOnOwnClock(GameDay.NextTurn(begun).AddMinutes(-1));
    }
}
