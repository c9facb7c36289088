// These members work, but the game itself does not call them.

namespace Game.Framework.Util;

/// <summary>Finds cells of a sheet by the text in one of its columns or rows.</summary>
public static class TwoWayArrayExtensions
{
    /// <summary>Calls back for every cell with its text, row and column, row by row.</summary>
    public static void EachWithIndex(this Grid collection, Action<string, int, int> callback) =>
        collection.EachIndex((row, column) => callback(collection[row, column], row, column));

    public static void EachIndex(this Grid collection, Action<int, int> callback)
    {
        for (int row = 0; row < collection.Rows; row++)
        {
            for (int column = 0; column < collection.Columns; column++)
                callback(row, column);
        }
    }

    /// <summary>Calls back for every row with its index and cells.</summary>
    public static void EachRow(this Grid collection, Action<int, string[]> callback)
    {
        for (int row = 0; row < collection.Rows; row++)
            callback(row, collection.GetRow(row));
    }

    /// <summary>All cells of a row, including those that its line left out.</summary>
    public static string[] GetRow(this Grid grid, int wantedRow) => [.. Enumerable.Range(0, grid.Columns).Select(column => grid[wantedRow, column])];

    /// <summary>One row per pair, with key and value.</summary>
    public static Grid Dictionary2Array(this IEnumerable<KeyValuePair<string, string>> dic) =>
        new([.. dic.Select(pair => (string[])[pair.Key, pair.Value])], columns: 2);

    /// <summary>Writes values into a row, starting at a column. Throws if they do not all fit.</summary>
    public static void Array2dInsert<T>(this T[,] ary, int rowndx, int startcol, params T[] values)
    {
        if (rowndx < 0 || rowndx >= ary.GetLength(0) || startcol < 0 || startcol > ary.GetLength(1))
#pragma warning disable CA2208 // either of the two can be wrong
            throw new ArgumentOutOfRangeException("rowndx or startcol", "Error in Array2dInsert: Out of range row or column index");
#pragma warning restore CA2208
        if (values.Length > ary.GetLength(1) - startcol)
            throw new ArgumentOutOfRangeException(nameof(values), "Error in Array2dInsert: Too many values");
        for (int i = 0; i < values.Length; i++)
            ary[rowndx, startcol + i] = values[i];
    }

    /// <summary>Row and column of the first cell with this text; -1, -1 if there is none.</summary>
    public static (int Row, int Column) _GetIndex(this Grid collection, string searchText)
    {
        for (int row = 0; row < collection.Rows; row++)
        {
            int column = collection._GetIndex_Column(searchText, row);
            if (column >= 0)
                return (row, column);
        }
        return (-1, -1);
    }

    /// <summary>The first row with this text in a column; -1 if there is none.</summary>
    public static int _GetIndex_Row(this Grid grid, string searchText, int searchColumn)
    {
        for (int row = 0; row < grid.Rows; row++)
        {
            if (searchColumn < grid.Row(row).Length && grid[row, searchColumn] == searchText)
                return row;
        }
        return -1;
    }

    /// <summary>The first column with this text in a row; -1 if there is none.</summary>
    public static int _GetIndex_Column(this Grid grid, string searchText, int searchRow) => grid.Row(searchRow).IndexOf(searchText);

    /// <summary>Finds the row with the tag in its search column, and returns its cell in another column. Returns null if there is no such row.</summary>
    public static string? _GetTextData_Row(this Grid grid, string rowTag, int columnNo, int searchColumnNo) =>
        grid._GetIndex_Row(rowTag, searchColumnNo) is var row and >= 0 ? grid[row, columnNo] : null;

    /// <summary>Finds the column with the tag in its search row, and returns its cell in another row. Returns null if there is no such column.</summary>
    public static string? _GetTextData_Column(this Grid grid, string columnTag, int rowNo, int searchRowNo) =>
        grid._GetIndex_Column(columnTag, searchRowNo) is var column and >= 0 ? grid[rowNo, column] : null;
}
