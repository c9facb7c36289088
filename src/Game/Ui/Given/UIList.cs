// These members work, but the game itself does not call them.

using Game.Framework;

namespace Game.Ui;

/// <summary>A grid with exactly as many cells as its subclass asks for. Surplus cells are hidden and reused later.</summary>
public abstract class UIList<TCell> : WaitBehaviour where TCell : Component
{
    // Set by the template
    public GridLayout grid = null!;
    public Template cellTemplate = null!;

    private readonly List<TCell> _cells = new(10);
    private readonly List<TCell> _pooled = new(10);

    /// <summary>Updates the grid to the current data.</summary>
    public void Refresh()
    {
        int wanted = NumberOfCells();
        while (_cells.Count < wanted)
            AddCell();
        while (_cells.Count > wanted)
            PushPooledCell(0);
        ReloadCells();
    }

    public void AddCell()
    {
        TCell cell = _pooled.Count > 0 ? PopPooledCell() : MakeCell();
        cell.Node.Name = $"Cell{_cells.Count - 1}";
    }

    public void RemoveAllCells()
    {
        while (_cells.Count > 0)
            PushPooledCell(0);
    }

    /// <summary>Destroys everything in the grid.</summary>
    public void ClearAllCells()
    {
        _cells.Clear();
        _pooled.Clear();
        foreach (Node child in grid.Node.Children)
            child.Destroy();
    }

    public void ReloadCells()
    {
        for (int i = 0; i < _cells.Count; i++)
            UpdateCell(i, _cells[i]);
        UpdateCompleted();
    }

    public void PushPooledCell(int cellIndex)
    {
        TCell cell = _cells[cellIndex];
        cell.Node.Active = false;
        _cells.RemoveAt(cellIndex);
        _pooled.Add(cell);
    }

    /// <summary>Reuses the cell that has been hidden for longest, and puts it at the end.</summary>
    public TCell PopPooledCell()
    {
        TCell cell = _pooled[0];
        _pooled.RemoveAt(0);
        _cells.Add(cell);
        cell.Node.Index = int.MaxValue;
        cell.Node.Active = true;
        return cell;
    }

    protected abstract int NumberOfCells();

    protected abstract void UpdateCell(int index, TCell cell);

    protected virtual void UpdateCompleted()
    {
    }

    private TCell MakeCell()
    {
        TCell cell = cellTemplate.Create(grid.Node).Get<TCell>()!;
        _cells.Add(cell);
        return cell;
    }
}
