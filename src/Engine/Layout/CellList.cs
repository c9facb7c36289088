namespace Engine;

/// <summary>
/// The content of a <see cref="ScrollView"/> that may have thousands of cells but makes only those that are seen. The node's children are the
/// patterns from which cells are copied.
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

    /// <summary>So far beyond the window cells are ready: those that cost much are made while the list comes, and not when it is first moved.</summary>
    public float Ahead { get; set; }

    /// <summary>How many cells stand beside each other.</summary>
    public int Across { get; set; } = 1;

    /// <summary>Cells share the width of the list, whatever that of their pattern is.</summary>
    public bool Stretches { get; set; }

    /// <summary>Comes to rest with one cell in the middle, the selected one.</summary>
    public bool Snaps { get; set; }

    /// <summary>After the last cell comes the first again.</summary>
    public bool Loops { get; set; }

    /// <summary>A cell was selected: told as soon as it is certain, not only when the list has come to rest.</summary>
    public event Action<int>? Selected;

    /// <summary>Where in the window a cell's middle stands, from 0 at its begin to 1 at its end: for cells that change on their way.</summary>
    public event Action<Node, float>? Moved;

    /// <summary>The length of a cell along the list; without it, that of its pattern.</summary>
    public Func<int, float>? SizeOf { get; set; }

    /// <summary>From which pattern a cell is copied; without it, the first.</summary>
    public Func<int, int>? PatternOf { get; set; }

    public int Count { get; private set; }

    /// <summary>-1 before anything was selected.</summary>
    public int SelectedIndex { get; private set; } = -1;

    /// <summary>Shows so many cells. <paramref name="fill"/> gives a cell the looks of its index, each time it comes into sight.</summary>
    public void Show(int count, Action<Node, int> fill)
    {
        Prepare();
        Count = count;
        _fill = fill;
        Refill();
    }

    /// <summary>Asks for sizes and patterns again and fills all cells that are seen.</summary>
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

    /// <summary>Selects the cell that stands so many further on; clicks in quick succession add up.</summary>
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
            Refill();
        else if (_laidAt != Position)
            Lay();
        Recentre();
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
