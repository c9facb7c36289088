using Game.App;

namespace Game.Engagement;

/// <summary>All rewards that were taken at once.</summary>
public sealed class PopUp_BulkMissionReward_Get : ExtendedBehaviour
{
    // Set by the template
    public CellList List = null!;

    public void SetPopUpBodyForAllGet(List<MissionData> taken) => List.Show(taken.Count, (cell, index) => cell.Get<MissionRewardGetCellView>()!.SetData(taken[index]));
}
