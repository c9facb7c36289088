using Game.Framework;
using Game.Story;

namespace Tests;

public sealed class ScriptTests : WorldTest
{
    [Theory]
    [InlineData("", enumTextNextType.None)]
    [InlineData("s2", enumTextNextType.NextTag)]
    [InlineData("ssback_1", enumTextNextType.SS)]
    [InlineData("minigame", enumTextNextType.MiniGame)]
    [InlineData("minigame2", enumTextNextType.NextTag)]
    [InlineData("special_story", enumTextNextType.SpecialStory)]
    [InlineData("q1-q2", enumTextNextType.Question)]
    [InlineData("q1", enumTextNextType.NextTag)]
    [InlineData("csv_1_2", enumTextNextType.StageEnd)]
    [InlineData("ge_end", enumTextNextType.StageEnd)]
    [InlineData("ig_wick", enumTextNextType.GetItem)]
    [InlineData("ar-1", enumTextNextType.GetArchive)]
    [InlineData("gc-1", enumTextNextType.GetGalleryCard)]
    [InlineData("chaptitle", enumTextNextType.ChapterAnimation)]
    [InlineData("cabin", enumTextNextType.CustomizeAction)]
    [InlineData("spine#play", enumTextNextType.SpineAnimation)]
    [InlineData("spine_start#play", enumTextNextType.None)]
    [InlineData("bg#hall", enumTextNextType.LoadBG)]
    [InlineData("ed_1", enumTextNextType.GameOver)]
    [InlineData("gameover_2", enumTextNextType.GameOver)]
    [InlineData("teiji1", enumTextNextType.JinmonTeiji)]
    public void TheNextTagTellsWhatFollows(string tag, enumTextNextType kind) => Assert.Equal(kind, new GameCSVData { Index_NextTag = tag }.NextTagType);

    [Fact]
    public void ARowReadsItsOwnCells()
    {
        GameCSVData row = Row(line: "a", next: "q1@lock-q2@door:no-q3", actions: "wait#1@nothing@bgm#a#b", question: "A-B-C", background: "hall-se*steps", music: "waltz");
        Assert.Equal([new("wait", "1"), new("bgm", "a#b")], row.Dict_Actions);
        Assert.Equal(("hall", "steps"), (row.Index_Bg, row.Index_MoveSE));
        Assert.Equal([new("q1", "A", "lock"), new("q2", "B", "door:no"), new("q3", "C", "")], row.DictionaryQuestion!.Values);
        GameCSVData copy = row.Clone();
        Assert.Equal(("a", "", "hall", ""), (copy.Index_Serif, copy.Index_BGM, copy.Index_Bg, copy.Index_MoveSE));
        Assert.Equal(row.Dict_Actions, copy.Dict_Actions);
        Assert.Equal(3, copy.DictionaryQuestion!.Count);
        Assert.Null(Row(next: "q1-q2", question: "A-B-C").DictionaryQuestion);
        Assert.Null(Row(tag: "talk1", next: "q1-q2", question: "A-B").DictionaryQuestion);
    }

    [Fact]
    public void RowsAreSortedIntoBlocks()
    {
        GameDataDictionary blocks = GameDataDictionary.ProcessGameData(
        [
            Row("lost"), Row("1", "s1"), Row("2"), Row("no block begins so", "x1"), Row("3", "e1"), Row("lost"),
            Row("4", "talk1-e"), Row("lost"),
            Row("5", "q1-q2"), Row("6", "e"),
            Row("7", "s2", next: "q1-q2"), Row("lost"),
            Row("8", "s3"), Row("9", "s4"), Row("10", "s3"),
        ], new Dictionary<string, CharaNameData>());
        Assert.Equal("s1:1,2,3 talk1:4 q1-q2:5,6 s2:7 s3:8,10 s4:9 q1:5,6 q2:5,6",
            string.Join(' ', blocks.Select(block => $"{block.Key}:{string.Join(',', block.Value.Select(row => row.Index_Serif))}")));
        Assert.Equal((5, "s1"), (blocks["s1"][^1].LineNumber, blocks["s1"][^1].InsideTag));
    }

    [Theory]
    [InlineData("neko", "小滿", "neko", "neko_icon")]
    [InlineData("neko*noicon", "小滿", "neko", "")]
    [InlineData("neko*lamp*x", "小滿", "neko", "lamp")]
    [InlineData("老人*lamp", "老人", "", "")]
    public void TheSpeakerGetsTheNameThatThePlayerReads(string cell, string name, string key, string icon)
    {
        GameCSVData row = Row("1", "s1", name: cell);
        GameDataDictionary.ProcessGameData([row], new Dictionary<string, CharaNameData> { ["neko"] = new() { Key = "neko", Japanese = "小滿", ICON = "neko_icon" } });
        Assert.Equal((name, key, icon), (row.Index_Name, row.Index_CharacterKey, row.Index_CharacterICON));
    }

    [Fact]
    public void TheFirstRowCarriesTheStagesSettings()
    {
        const string header = """{"listitem": ["", "wick", "pole@door"], "listbg": ["foyer"], "gameover_stage": "2_23", "customtag": "wait#1\nbgm#no", "listAB": ["play"]}""";
        GameStageData stage = Stage(Row("1", "s1", actions: header));
        Assert.Equal(["wick", "pole@door"], stage.ListDefaultItem);
        Assert.Equal(("2_23", "", "s1"), (stage.GameOverStage, stage.BeforeJinmonStage, stage.StartCSVTag));
        Assert.Equal("wait#1@bgm#no", stage.GameData["s1"][0].Index_CustomTag);
        Assert.Equal([new("wait", "1"), new("bgm", "no")], stage.GameData["s1"][0].Dict_Actions);

        Assert.Equal([new("wait", "1")], Stage(Row("1", "s1", actions: "wait#1")).GameData["s1"][0].Dict_Actions);
        Assert.Empty(Stage(Row("1", "s1", actions: "{\"customtag\": broken")).ListDefaultItem);
        Assert.Empty(Stage(Row("1", "s2")).ListDefaultItem);
    }

    private static GameStageData Stage(params GameCSVData[] rows) =>
        new([], GameDataDictionary.ProcessGameData(rows, new Dictionary<string, CharaNameData>()), "1_1");

    /// <summary>Creates a row like the reader of sheets, by position.</summary>
    private static GameCSVData Row(string line = "", string tag = "", string next = "", string actions = "", string question = "", string background = "", string music = "", string name = "")
    {
        string[] cells = new string[32];
        Array.Fill(cells, "");
        (cells[0], cells[1], cells[17], cells[18], cells[19], cells[23], cells[26], cells[29]) = (line, name, tag, next, actions, music, background, question);
        return TextLoader.ParseFromArray<GameCSVData>(new Grid([cells], cells.Length), skipHeader: true)[0];
    }
}
