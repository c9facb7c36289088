using Game.App;

namespace Game.Engagement;

/// <summary>All that was taken out of the box at once.</summary>
public sealed class PopUp_PresentBox_BulkGet : ExtendedBehaviour
{
    // Set by the template
    public CellList List = null!;

    public void SetPopUpBodyForAllGet(PresentBoxManager manager, List<Present> taken) =>
        List.Show(taken.Count, (cell, index) => cell.Get<PresentBoxCell>()!.Show(manager, taken[index], isHistory: true));
}
