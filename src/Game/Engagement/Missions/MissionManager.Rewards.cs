using System.Collections;
using Game.App;
using Game.Backend;
using Game.Framework;
using Game.Ui;

namespace Game.Engagement;

/// <summary>
/// Rewards. One and the state of its mission are saved together, so that whatever fails on the way, the mission still waits or its reward is there. The back
/// end gets a note, for which nobody waits.
/// </summary>
public sealed partial class MissionManager
{
    private const string Bundle = "mission";
    private const float StillAfterSeconds = 0.4f;

    /// <summary>Hands over the reward of one mission, and says what it is.</summary>
    public IEnumerator IEnumerator_Receive(MissionData mission) => Receive([mission], taken => ShowGetPopup(taken[0].Reward), (backend, _) =>
        backend.IEnumerator_CreateMissionRewardHistory(TabOf(mission), mission.MissionKey, null));

    /// <summary>Hands over all rewards of a list that the player can hold together. The others go on waiting.</summary>
    public IEnumerator IEnumerator_ButtonAllGet(enumMissionType type) => Receive(GetAchievedListByType(type), ShowAllGetPopup, (backend, taken) =>
        backend.IEnumerator_CreateBulkMissionRewardHistory(taken.Select(mission => $"{TabOf(mission)}-{mission.MissionKey}"), null));

    private static Template TemplateOf(string name) => AssetBundleLoader.Load<Template>(Bundle, $"{Bundle}/template/{name}")!;

    private int TabOf(MissionData mission) => GetMissionContents(mission.Kind)?.MissionKey ?? 0;

    private IEnumerator Receive(List<MissionData> missions, Action<List<MissionData>> show, Func<AWS_APIManager, List<MissionData>, IEnumerator> note)
    {
        var grant = new PresentGrant();
        List<MissionData> waiting = missions.FindAll(mission => Get_MissionState(mission) == enumMissionState.Achieved);
        List<MissionData> taken = waiting.FindAll(mission => grant.Take(mission.Gives));
        if (grant.is_Get)
        {
            PPManager.TogetherForGood(() => taken.ForEach(GetReward));
            if (AWS_APIManager.AWS_APIManagerInstance is { } backend)
                Background.Run(note(backend, taken));
            Tell([.. taken.Select(mission => mission.Gives)], () => show(taken));
        }
        if (grant.is_NoGetItem)
            ShowOverPopup(grant.is_Get ? Popup.AddS : Popup.S, grant.is_Get ? "App_Mission_OverBulk" : "App_Mission_Over");
        yield break;
    }

    private static void GetReward(MissionData mission)
    {
        PresentGrant.Give(mission.Gives);
        Set_MissionState(mission, enumMissionState.Received, sync: false);
        PPManager.SetInt(PPKey.Mission_SpecialPoint(), SpecialPoint + 1);
        if (mission.PPkey_Path == PPKey.int_Mission_BeginnerMission_Clear)
            PPManager.SetInt(PPKey.int_Mission_BeginnerMission_Clear, 1);
    }

    private void ShowOverPopup(Popup type, string reason) =>
        GC_PopupController.ShowPopupText(type, GetUIText("App_Mission_Reward_Get_Title"), GetUIText(reason), "btn_close");

    /// <summary>Shows what was taken. Of a picture the player is told by itself, and last.</summary>
    private void Tell(Present[] gifts, Action show)
    {
        AppScene.HeaderMng?.RefreshHeader_Stores();
        if (!Array.TrueForAll(gifts, IsPicture))
            show();
        if (Array.Exists(gifts, IsPicture))
            Run(ShowGetStillPopup());
    }

    private void ShowGetPopup(string reward)
    {
        PopUp_Common window = GC_PopupController.ShowPopupTemplate(Popup.S, GetUIText("App_Mission_Reward_Get_Title"), TemplateOf("PopUp_MissionReward_Get"), "btn_close");
        window.TemplateObject!.Get<PopUp_Bonus_Get>()!.SetPopUpBody(reward);
        window.RunAfterOpenAnimationEnds = () => AudioExtentions.Play("ui/coinget");
    }

    private void ShowAllGetPopup(List<MissionData> taken)
    {
        PopUp_Common window = GC_PopupController.ShowPopupTemplate(Popup.L, GetUIText("App_Mission_Reward_Get"), TemplateOf("PopUp_BulkMissionReward_Get"), "btn_close");
        window.TemplateObject!.Get<PopUp_BulkMissionReward_Get>()!.SetPopUpBodyForAllGet(taken);
        AudioExtentions.Play("ui/coinget");
    }

    /// <summary>A picture cannot be handed over. It hangs in the gallery, and the player may go there at once.</summary>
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
