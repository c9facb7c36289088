namespace Engine;

/// <summary>
/// A virtualised list: the content of a <see cref="ScrollView"/> that may have thousands of cells but creates only the visible ones. The node's children are
/// the patterns from which cells are copied.
/// </summary>
public sealed partial class CellList : Component
{
    private const float SnapSeconds = 0.3f;

    private ScrollView _view = null!;
    private Node[] _patterns = [];
    private Action<Node, int>? _fill;
    private Tween? _motion;
    private bool _wasHeld;
    private int _selectedRow;

    /// <summary>Between cells, along the list and across it.</summary>
    public float Spacing { get; set; }

    /// <summary>Before the first cell and after the last.</summary>
    public float Padding { get; set; }

    /// <summary>
    /// How far beyond the window cells are kept ready. For cells that are slow to create: they are made while the list opens, and not when it is first
    /// scrolled.
    /// </summary>
    public float Ahead { get; set; }

    /// <summary>Number of cells in a row.</summary>
    public int Across { get; set; } = 1;

    /// <summary>Cells share the width of the list, whatever that of their pattern is.</summary>
    public bool Stretches { get; set; }

    /// <summary>Comes to rest with the selected cell in the middle.</summary>
    public bool Snaps { get; set; }

    /// <summary>After the last cell comes the first again.</summary>
    public bool Loops { get; set; }

    /// <summary>Raised when a cell is selected: as soon as that is certain, not only once the list has come to rest.</summary>
    public event Action<int>? Selected;

    /// <summary>Raised with the position of a cell's centre in the window, from 0 (start) to 1 (end): for cells that change as they move.</summary>
    public event Action<Node, float>? Moved;

    /// <summary>The length of a cell along the list; without it, that of its pattern.</summary>
    public Func<int, float>? SizeOf { get; set; }

    /// <summary>From which pattern a cell is copied; without it, the first.</summary>
    public Func<int, int>? PatternOf { get; set; }

    public int Count { get; private set; }

    /// <summary>-1 before anything was selected.</summary>
    public int SelectedIndex { get; private set; } = -1;

    /// <summary>Shows this many cells. <paramref name="fill"/> makes a cell show its index, each time it becomes visible.</summary>
    public void Show(int count, Action<Node, int> fill)
    {
        Prepare();
        Count = count;
        _fill = fill;
        _fittedAt = float.NaN;
        Refill();
    }

    /// <summary>Measures all cells again and refills the visible ones.</summary>
    public void Refill()
    {
        Measure();
        TakeBackAll();
        _selectedRow = Math.Clamp(_selectedRow, 0, Math.Max(0, RowCount - 1));
        if (Snaps && !IsMoving)
            Position = PositionFor(_selectedRow);
        Recentre();
        Lay();
    }

    /// <summary>The cell that shows an index now; null when it is out of sight.</summary>
    public Node? CellOf(int index) => _cells.Find(cell => IndexOf(cell.Place) == index).Node;

    public void JumpTo(int index)
    {
        Stop();
        Select(RowOf(index));
        Position = PositionFor(_selectedRow);
        Lay();
    }

    public Tween ScrollTo(int index, float seconds, Ease ease = Ease.OutCubic) => ScrollToRow(RowOf(index), seconds, ease);

    /// <summary>Selects the cell this many places further on; clicks in quick succession add up.</summary>
    public void Step(int cells) => ScrollToRow(_selectedRow + cells, SnapSeconds, Ease.OutCubic);

    protected override void OnCreated() => Prepare();

    protected override void OnLateUpdate(float delta)
    {
        if (_view.IsDragging)
            _motion?.Kill();
        else if (_wasHeld && Snaps && Count > 0)
            ScrollToRow(RowAt(Along(_view.Goal) + WindowLength / 2f), SnapSeconds, Ease.OutCubic);
        _wasHeld = _view.IsDragging;
        if (_measuredFor != Node.Parent!.Size)
            FitWindow();
        else if (_laidAt != Position)
            Lay();
        Recentre();
    }

    /// <summary>
    /// The window has another size. The list stays where the player has scrolled it, or at its end; in between the window may have been too large for that.
    /// </summary>
    private void FitWindow()
    {
        if (_laidAt != _fittedAt)
            _scrolledTo = _laidAt > 0f && _laidAt > Along(Node.Size - _measuredFor) - 1f ? float.PositiveInfinity : _laidAt;
        _view.Stop();                                   // it may have begun to spring back from an end that has only moved
        Refill();
        if (Snaps || Loops)
            return;
        Position = Math.Clamp(_scrolledTo, 0f, Along(_view.Range));
        Lay();
        _fittedAt = _laidAt;
    }

    /// <summary>A list can be filled while it is still hidden.</summary>
    private void Prepare()
    {
        if (_patterns.Length > 0)
            return;
        _view = Node.GetAbove<ScrollView>() ?? throw new InvalidOperationException($"{this} needs a {nameof(ScrollView)} around it.");
        _view.Content = Node;
        _patterns = [.. Node.Children];
        foreach (Node pattern in _patterns)
            pattern.Active = false;
    }

    private Tween ScrollToRow(int row, float seconds, Ease ease)
    {
        Stop();
        Select(Math.Clamp(row, 0, Math.Max(0, RowCount - 1)));
        _motion = Tween.To(Node, () => Position, value => Position = value, PositionFor(_selectedRow), seconds, ease);
        return _motion;
    }

    private void Stop()
    {
        _motion?.Kill();
        _view.Stop();
    }

    private void Select(int row)
    {
        _selectedRow = row;
        int index = IndexOf(row * Across);
        if (SelectedIndex == index)
            return;
        SelectedIndex = index;
        Selected?.Invoke(index);
    }
}
