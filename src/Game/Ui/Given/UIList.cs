// Nothing in the game calls these: they belong to what was agreed for its classes, and work.

namespace Game.Ui;

public abstract partial class UIList<TCell>
{
    public void RemoveAllCells()
    {
        while (_cells.Count > 0)
            PushPooledCell(0);
    }
}
