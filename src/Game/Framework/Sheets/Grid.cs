namespace Game.Framework;

/// <summary>The cells of a sheet, including its header row. Cells that a line left out are empty texts.</summary>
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

    /// <summary>The cells that the line contained, which may be fewer than <see cref="Columns"/>.</summary>
    public ReadOnlySpan<string> Row(int row) => rows[row];
}
