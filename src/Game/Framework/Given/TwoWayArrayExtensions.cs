// These members work, but the game itself does not call them.

namespace Game.Framework.Util;

/// <summary>Finds cells of a sheet by the text that stands in one of its columns or rows.</summary>
public static class TwoWayArrayExtensions
{
    /// <summary>Calls with every cell, its row and its column, row by row.</summary>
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

    /// <summary>Calls with the number of every row and its cells.</summary>
    public static void EachRow(this Grid collection, Action<int, string[]> callback)
    {
        for (int row = 0; row < collection.Rows; row++)
            callback(row, collection.GetRow(row));
    }

    /// <summary>All cells of a row, also those that its line left out.</summary>
    public static string[] GetRow(this Grid grid, int wantedRow) => [.. Enumerable.Range(0, grid.Columns).Select(column => grid[wantedRow, column])];

    /// <summary>A row for each pair: key and value.</summary>
    public static Grid Dictionary2Array(this IEnumerable<KeyValuePair<string, string>> dic) =>
        new([.. dic.Select(pair => (string[])[pair.Key, pair.Value])], columns: 2);

    /// <summary>Writes into a row from a column on; nothing when not all values have a place.</summary>
    public static void Array2dInsert<T>(this T[,] ary, int rowndx, int startcol, params T[] values)
    {
        if (rowndx < 0 || rowndx >= ary.GetLength(0) || startcol < 0 || startcol > ary.GetLength(1))
#pragma warning disable CA2208 // it can be either of the two
            throw new ArgumentOutOfRangeException("rowndx or startcol", "Error in Array2dInsert: Out of range row or column index");
#pragma warning restore CA2208
        if (values.Length > ary.GetLength(1) - startcol)
            throw new ArgumentOutOfRangeException(nameof(values), "Error in Array2dInsert: Too many values");
        for (int i = 0; i < values.Length; i++)
            ary[rowndx, startcol + i] = values[i];
    }

    /// <summary>Row and column of the first cell with this text; -1, -1 when there is none.</summary>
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

    /// <summary>The first row that has this text in a column; -1 when none has.</summary>
    public static int _GetIndex_Row(this Grid grid, string searchText, int searchColumn)
    {
        for (int row = 0; row < grid.Rows; row++)
        {
            if (searchColumn < grid.Row(row).Length && grid[row, searchColumn] == searchText)
                return row;
        }
        return -1;
    }

    /// <summary>The first column that has this text in a row; -1 when none has.</summary>
    public static int _GetIndex_Column(this Grid grid, string searchText, int searchRow) => grid.Row(searchRow).IndexOf(searchText);

    /// <summary>From the row that has the tag in its search column, the cell in another column; null when no row has it.</summary>
    public static string? _GetTextData_Row(this Grid grid, string rowTag, int columnNo, int searchColumnNo) =>
        grid._GetIndex_Row(rowTag, searchColumnNo) is var row and >= 0 ? grid[row, columnNo] : null;

    /// <summary>From the column that has the tag in its search row, the cell in another row; null when no column has it.</summary>
    public static string? _GetTextData_Column(this Grid grid, string columnTag, int rowNo, int searchRowNo) =>
        grid._GetIndex_Column(columnTag, searchRowNo) is var column and >= 0 ? grid[rowNo, column] : null;
}
