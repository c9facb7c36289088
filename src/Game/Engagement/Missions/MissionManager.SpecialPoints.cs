using Game.Framework;

namespace Game.Engagement;

/// <summary>The mast. Each claimed reward is a step up, and some rungs have rewards of their own.</summary>
public sealed partial class MissionManager
{
    /// <summary>Starting with the lowest rung.</summary>
    public List<SP_MissionData> SP_MissionList { get; private set; } = [];

    public static int SpecialPoint => PPManager.GetInt(PPKey.Mission_SpecialPoint());

    public static enumMissionState Get_MissionState(SP_MissionData rung, bool isSpecial) =>
        PPManager.GetInt(StateKey(rung, isSpecial)) == (int)enumMissionState.Received ? enumMissionState.Received
        : SpecialPoint >= rung.RequiredPoint ? enumMissionState.Achieved : enumMissionState.NonAchieved;

    /// <summary>Rewards on the mast that the player has reached and not claimed yet.</summary>
    public IEnumerable<EarnedReward> WaitingOnMast =>
        from rung in SP_MissionList
        from isSpecial in (bool[])[false, true]
        where Get_MissionState(rung, isSpecial) == enumMissionState.Achieved
        select EarnedAt(rung, isSpecial);

    /// <summary>Claims a reward from the mast, if the player can hold it.</summary>
    public void Receive(SP_MissionData rung, bool isSpecial)
    {
        if (Get_MissionState(rung, isSpecial) == enumMissionState.Achieved)
            Take([EarnedAt(rung, isSpecial)], _ => ShowGetPopup(RewardOf(rung, isSpecial)));
    }

    private static string RewardOf(SP_MissionData rung, bool isSpecial) => isSpecial ? rung.Reward_SP : rung.Reward;

    private EarnedReward EarnedAt(SP_MissionData rung, bool isSpecial) => new(Present.Of(RewardOf(rung, isSpecial)), GetUIText("App_Mission_Mast"),
        () => PPManager.SetInt(StateKey(rung, isSpecial), (int)enumMissionState.Received));

    private static string StateKey(SP_MissionData rung, bool isSpecial) =>
        isSpecial ? PPKey.Mission_State_SP(rung.MissionKey) : PPKey.Mission_State(rung.Type, rung.MissionKey);
}
