using System.Collections;
using Game.App;
using Game.Backend;
using Game.Framework;
using Game.Ui;

namespace Game.Engagement;

/// <summary>
/// Rewards. First the back end notes who takes what; then the reward and the state of its mission are saved as one, so that whatever fails on the way, the
/// mission still waits or its reward is there.
/// </summary>
public sealed partial class MissionManager
{
    private const string Bundle = "mission";

    private bool _isGetProgress;

    /// <summary>Hands over the reward of one mission, and says what it is.</summary>
    public IEnumerator IEnumerator_Receive(MissionData mission) => Receive([mission], ShowGetPopup, (backend, _, result) =>
        backend.IEnumerator_CreateMissionRewardHistory(TabOf(mission), mission.MissionKey, result));

    /// <summary>Hands over all rewards of a list that the player can hold together. The others go on waiting.</summary>
    public IEnumerator IEnumerator_ButtonAllGet(enumMissionType type) => Receive(GetAchievedListByType(type), ShowAllGetPopup, (backend, taken, result) =>
        backend.IEnumerator_CreateBulkMissionRewardHistory(taken.Select(mission => $"{TabOf(mission)}-{mission.MissionKey}"), result));

    public static string RewardText(MissionData mission)
    {
        (string item, int count) = mission.Gives;
        return $"{AppItemMnager.GetItemData(item)?.ItemName}{count}{GetUnit(item)}";
    }

    private static Template TemplateOf(string name) => AssetBundleLoader.Load<Template>(Bundle, $"{Bundle}/template/{name}")!;

    private static Present GiftOf(MissionData mission) => new() { Type = enumPresentType.AppItem, ItemID = mission.Gives.Item, Count = mission.Gives.Count };

    private int TabOf(MissionData mission) => GetMissionContents(mission.Kind)?.MissionKey ?? 0;

    private IEnumerator Receive(List<MissionData> missions, Action<List<MissionData>> show,
        Func<AWS_APIManager, List<MissionData>, Action<bool>, IEnumerator> note)
    {
        if (_isGetProgress || AWS_APIManager.AWS_APIManagerInstance is not { } backend)
            yield break;
        _isGetProgress = true;
        try
        {
            var grant = new PresentGrant();
            List<MissionData> waiting = missions.FindAll(mission => Get_MissionState(mission) == enumMissionState.Achieved);
            List<MissionData> taken = waiting.FindAll(mission => grant.Take(GiftOf(mission)));
            if (grant.is_Get)
            {
                bool isNoted = false;
                using (Taps.Block())
                {
                    ShowConnectingView(show: true, blurOnePlay: false);
                    yield return note(backend, taken, isDone => isNoted = isDone);
                    ShowConnectingView(show: false, blurOnePlay: false);
                }
                if (!isNoted)
                {
                    GC_PopupController.ShowPopupText(Popup.S, GlobalText.Text_DBError_Title, GetUIText("App_Mission_Reward_GetFailed"), "btn_close");
                    yield break;
                }
                backend.UpdateMultiple(null, PPManager.Changed(() => taken.ForEach(GetReward)));
                AppScene.HeaderMng?.RefreshHeader_Coin(0, 0f);
                AppScene.HeaderMng?.RefreshHeader_StoryKey();
                show(taken);
            }
            if (grant.is_NoGetItem)
                GC_PopupController.ShowPopupText(grant.is_Get ? Popup.AddS : Popup.S, GetUIText("App_Mission_Reward_Get_Title"),
                    GetUIText(grant.is_Get ? "App_Mission_OverBulk" : "App_Mission_Over"), "btn_close");
        }
        finally
        {
            _isGetProgress = false;
        }
    }

    private static void GetReward(MissionData mission)
    {
        PresentGrant.Give(GiftOf(mission));
        Set_MissionState(mission, enumMissionState.Received, sync: false);
        if (mission.PPkey_Path == PPKey.int_Mission_BeginnerMission_Clear)
            PPManager.SetInt(PPKey.int_Mission_BeginnerMission_Clear, 1);
    }

    private void ShowGetPopup(List<MissionData> taken)
    {
        PopUp_Common window = GC_PopupController.ShowPopupTemplate(Popup.S, GetUIText("App_Mission_Reward_Get_Title"), TemplateOf("PopUp_MissionReward_Get"), "btn_close");
        window.TemplateObject!.Get<PopUp_Bonus_Get>()!.SetPopUpBody(taken[0].Reward);
        window.RunAfterOpenAnimationEnds = () => AudioExtentions.Play("ui/coinget");
    }

    private void ShowAllGetPopup(List<MissionData> taken)
    {
        PopUp_Common window = GC_PopupController.ShowPopupTemplate(Popup.L, GetUIText("App_Mission_Reward_Get"), TemplateOf("PopUp_BulkMissionReward_Get"), "btn_close");
        window.TemplateObject!.Get<PopUp_BulkMissionReward_Get>()!.SetPopUpBodyForAllGet(taken);
        AudioExtentions.Play("ui/coinget");
    }
}
