using System.Globalization;
using Game.Ui;

namespace Game.Debug;

/// <summary>A list with as many cells as the player types in.</summary>
public sealed class ScrollListTest : UIList<ScrollCellTest>
{
    public TextField numCellsInput = null!;             // set by the scene file

    [FromContent]
    public void OnCreateList()
    {
        if (NumberOfCells() <= 0)
            return;
        ClearAllCells();
        Refresh();
    }

    protected override void OnStart() => OnCreateList();

    protected override int NumberOfCells() => int.TryParse(numCellsInput.Written, NumberStyles.None, CultureInfo.InvariantCulture, out int number) ? number : 0;

    protected override void UpdateCell(int index, ScrollCellTest cell) => cell.cellLabel.Value = string.Create(CultureInfo.InvariantCulture, $"Cell: {index}");
}

public sealed class ScrollCellTest : Component
{
    public Text cellLabel = null!;                      // set by the template
}
