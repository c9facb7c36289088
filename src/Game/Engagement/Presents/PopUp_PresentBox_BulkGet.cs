using Game.App;
using Game.Ui;

namespace Game.Engagement;

/// <summary>Shows several presents that were taken together.</summary>
public sealed class PopUp_PresentBox_BulkGet : ExtendedBehaviour
{
    // Set by the template
    public CellList LSR = null!;
    public UIButton btnHistory = null!;
    public Text btnHistoryText = null!;

    public void SetPopUpBodyForAllGet(PresentBoxManager manager, List<Present> taken)
    {
        btnHistoryText.Value = manager.GetUIText("Presentbox_Btn_History");
        btnHistory.Clicked += manager.ShowHistoryFromBulkGet;
        LSR.Show(taken.Count, (cell, index) => cell.Get<PresentBoxCell>()!.ScrollCellIndex(manager, taken[index]));
    }
}
