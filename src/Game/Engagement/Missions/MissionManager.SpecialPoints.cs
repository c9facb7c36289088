using Game.App;
using Game.Framework;

namespace Game.Engagement;

/// <summary>The mast. Each reward that is taken is a step up, and on some rungs something hangs.</summary>
public sealed partial class MissionManager
{
    /// <summary>From the lowest rung up.</summary>
    public List<SP_MissionData> SP_MissionList { get; private set; } = [];

    public static int SpecialPoint => PPManager.GetInt(PPKey.Mission_SpecialPoint());

    public static enumMissionState Get_MissionState(SP_MissionData rung, bool isSpecial) =>
        PPManager.GetInt(StateKey(rung, isSpecial)) == (int)enumMissionState.Received ? enumMissionState.Received
        : SpecialPoint >= rung.RequiredPoint ? enumMissionState.Achieved : enumMissionState.NonAchieved;

    /// <summary>Takes what hangs there, if the player can hold it.</summary>
    public void Receive(SP_MissionData rung, bool isSpecial)
    {
        string reward = isSpecial ? rung.Reward_SP : rung.Reward;
        if (Get_MissionState(rung, isSpecial) != enumMissionState.Achieved)
            return;
        Present gift = Present.Of(reward);
        if (!new PresentGrant().Take(gift))
        {
            ShowOverPopup(Popup.S, "App_Mission_Over");
            return;
        }
        PPManager.TogetherForGood(() =>
        {
            PresentGrant.Give(gift);
            PPManager.SetInt(StateKey(rung, isSpecial), (int)enumMissionState.Received);
        });
        Tell([gift], () => ShowGetPopup(reward));
    }

    private static string StateKey(SP_MissionData rung, bool isSpecial) =>
        isSpecial ? PPKey.Mission_State_SP(rung.MissionKey) : PPKey.Mission_State(rung.Type, rung.MissionKey);

    private bool IsAnyRungWaiting() => SP_MissionList.Exists(rung =>
        Get_MissionState(rung, isSpecial: false) == enumMissionState.Achieved || Get_MissionState(rung, isSpecial: true) == enumMissionState.Achieved);
}
