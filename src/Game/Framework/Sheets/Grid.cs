namespace Game.Framework;

/// <summary>The cells of a sheet, its header row included. A cell that its line left out reads as empty text.</summary>
public sealed class Grid(string[][] rows, int columns)
{
    public static readonly Grid Empty = new([], 0);

    public int Rows => rows.Length;

    public int Columns => columns;

    public string this[int row, int column]
    {
        get
        {
            string[] cells = rows[row];
            return column < cells.Length ? cells[column] : "";
        }
    }

    /// <summary>The cells that the line had, which may be fewer than <see cref="Columns"/>.</summary>
    public ReadOnlySpan<string> Row(int row) => rows[row];
}
