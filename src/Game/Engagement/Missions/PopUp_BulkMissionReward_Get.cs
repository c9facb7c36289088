using Game.App;

namespace Game.Engagement;

/// <summary>Shows several rewards that were claimed together.</summary>
public sealed class PopUp_BulkMissionReward_Get : ExtendedBehaviour
{
    // Set by the template
    public CellList LSR = null!;

    public void SetPopUpBodyForAllGet(EarnedReward[] taken) => LSR.Show(taken.Length, (cell, index) => cell.Get<MissionRewardGetCellView>()!.ScrollCellIndex(taken[index]));
}
