namespace Game.Home;

/// <summary>The list of all items that the player has.</summary>
public sealed class InventoryListManager : Component
{
    public CellList ScrollerObj = null!;            // set by the template

    public void SetData(List<InventoryList> rows) => ScrollerObj.Show(rows.Count, (cell, index) => cell.Get<InventoryCell>()!.ScrollCellIndex(rows[index]));
}
