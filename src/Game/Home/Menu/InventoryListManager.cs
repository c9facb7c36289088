namespace Game.Home;

/// <summary>All that the player has with him.</summary>
public sealed class InventoryListManager : Component
{
    public CellList ScrollerObj = null!;            // set by the template

    public void SetData(List<InventoryList> rows) => ScrollerObj.Show(rows.Count, (cell, index) => cell.Get<InventoryCell>()!.ScrollCellIndex(rows[index]));
}
