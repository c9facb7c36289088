using System.Numerics;

namespace Engine;

/// <summary>
/// The positions of the cells, in rows. A list that loops repeats its cells <see cref="Rounds"/> times; rows and places are numbered across all repetitions,
/// and it jumps back to the middle one whenever nothing moves it.
/// </summary>
public sealed partial class CellList
{
    private const int Rounds = 101;

    private readonly List<Cell> _cells = [];
    private readonly List<Cell> _spare = [];
    private float[] _starts = [0f];
    private Vector2 _measuredFor;
    private float _laidAt = -1f;
    private float _fittedAt;
    private float _scrolledTo;

    private bool IsAcross => _view.Axis == ScrollAxis.Horizontal;

    private bool IsMoving => _view.IsDragging || _motion is { IsOver: false };

    private int RowsInRound => _starts.Length - 1;

    private int RowCount => RowsInRound * (Loops ? Rounds : 1);

    /// <summary>The length of one repetition.</summary>
    private float Round => _starts[^1];

    private float WindowLength => Along(Node.Parent!.Size);

    private float Position
    {
        get => Along(_view.Position);
        set => _view.Position = Turned(value, 0f);
    }

    /// <summary>Space before the first cell. If the list snaps, enough for that cell to stand in the middle.</summary>
    private float Lead => Loops || Count == 0 ? 0f : Snaps ? (WindowLength - LengthOf(0)) / 2f : Padding;

    private void Measure()
    {
        int rows = (Count + Across - 1) / Across;
        if (_starts.Length != rows + 1)
            _starts = new float[rows + 1];
        for (int row = 0; row < rows; row++)
        {
            int index = row * Across;
            _starts[row + 1] = _starts[row] + Spacing + (SizeOf?.Invoke(index) ?? Along(Pattern(index).Size));
        }
        _measuredFor = Node.Parent!.Size;
        float length = Round * Rounds;
        if (!Loops)
            length = Count == 0 ? 0f : Lead + Round - Spacing + (Snaps ? (WindowLength - LengthOf(rows - 1)) / 2f : Padding);
        float position = Position;
        Node.Size = IsAcross ? Node.Size with { X = length } : Node.Size with { Y = length };
        Position = Math.Clamp(position, 0f, Along(_view.Range));        // the node may be anchored at its middle
    }

    /// <summary>Gives a cell to each visible place, and recycles the others.</summary>
    private void Lay()
    {
        float position = Position;
        _laidAt = position;
        int first = RowAt(position - Ahead) * Across;
        int last = Count == 0 ? 0 : (RowAt(position + WindowLength + Ahead) + 1) * Across;
        for (int i = _cells.Count - 1; i >= 0; i--)
        {
            if (_cells[i].Place >= first && _cells[i].Place < last)
                continue;
            _spare.Add(_cells[i]);
            _cells.RemoveAt(i);
        }
        for (int place = first; place < last; place++)
        {
            if (IndexOf(place) < Count && !IsSeen(place))
                Fill(place);
        }
        foreach (Cell cell in _spare)
            cell.Node.Active = false;
        if (Moved is null)
            return;
        foreach (Cell cell in _cells)
        {
            int row = cell.Place / Across;
            Moved(cell.Node, (StartOf(row) + LengthOf(row) / 2f - position) / WindowLength);
        }
    }

    /// <summary>Called in each frame of a movement, so without a closure.</summary>
    private bool IsSeen(int place)
    {
        foreach (Cell cell in _cells)
        {
            if (cell.Place == place)
                return true;
        }
        return false;
    }

    private void TakeBackAll()
    {
        _spare.AddRange(_cells);
        _cells.Clear();
    }

    private void Fill(int place)
    {
        int index = IndexOf(place);
        Node pattern = Pattern(index);
        int spare = _spare.FindIndex(cell => cell.Pattern == pattern);
        Node node = spare >= 0 ? _spare[spare].Node : pattern.Copy(Node);
        if (spare >= 0)
            _spare.RemoveAt(spare);
        _cells.Add(new Cell(node, pattern, place));
        Put(_cells[^1]);
        node.Active = true;
        _fill!(node, index);
    }

    private void Put(in Cell cell)
    {
        int row = cell.Place / Across;
        float width = Stretches ? (Beside(Node.Size) + Spacing) / Across - Spacing : Beside(cell.Pattern.Size);
        float block = Across * (width + Spacing) - Spacing;
        float beside = (Beside(Node.Size) - block) / 2f + cell.Place % Across * (width + Spacing);
        Layouts.Put(cell.Node, Turned(StartOf(row), beside), Turned(LengthOf(row), width));
    }

    /// <summary>Existing cells move along, since they may be in the middle of something.</summary>
    private void Recentre()
    {
        if (!Loops || Count == 0 || IsMoving)
            return;
        int rounds = Rounds / 2 - RowAt(Position) / RowsInRound;
        if (Math.Abs(rounds) <= 1)
            return;
        Position += rounds * Round;
        _selectedRow += rounds * RowsInRound;
        for (int i = 0; i < _cells.Count; i++)
        {
            _cells[i] = _cells[i] with { Place = _cells[i].Place + rounds * RowsInRound * Across };
            Put(_cells[i]);
        }
    }

    private Node Pattern(int index) => _patterns[PatternOf?.Invoke(index) ?? 0];

    private int IndexOf(int place) => Count == 0 ? -1 : place % (RowsInRound * Across);

    /// <summary>The nearest row that shows an index.</summary>
    private int RowOf(int index)
    {
        int row = Math.Clamp(index, 0, Math.Max(0, Count - 1)) / Across;
        if (!Loops || Count == 0)
            return row;
        row = (index % Count + Count) % Count / Across;
        float middle = Position + (WindowLength - LengthOf(row)) / 2f;
        return row + RowsInRound * Math.Clamp((int)MathF.Round((middle - _starts[row]) / Round), 0, Rounds - 1);
    }

    private int RowAt(float position)
    {
        if (Count == 0)
            return 0;
        float way = position - Lead;
        int round = Loops ? Math.Clamp((int)MathF.Floor(way / Round), 0, Rounds - 1) : 0;
        int found = Array.BinarySearch(_starts, way - round * Round);
        int row = found >= 0 ? found : ~found - 1;
        return round * RowsInRound + Math.Clamp(row, 0, RowsInRound - 1);
    }

    private float StartOf(int row) => Lead + row / RowsInRound * Round + _starts[row % RowsInRound];

    private float LengthOf(int row) => _starts[row % RowsInRound + 1] - _starts[row % RowsInRound] - Spacing;

    private float PositionFor(int row)
    {
        if (Count == 0)
            return 0f;
        return Snaps
            ? StartOf(row) + (LengthOf(row) - WindowLength) / 2f
            : Math.Clamp(StartOf(row) - (Loops ? 0f : Padding), 0f, Along(_view.Range));
    }

    private float Along(Vector2 size) => IsAcross ? size.X : size.Y;

    private float Beside(Vector2 size) => IsAcross ? size.Y : size.X;

    private Vector2 Turned(float along, float beside) => IsAcross ? new Vector2(along, beside) : new Vector2(beside, along);

    private readonly record struct Cell(Node Node, Node Pattern, int Place);
}
