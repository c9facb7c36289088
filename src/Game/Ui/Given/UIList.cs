// These members work, but the game itself does not call them.

namespace Game.Ui;

public abstract partial class UIList<TCell>
{
    public void RemoveAllCells()
    {
        while (_cells.Count > 0)
            PushPooledCell(0);
    }
}
