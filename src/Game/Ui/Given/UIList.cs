// Nothing in the game calls these: its classes offer them to whoever builds on them, and they work.

namespace Game.Ui;

public abstract partial class UIList<TCell>
{
    public void RemoveAllCells()
    {
        while (_cells.Count > 0)
            PushPooledCell(0);
    }
}
