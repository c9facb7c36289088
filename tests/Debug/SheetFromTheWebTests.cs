using Game.Debug;
using Game.Framework;

namespace Tests;

public sealed class SheetFromTheWebTests
{
    /// <summary>People who edit a sheet online leave out cells at the end of a row, or add a note beside it.</summary>
    [Fact]
    public void ItIsAsWideAsItsLongestRow()
    {
        Grid? grid = new OnlineSheet(new Dictionary<int, IReadOnlyList<string>> { [1] = ["Key", "Name"], [2] = ["neko", "小滿\n掌燈", "to do"], [5] = [] }).ToArray();
        Assert.Equal((3, 3), (grid!.Rows, grid.Columns));
        Assert.Equal(("小滿@掌燈", "to do", "", ""), (grid[1, 1], grid[1, 2], grid[0, 2], grid[2, 0]));
        Assert.Null(new OnlineSheet(new Dictionary<int, IReadOnlyList<string>>()).ToArray());
    }
}
