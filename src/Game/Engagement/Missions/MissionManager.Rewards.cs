using System.Collections;
using Game.App;
using Game.Backend;
using Game.Framework;
using Game.Ui;

namespace Game.Engagement;

/// <summary>
/// Rewards. The back end records first what is claimed; then a reward and the state of its mission are saved together. If anything fails, either the reward is
/// there or the mission can still be claimed.
/// </summary>
public sealed partial class MissionManager
{
    private const string Bundle = "mission";
    private const float StillAfterSeconds = 0.4f;

    private bool _isGetProgress;

    /// <summary>Claims the reward of a mission, and shows it.</summary>
    public IEnumerator IEnumerator_Receive(MissionData mission)
    {
        if (Get_MissionState(mission) == enumMissionState.Achieved)
            yield return Claim([mission], (backend, _, result) => backend.IEnumerator_CreateMissionRewardHistory(TabOf(mission), mission.MissionKey, result),
                () => Take([EarnedBy(mission)], _ => ShowGetPopup(mission.Reward)));
    }

    /// <summary>Claims all rewards of a list and of the mast that the player can hold together. The others remain.</summary>
    public IEnumerator IEnumerator_ButtonAllGet(enumMissionType type)
    {
        List<MissionData> missions = GetAchievedListByType(type).FindAll(mission => Get_MissionState(mission) == enumMissionState.Achieved);
        return Claim(missions, (backend, taken, result) =>
            backend.IEnumerator_CreateBulkMissionRewardHistory(taken.Select(mission => $"{TabOf(mission)}-{mission.MissionKey}"), result),
            () => Take([.. missions.Select(EarnedBy), .. WaitingOnMast], ShowAllGetPopup));
    }

    private static Template TemplateOf(string name) => AssetBundleLoader.Load<Template>(Bundle, $"{Bundle}/template/{name}")!;

    private int TabOf(MissionData mission) => GetMissionContents(mission.Kind)?.MissionKey ?? 0;

    /// <summary>Gives rewards when the back end has recorded those missions that the player can hold. If it does not, they remain.</summary>
    private IEnumerator Claim(List<MissionData> missions, Func<AWS_APIManager, List<MissionData>, Action<bool>, IEnumerator> record, Action take)
    {
        if (_isGetProgress || AWS_APIManager.AWS_APIManagerInstance is not { } backend)
            yield break;
        _isGetProgress = true;
        try
        {
            var grant = new PresentGrant();
            List<MissionData> taken = missions.FindAll(mission => grant.Take(mission.Gives));
            bool isRecorded = taken.Count == 0;
            if (!isRecorded)
                yield return ServerWait.For(record(backend, taken, isDone => isRecorded = isDone));
            if (isRecorded)
                take();
            else
                GC_PopupController.ShowPopupText(Popup.S, GlobalText.Get_Common("ErrTitle"), GetUIText("App_Mission_Reward_GetFailed"), "btn_close");
        }
        finally
        {
            _isGetProgress = false;
        }
    }

    private EarnedReward EarnedBy(MissionData mission) =>
        new(mission.Gives, GetMissionContents(mission.Kind)?.MissionName + GetUIText("App_Mission_Reward_Type"), () =>
        {
            Set_MissionState(mission, enumMissionState.Received, sync: false);
            PPManager.SetInt(PPKey.Mission_SpecialPoint(), SpecialPoint + 1);
            if (mission.PPkey_Path == PPKey.int_Mission_BeginnerMission_Clear)
                PPManager.SetInt(PPKey.int_Mission_BeginnerMission_Clear, 1);
        });

    private void Take(EarnedReward[] waiting, Action<EarnedReward[]> show)
    {
        var grant = new PresentGrant();
        EarnedReward[] taken = Array.FindAll(waiting, reward => grant.Take(reward.Gives));
        if (grant.is_Get)
        {
            PPManager.TogetherForGood(() => Array.ForEach(taken, reward =>
            {
                PresentGrant.Give(reward.Gives);
                reward.Note();
            }));
            ShowClaimed(taken, () => show(taken));
        }
        if (grant.is_NoGetItem)
            ShowOverPopup(grant.is_Get ? Popup.AddS : Popup.S, grant.is_Get ? "App_Mission_OverBulk" : "App_Mission_Over");
    }

    private void ShowOverPopup(Popup type, string reason) =>
        GC_PopupController.ShowPopupText(type, GetUIText("App_Mission_Reward_Get_Title"), GetUIText(reason), "btn_close");

    /// <summary>Shows the claimed rewards. Pictures have their own popup, which comes last.</summary>
    private void ShowClaimed(EarnedReward[] taken, Action show)
    {
        AppScene.HeaderMng?.RefreshHeader_Stores();
        if (!Array.TrueForAll(taken, IsPicture))
            show();
        if (Array.Exists(taken, IsPicture))
            Run(ShowGetStillPopup());
    }

    private void ShowGetPopup(string reward)
    {
        PopUp_Common window = GC_PopupController.ShowPopupTemplate(Popup.S, GetUIText("App_Mission_Reward_Get_Title"), TemplateOf("PopUp_MissionReward_Get"), "btn_close");
        window.TemplateObject!.Get<PopUp_Bonus_Get>()!.SetPopUpBody(reward);
        window.RunAfterOpenAnimationEnds = () => AudioExtentions.Play("ui/coinget");
    }

    private void ShowAllGetPopup(EarnedReward[] taken)
    {
        PopUp_Common window = GC_PopupController.ShowPopupTemplate(Popup.L, GetUIText("App_Mission_Reward_Get"), TemplateOf("PopUp_BulkMissionReward_Get"), "btn_close");
        window.TemplateObject!.Get<PopUp_BulkMissionReward_Get>()!.SetPopUpBodyForAllGet(taken);
        AudioExtentions.Play("ui/coinget");
    }

    /// <summary>Tells the player about a new picture, and offers to open the gallery.</summary>
    private IEnumerator ShowGetStillPopup()
    {
        if (GC_PopupController.isPopupShowing)
        {
            yield return Waits.While(() => GC_PopupController.isPopupShowing);
            yield return Waits.Seconds(StillAfterSeconds);
        }
        Answer<bool> goes = GC_PopupController.Ask(GetUIText("App_Mission_Lv100_Reward_Title"), GetUIText("App_Mission_Lv100_Reward"), no: "btn_close",
            yes: GetUIText("App_Mission_Lv100_Reward_Button"));
        yield return goes;
        if (!goes)
            yield break;
        GlobalData.isGalleryShowMovieStill = true;
        SceneLoadManager.Instance?.LoadScene(SceneName.Gallery);
    }
}
