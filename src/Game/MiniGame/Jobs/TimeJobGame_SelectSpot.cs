using System.Collections;
using Game.App;
using Game.Framework;
using Game.Framework.Util;

namespace Game.MiniGame;

/// <summary>The list of workplaces, and below it the shifts.</summary>
public sealed partial class TimeJobGame_SelectSpot : TimeJobGameAbstract
{
    // Set by the template
    public Node TargetObject = null!;

    private readonly List<SpotController> _cards = [];
    private Routine? _opening;

    public void OnEnableEvent()
    {
        _opening?.Stop();
        _opening = Run(UIRefresh());
        SetHeader();
    }

    public void OnDisableEvent()
    {
        _opening?.Stop();
        TargetObject.Active = false;
        DestroyShiftList();
        TargetObject.Part("Spot/List").DestroyChildren();
        _cards.Clear();
    }

    /// <summary>Called when a workplace has gained experience.</summary>
    public void SpotDataUpdate(string spot) =>
        _cards.Find(card => SM_MiniGameEx.ToStringFromEnum(card.ThisJobSpot) == spot)?.UpdateUI(SceneManager.LoadSpotSaveData(spot));

    public void ALLSpotUI_Update() => _cards.ForEach(card => card.SpotUnLockCheck());

    protected override void OnCreated() => PPManager.TakenBack += OnTakenBack;

    protected override void OnDestroyed() => PPManager.TakenBack -= OnTakenBack;

    /// <summary>Updates the queue and the view after the server has refused one of their values.</summary>
    private void OnTakenBack(string key)
    {
        if (!key.StartsWith("json_TimeJob", StringComparison.Ordinal) || TrustedNow.Value is not { } now)
            return;
        Shifts.MoveUp(now);
        if (!TargetObject.ActiveInTree)
            return;
        AppScene.HeaderMng?.Refresh_Coin();
        Refresh();
    }

    private IEnumerator UIRefresh()
    {
        while (TrustedNow.Value is null)                // not Waits.Until: the wall would be empty for a frame
            yield return null;
        TargetObject.Active = true;
        Shifts.MoveUp(TrustedNow.Value!.Value);
        Refresh();
        GC_TimeJobMainMng.GC_Panel_TimeJob.Attention_archive();
        yield return null;                              // the archive sets the header after this list
        if (SceneLoadManager.Instance?.GetBeforeSceneName() == SceneName.StoryGame && GlobalData.Archive_ShowJobSpot != JobSpot.none)
            GC_TimeJobMainMng.GC_Panel_TimeJob.Btn_Archive_Click();
        else
            GlobalData.Archive_ShowJobSpot = JobSpot.none;
    }

    private void Refresh()
    {
        CreateSpotList();
        CreateShiftList();
        Check_YouCanAddShifts();
    }

    private void SetHeader()
    {
        if (AppScene.HeaderMng is not { } header)
            return;
        header.SetHeaderTitle(HeaderManager.HeaderTitle.assist);
        header.Scene_header_tutorialbtn.Node.Active = true;
        header.AddBackAction = () =>
        {
            header.AddBackAction = null;
            SceneLoadManager.Instance?.LoadScene(SceneName.Home);       // the board stays until the screen is dark
        };
    }

    private void CreateSpotList()
    {
        Node list = TargetObject.Part("Spot/List");
        list.DestroyChildren();
        _cards.Clear();
        foreach (JobSpot spot in SM_MiniGameEx.Spots)
        {
            SpotController card = Template.Of("SpotController").Create(list).Get<SpotController>()!;
            card.Node.Name = SM_MiniGameEx.ToStringFromEnum(spot);
            card.InitData(spot, StartJob);
            card.UpdateUI(SceneManager.LoadSpotSaveData(spot));
            _cards.Add(card);
        }
        ALLSpotUI_Update();
    }

    private void StartJob(JobSpot spot) => GC_TimeJobMainMng.PlayJob(spot, isStarted =>
    {
        if (!isStarted)
            return;
        Check_YouCanAddShifts();
        ChangeShiftParameter();
    });
}
