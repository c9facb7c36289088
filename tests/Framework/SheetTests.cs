using Game;
using Game.Framework;

namespace Tests;

public sealed class SheetTests
{
    [Theory]
    [InlineData("a\tb\r\n\r\n1\t2\r\n", "a|b / 1|2")]               // blank lines are ignored
    [InlineData("a,b\n1\t1,2", "a|b / 1\t1|2")]                      // the first line determines the separator
    [InlineData("a,b\n\"x,y\"", "a|b / \"x|y\"")]                    // quotes are ordinary characters
    [InlineData("a,b\n1", "a|b / 1|")]
    [InlineData("a,b\n1,2,3", null)]                                 // a single line with too many cells makes the whole sheet invalid
    [InlineData("\r\n\n", null)]
    public void TextIsCutIntoCells(string text, string? expected)
    {
        Grid? grid = TextLoader.ParseFromTextAsset(text);
        string? cells = grid is null ? null : string.Join(" / ", Enumerable.Range(0, grid.Rows).Select(row =>
            string.Join("|", Enumerable.Range(0, grid.Columns).Select(column => grid[row, column]))));
        Assert.Equal(expected, cells);
    }

    [Fact]
    public void RecordsAreBoundByTheirHeaders()
    {
        Grid grid = TextLoader.ParseFromTextAsset("Count,Other,Name,Name,Share\n3,x,old,new,0.5\n,x\nmany,x,c,d,-2")!;
        List<ByHeader> rows = TextLoader.ParseFromArray<ByHeader>(grid, skipHeader: false);
        Assert.Equal([("new", 3, 0.5f), ("", 0, 0f), ("d", 0, -2f)], rows.Select(row => (row.Name, row.Count, row.Share)));
    }

    [Fact]
    public void RecordsAreBoundByPositionAndKeyedByTheirKeyColumn()
    {
        Grid grid = TextLoader.ParseFromTextAsset("k1,ignored,1\nk2,x,2\nk2,x,3\nk3")!;
        Assert.Equal([1, 2, 3, 0], TextLoader.ParseFromArray<ByPosition>(grid, skipHeader: true).Select(row => row.Value));
        Dictionary<string, ByPosition> byKey = TextLoader._ParseFromArray<ByPosition>(grid, skipHeader: true);
        Assert.Equal(["k2", "k3"], byKey.Keys);
        Assert.Equal(2, byKey["k2"].Value);
    }

    [Fact]
    public void APropertyWithoutAColumnStaysAsItWas()
    {
        ByPosition row = Assert.Single(TextLoader.ParseFromArray<ByPosition>(TextLoader.ParseFromTextAsset("k1,x")!, skipHeader: true));
        Assert.Equal(("k1", -1), (row.Key, row.Value));
    }

    [Fact]
    public void TheFirstTextOfAKeyCounts()
    {
        Grid grid = TextLoader.ParseFromTextAsset("Key,Text\na,1\n,2\na,3\nb,x")!;
        Assert.Equal("1", TextLoader.ParseFromArrayToDictionary(grid, startFrom: 1)["a"]);
        Assert.Equal(0, TextLoader.ParseFromArrayToDictionaryInt(grid, startFrom: 1)["b"]);
        Assert.Contains("Key", TextLoader.ParseFromArrayToDictionary(grid, startFrom: 0).Keys);
    }

    [Fact]
    public void SheetsAreKeptForTheSceneOrForTheRun()
    {
        Assert.Empty(WholeContent.Problems);
        using World world = GameStart.Begin(new PlayOptions { Headless = true });
        const string tag = "appcommon";
        const string sheet = "AppCommon_Button";
        Grid mine = TextLoader.ParseFromTextAsset("mine")!;
        CachesText.CachesText_Add(tag, sheet, mine);
        int calls = 0;
        TextLoader.Caches([(tag, sheet), (tag, "AppCommon_UIText"), ("nobody", "knows")], () => calls++);
        Frames();
        Assert.Equal(1, calls);
        Assert.Same(mine, TextLoader.Load(tag, sheet));                 // it was already loaded
        Assert.NotEqual(0, TextLoader.Load(tag, "AppCommon_UIText").Rows);
        Assert.Equal(0, TextLoader.Load("nobody", "knows").Rows);

        TextLoader.Caches(tag, sheet);
        TextLoader.AlwaysCaches(tag, sheet);
        Frames();
        Assert.NotSame(mine, TextLoader.Load(tag, sheet));              // loaded again
        TextLoader.AlwaysCaches(tag, sheet, () => calls++);
        Assert.Equal(2, calls);                                         // called immediately
        CachesText.CachesText_Clear();
        Assert.NotEqual(0, TextLoader.Load(tag, sheet).Rows);
        Assert.Equal(0, TextLoader.Load(tag, "AppCommon_UIText").Rows);

        void Frames()
        {
            for (int i = 0; i < 5; i++)
                world.Frame(0.1f);
        }
    }

    private sealed class ByHeader
    {
        public int Count { get; set; }

        public float Share { get; set; }

        public string Name { get; set; } = "";
    }

    private sealed class ByPosition
    {
        [CsvEntry(Index = 0, DictionaryKey = true)]
        public string Key { get; set; } = "";

        [CsvEntry(Index = 2)]
        public int Value { get; set; } = -1;
    }
}
