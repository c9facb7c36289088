using System.Collections;
using Game.Framework;
using Game.Framework.Util;

namespace Tests;

/// <summary>The helpers for texts, numbers, dates and collections.</summary>
public sealed class UtilTests
{
    private enum Step
    {
        Last = 9,
        First = -1,
        Middle = 4,
    }

    [Theory]
    [InlineData(null, true, false)]
    [InlineData("", true, false)]                   // an empty text never gives the default
    [InlineData("OFF", true, false)]
    [InlineData("Yes", false, true)]
    [InlineData("1", false, true)]
    [InlineData("Maybe", true, true)]
    [InlineData("2", false, false)]
    public void TruthsAreReadFromTheirUsualWords(string? text, bool defaultValue, bool expected) => Assert.Equal(expected, text.ToBool(defaultValue));

    [Theory]
    [InlineData("a/", "/b", "a/b")]
    [InlineData("a//", "b", "a/b")]
    [InlineData("", "/b", "/b")]
    [InlineData("a/", null, "a/")]
    public void AddressesAreJoinedByOneStroke(string left, string? right, string expected) => Assert.Equal(expected, left.URLCombine(right));

    [Theory]
    [InlineData("x[a]1[/a]y[a]2[/a]z", "1|2")]
    [InlineData("[/a][a]1[/a]", "1")]               // an end marker without a start is ignored
    [InlineData("[a]1[/a][a]2", "1")]
    [InlineData("[a][/a]", "")]
    public void MarkedTextsAreCutOut(string text, string expected) => Assert.Equal(expected, string.Join('|', text.ExtractFromString("[a]", "[/a]")));

    [Fact]
    public void TextsAreEdited()
    {
        Assert.Equal("a_b_c", "ABC".SnakeCase());
        Assert.Equal("hello_world", "HelloWorld".SnakeCase());
        Assert.Equal("aXY", "abc".ReplaceAt(1, 9, "XY"));
        Assert.Equal([0, 2], "aaaaa".AllIndexesOf("aa"));
        Assert.Equal("aba", "ababa".RemoveFromEnd("ba"));
        Assert.Equal("aba", "ababa".TrimStart("ab"));
        Assert.Equal("one\ntwo", "one@two".BreakLineReplacement());
        Assert.Equal(["a", "", "b", "c"], "a\r\n\nb\rc".SplitByNewLine());
        Assert.Equal(["a", "b", "", "c"], "a<br>b/<br>c".Split("<br>", "/"));
        Assert.Null(default(string).SplitByString("/"));
        string state = "0100";
        MyMethod.StringChangeArray(ref state, 2, "3");
        Assert.Equal("0130", state);
        (string? first, string? second, string? third) = "a-b".Split('-');
        Assert.Equal(("a", "b", null), (first, second, third));
        Assert.Contains("wanted 4 string contains 3", Assert.Throws<ArgumentOutOfRangeException>(() => "abc".Last(4)).Message);
    }

    [Theory]
    [InlineData("a.b/c.txt", "a.b/c")]
    [InlineData("a.b/c", "a.b/c")]
    [InlineData(null, null)]
    public void APathLosesOnlyItsEnding(string? path, string? expected) => Assert.Equal(expected, path.RemoveExtension());

    [Theory]
    [InlineData("12/24/2025 18:00:00")]
    [InlineData("2025-12-24T18:00:00Z")]
    [InlineData("2025-12-24T18:00:00+09:00")]       // it is not converted between time zones
    public void ADateStaysAsItIsWritten(string text) => Assert.Equal("2025/12/24 18:00", text.ToDateTime()?.ToJapaneseDate());

    [Theory]
    [InlineData("Z", 26)]
    [InlineData("aa", 27)]
    [InlineData("BA", 53)]
    [InlineData("12", 12)]
    public void ColumnsOfASheetAreCounted(string name, int expected) => Assert.Equal(expected, name.ExcelColumnNameToNumber());

    [Theory]
    [InlineData("0102", 2, "1", false, "0112")]
    [InlineData("0102", 2, "0", false, "0102")]
    [InlineData("0102", 6, "2", false, "0102002")]
    [InlineData("0102", 5, "0", false, "010200")]   // the text is extended even if the digit is not changed
    [InlineData("123", 1, "1", false, "123")]
    [InlineData("123", 1, "1", true, "113")]
    [InlineData("123", 1, "10", true, "123")]
    public void ADigitOfAStatusIsOnlyRaised(string text, int index, string value, bool force, string expected) =>
        Assert.Equal(expected, text.InsertStringDatas(index, value, '0', force));

    [Fact]
    public void TextsAreFoundInLists()
    {
        Assert.True("a".CompareToBool("b", "a"));
        Assert.False("".CompareToBool(""));
        Assert.False("neko_i_48_x".IndexOfToBool("neko_i_48", ""));
        Assert.True("v_neko_i_48".IndexOfToBool("neko_i_48"));
    }

    [Theory]
    [InlineData("0.23:59:59", "23:59:59")]
    [InlineData("1.00:00:01", "24:00:01")]
    [InlineData("5.02:03:04", "122:03:04")]
    [InlineData("-00:01:05", "00:01:05")]
    public void HoursGoOnAfterADay(string span, string expected) => Assert.Equal(expected, TimeSpan.Parse(span).ToStringFrom_Over24Hours());

    [Theory]
    [InlineData("12/24/2025", "2025-12-24")]
    [InlineData("24/12/2025", "2025-12-24")]
    [InlineData("2025/24/12", "2025-12-24")]
    [InlineData("2025/24", null)]
    [InlineData("soon", null)]
    public void ADateIsReadWithDayAndMonthInEitherOrder(string text, string? expected) =>
        Assert.Equal(expected, MyDateTime.DateTimeFormatCheck(text)?.ToStringFormat("yyyy-MM-dd"));

    [Theory]
    [InlineData("01/01/2025", "", "2024-12-31", false)]
    [InlineData("01/01/2025", "01/02/2025", "2025-01-01", true)]
    [InlineData("01/01/2025", "01/02/2025", "2025-01-02", false)]
    [InlineData("", "", "2025-01-02", true)]
    public void ASpanOfDatesCanBeOpen(string start, string end, string now, bool expected) =>
        Assert.Equal(expected, MyDateTime.CheckTimeInRange(now.ToDateTime()!.Value, start, end));

    [Fact]
    public void NumbersAreRoundedAndMapped()
    {
        Assert.Equal([12, 2], [0.125f.ToPercent(), 0.015f.ToPercent()]);
        Assert.Equal([3, -3, 1.3], [MyMethod.ToHalfAdjust(2.5, 0), MyMethod.ToHalfAdjust(-2.5, 0), MyMethod.ToHalfAdjust(1.25, 1)]);
        Assert.Equal(100f, 15f.MapToRange(0, 10, 0, 100));
        Assert.Equal(150f, 15f.MapToRange(0, 10, 0, 100, clamp: false));
        Assert.Equal(0f, 15f.MapToRange(0, 10, 100, 0));
        Assert.Equal([true, false], [3.IsOdd(), (-3).IsOdd()]);
        Assert.True(2.InRange(3, 1));
    }

    [Theory]
    [InlineData("452B08", "#452B08FF")]
    [InlineData("#f80", "#FF8800FF")]
    [InlineData("11223344", "#11223344")]
    [InlineData("", "#FFFFFFFF")]
    public void ColoursAreReadAsWebPagesWriteThem(string code, string expected)
    {
        Assert.Equal(expected.ToColor(), MyMethod.ColorRGBGet(code));
        Assert.Throws<FormatException>(() => "red".ToColor());
    }

    [Fact]
    public void MembersOfAnEnumGoRoundByTheirValues()
    {
        Assert.Equal([Step.Middle, Step.Last, Step.First], ((Step[])[Step.First, Step.Middle, Step.Last]).Select(step => step.Next()));
        Assert.Equal(Step.Last, Step.First.Previous());
        Assert.Equal(Step.Middle, EnumCommon.Parse<Step>("middle"));
        Assert.False(EnumCommon.TryParse("middle", ignoreCase: false, out Step step));
        Assert.Equal(default, step);
        Assert.Null("middle".TryParse<Step>());
    }

    [Fact]
    public void TwoSequencesGoSideBySide()
    {
        List<string> calls = [];
        "abc".Zip("12345", (a, b) => calls.Add($"{a}{b}"));
        Assert.Equal(["a1", "b2", "c3"], calls);
        var error = Assert.Throws<ArgumentException>(() => "abc".InParallelWith("12345", (a, b) => calls.Add("")));
        Assert.Equal("Both IEnumerables must be the same length, iterable1: 3, iterable2: 5", error.Message);
        Assert.Equal(3, calls.Count);
        IEnumerable untyped = new object[] { "x", 1 };
        Assert.Throws<InvalidCastException>(() => untyped.Each((string text) => calls.Add(text)));
        Assert.Equal("x", calls[^1]);
    }

    [Theory]
    [InlineData("abb", "bab", true)]
    [InlineData("abb", "aab", false)]
    [InlineData("a", "aa", false)]
    [InlineData("aa", "a", false)]
    public void SequencesAreComparedWithoutTheirOrder(string left, string right, bool expected) =>
        Assert.Equal(expected, IEnumerableExtensions.Contains(left, right));

    [Fact]
    public void CellsAreFoundByTheirRowAndColumn()
    {
        Grid grid = TextLoader.ParseFromTextAsset("key,text,more\na,1,x\nb,2,y")!;
        Assert.Equal("2", grid._GetTextData_Row("b", 1, 0));
        Assert.Equal("x", grid._GetTextData_Column("more", 1, 0));
        Assert.Null(grid._GetTextData_Row("c", 1, 0));
        Assert.Null(grid._GetTextData_Column("c", 1, 0));
        Assert.Equal([(2, 2), (-1, -1)], [grid._GetIndex("y"), grid._GetIndex("z")]);
        Assert.Equal((-1, -1), TextLoader.ParseFromTextAsset("a,b\nc")!._GetIndex(""));         // a missing cell is not the same as an empty one
    }

    [Theory]
    [InlineData(1, 1, 2, null)]
    [InlineData(1, 3, 0, null)]                     // nothing fits after the last column
    [InlineData(2, 0, 1, "Error in Array2dInsert: Out of range row or column index")]
    [InlineData(0, 4, 0, "Error in Array2dInsert: Out of range row or column index")]
    [InlineData(0, 2, 2, "Error in Array2dInsert: Too many values")]
    public void ValuesAreWrittenIntoARowOrNotAtAll(int row, int column, int count, string? error)
    {
        int[,] cells = new int[2, 3];
        int[] values = [.. Enumerable.Repeat(7, count)];
        if (error is null)
            cells.Array2dInsert(row, column, values);
        else
            Assert.StartsWith(error, Assert.Throws<ArgumentOutOfRangeException>(() => cells.Array2dInsert(row, column, values)).Message);
        Assert.Equal(error is null ? count : 0, cells.Cast<int>().Count(cell => cell == 7));
    }

    [Fact]
    public void ElementsChangePlaces()
    {
        string[] letters = ["a", "b", "c", "d"];
        letters.ShiftElement(0, 2);
        Assert.Equal(["b", "c", "a", "d"], letters);
        letters.ShiftElement(3, 1);
        Assert.Equal(["b", "d", "c", "a"], letters);
        Assert.Equal(["b", "d", "a"], letters.RemoveAt(2));
        Assert.Equal(["a", "b", "c", "d"], letters.InPlaceOrderBy(letter => letter));
        Assert.Equal(["a", "a", "c", "d"], [letters.ElementAfter("d", wrap: true), letters.ElementAfter("x", wrap: false), letters.ElementBefore("d", wrap: true), letters.ElementBefore("a", wrap: true)]);
        Assert.ThrowsAny<Exception>(() => letters.ElementAfter("d", wrap: false));
    }

    [Fact]
    public void RecordsBecomeTablesAndBack()
    {
        Dictionary<string, object?> table = new KeyValue { Key = "a", Value = "1" }.AsDictionary();
        Assert.Equal("1", table["Value"]);
        Assert.Equal("a", new[] { table }.ToListObject<KeyValue>()[0].Key);
        Assert.Throws<ArgumentException>(() => new Dictionary<string, object?> { ["Other"] = 1 }.ToObject<KeyValue>());
        Assert.Equal(["Key", "Value"], MyMethod.GetPropertiesName(new KeyValue()));
        Assert.Null(MyMethod.GetPropertiesValue<KeyValue, string>("Other"));
    }

    [Fact]
    public void TypesAreSearched()
    {
        string[] names = MyMethod.GetMembersValue(typeof(PPKey));
        Assert.Equal(PPKey.string_AppTutorial_Complete, names[0]);
        Assert.Contains("100", names);
        Assert.Contains(typeof(AssetBundleDownloader), typeof(AssetBundleBase).TypeAndSubclasses());
        Assert.DoesNotContain(typeof(AssetBundleChecker), typeof(AssetBundleBase).Subclasses());
        Assert.Equal([true, false, false], [typeof(sbyte).IsNumericExt(), typeof(byte).IsNumericExt(), typeof(decimal).IsNumericExt()]);
    }

    [Fact]
    public void APlaceInAListWrapsRoundOrStays()
    {
        List<string> told = [];
        var list = new NavigationList<string> { "a", "b", "c" };
        list.ValueChangeDelegate = told.Add;
        Assert.Equal(["c", "a", "b"], [list.MovePrevious, list.MoveNext, list.MoveNext]);
        list.CurrentIndex = 10;
        Assert.Equal(0, list.CurrentIndex);
        list.LoopInfinite = false;
        Assert.Equal("a", list.MovePrevious);
        list.CurrentIndex = 10;
        Assert.Equal("c", list.MoveNext);
        Assert.Equal(["a", "c"], told);
        Assert.Equal(0, new NavigationList<string>().CurrentIndex);
    }

    [Fact]
    public void PairsKeepRepeatedKeys()
    {
        var pairs = new ListWithDuplicates { { "a", "1" }, { "b", "2" }, { "a", "3" } };
        Assert.Equal(["1", ""], [pairs.GetUniqueKey("a"), pairs.GetUniqueKey("c")]);
        Assert.Equal((3, "3"), (pairs.ToArray2D().Rows, pairs.ToArray2D()[2, 1]));
    }

    [Fact]
    public void ADictionaryKeepsItsOldValues()
    {
        List<int> refused = [];
        var dictionary = new Dictionary<string, int> { ["k"] = 1 };
        dictionary.AddRange(new Dictionary<string, int> { ["k"] = 2, ["l"] = 3 }, (_, value) => refused.Add(value));
        Assert.Equal([1, 3], dictionary.Values);
        Assert.Equal([2], refused);
        dictionary.RemoveAll((_, value) => value == 1);
        Assert.Equal(["l"], dictionary.Keys);
    }
}
