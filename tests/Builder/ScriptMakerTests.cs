namespace Tests;

public sealed class ScriptMakerTests : IDisposable
{
    private const string Sheet = "sheets/TC/CSV/gamecsv_10/10_9.tsv";
    private const string Place = """<map orientation="orthogonal" width="1" height="1" tilewidth="2436" tileheight="1500"/>""";

    private readonly SmallContent _content = new();

    public void Dispose() => _content.Dispose();

    [Theory]
    [InlineData(17, "s1", null)]
    [InlineData(17, "x1", "(2): SearchTag: no block begins with \"x1\"")]
    [InlineData(17, "", "(2): SearchTag: the row is in no block")]
    [InlineData(18, "s2", "(2): NextTag: there is no block \"s2\"")]
    [InlineData(18, "talk", null)]                                                      // a block that all stages share
    [InlineData(18, "csv10_9#save_a@s7#save_b", "(2): NextTag: there is no block \"s7\"")]
    [InlineData(18, "csv10_99", "(2): NextTag: there is no stage \"10_99\"")]
    [InlineData(18, "csv", null)]
    [InlineData(18, "csv11_1", null)]                                                   // the next chapter
    [InlineData(18, "csv10_10", null)]                                                  // on the chart, but not written yet
    [InlineData(18, "teiji1", "(2): NextTag: there is no block \"teiji1_wrong\"", "(2): NextTag: the question has no right answer")]
    [InlineData(18, "ig-iteminfo_pole", "(2): NextTag: there is no \"iteminfo_pole\" in ItemExplain")]
    [InlineData(18, "q1-q2", "(2): Question: there must be one answer for each block in NextTag")]
    [InlineData(19, "wait#1@tap_set#a:b@endtalk#close_all", null)]
    [InlineData(19, "wait#long@endtalk#dance", "(2): CustomTag: there is no action \"wait#long\"", "(2): CustomTag: there is no action \"endtalk#dance\"")]
    [InlineData(19, "{\"customtag\": \"wait#1\"}", null)]
    [InlineData(19, "{\"listbg\": []}", "(2): CustomTag: the settings need a \"customtag\"")]
    [InlineData(19, "{\"gameover_stage\": \"10_99\", \"customtag\": \"\"}", "(2): CustomTag: there is no stage \"10_99\"")]
    [InlineData(19, "{\"customtag\": }", "(2): CustomTag: '}' is an invalid start of a value")]
    [InlineData(19, "{\"listbg\": \"foyer\", \"customtag\": \"\"}", "(2): CustomTag: \"listbg\" must be a list of texts")]
    [InlineData(19, "{\"listBG\": [], \"customtag\": \"\"}", "(2): CustomTag: \"listBG\" is not known; there are listitem, listbg")]
    [InlineData(14, "in-l", "(2): A_Effect: nobody stands there")]
    [InlineData(18, "ar-1", "(2): NextTag: \"ar-1\" has no effect")]
    [InlineData(18, "ca1", "(2): NextTag: \"ca1\" has no effect")]
    [InlineData(19, "{\"customtag\": \"wait#long\"}", "(2): CustomTag: there is no action \"wait#long\"")]
    [InlineData(21, "qf*rf", null)]
    [InlineData(21, "heartbeats-loop", null)]
    [InlineData(21, "fadeout-1.5-w", null)]
    [InlineData(21, "flsh", "(2): displayEffect: there is no effect \"flsh\"")]
    [InlineData(21, "fadeout-1.5", "(2): displayEffect: \"fadeout-1.5\" is not valid; write \"fadeout-1.5-w\"")]
    [InlineData(21, "flame-green", "(2): displayEffect: \"flame-green\" is not valid")]
    [InlineData(21, "q*kaisounofade_end", "(2): displayEffect: \"kaisounofade_end\" runs at the end of its row and cannot be combined")]
    [InlineData(21, "zinmon", "(2): displayEffect: \"zinmon\" belongs in the last row of a block")]
    [InlineData(21, "tansaku", null)]
    [InlineData(22, "nobody", "(2): SE: \"nobody\" only stops looping sounds")]
    [InlineData(22, "drum-bell", "(2): SE: there is no \"sound/se/drum\" in the bundle se", "(2): SE: there is no \"sound/se/bell\"")]
    [InlineData(22, "no", null)]
    [InlineData(23, "no*soon", "(2): BGM: \"soon\" is not a number of seconds")]
    [InlineData(23, "later*waltz", "(2): BGM: \"later*waltz\" is not a command", "(2): BGM: there is no")]
    [InlineData(23, "after*waltz", "(2): BGM: there is no \"sound/bgm/waltz\" in the bundle bgm_waltz")]
    [InlineData(25, "b1.0-quake_start", null)]
    [InlineData(25, "b0.5-l", null)]
    [InlineData(25, "b1.0-2.0-quake", "(2): FadeTime: there is no command \"quake\"; there are kaisou_start")]
    [InlineData(25, "b1.0-slow", "(2): FadeTime: \"b1.0-slow\" is not a transition")]
    [InlineData(25, "b1.0-se*door", "(2): FadeTime: there is no \"sound/se/door\"")]
    [InlineData(26, "foyer-se*door", "(2): Bg: there is no \"sound/se/door\"")]
    [InlineData(26, "hall", "(2): Bg: there is no place \"hall\"")]
    [InlineData(26, "foyer", null)]
    [InlineData(28, "insert_tag@insert_hand", "(2): Illust: there is no \"insert/insert_tag\" in", "(2): Illust: there is no \"insert/insert_hand\"")]
    [InlineData(31, "half", "(2): Damage: \"half\" is not a number")]
    [InlineData(32, "too much", "(2): this line has more cells than the first one")]
    public void AMistakeIsReportedWithItsRowAndColumn(int column, string cell, params string?[]? mistakes)
    {
        string[] row = new string[Math.Max(32, column + 1)];
        (row[0], row[17]) = ("line", "s1");
        row[column] = cell;
        string[] expected = [.. (mistakes ?? []).OfType<string>().Select(mistake => $"{Sheet}{mistake}")];
        _content.With("sheets/TC/CSV/gamecsv_common/talk_common.tsv", $"{Header}\n{new string('\t', 17)}talk-e")
            .With("bundles/foyer/bg/foyer/default/foyer.xml", Place)
            .With("tables/SODB_StorySelect_StoryStatus.json", """{"SODataBase": [{"StoryNo": "10_10"}]}""")
            .With(Sheet, $"{Header}\n{string.Join('\t', row)}\n");
        string[] problems = string.Join('\n', _content.Build().Problems).Split('\n', StringSplitOptions.RemoveEmptyEntries);
        Assert.Equal(expected.Length, problems.Length);
        Assert.All(expected.Zip(problems), mistake => Assert.StartsWith(mistake.First, mistake.Second, StringComparison.Ordinal));
    }

    [Fact]
    public void WhatIsShownMustBeInThePlaceAndInABundleOfTheStage()
    {
        const string layers = """><group name="desk"><group name="lamp"/></group></map>""";
        _content.With("bundles/foyer/bg/foyer/default/foyer.xml", Place.Replace("/>", layers, StringComparison.Ordinal))
            .With("bundles/play/still_spine/play/play.xml", "<node/>")
            .With("bundles/chara/Chara/chara_03_manager/chara_03_manager.xml", "<node/>");
        _content.With(Sheet, string.Join('\n', Header,
            Row((0, "one"), (5, "03"), (17, "s1"), (26, "foyer"), (27, "desk/lamp@off-desk-fade:0.3@door")),
            Row((0, "two"), (5, "04"), (17, "e1"), (18, "s2"), (19, "auto_spine#play,dance"), (27, "off-lamp")),
            Row((0, "three"), (17, "s2-e"), (27, "somewhere"))));
        Assert.Equal(
        [
            $"{Sheet}(2): BgOption: there is no \"door\" in foyer",
            $"{Sheet}(3): A_StandChara: there is no \"Chara/chara_04_menou/chara_04_menou\" in the bundle chara",
            $"{Sheet}(3): CustomTag: the bundle play must be listed in the stage's \"listAB\"",
            $"{Sheet}(3): BgOption: there is no \"lamp\" in foyer",
            $"{Sheet}(4): BgOption: there is no \"somewhere\" in any place",
        ], _content.Build().Problems);
    }

    /// <summary>Faces, mouths and movements must exist as clips of the figure.</summary>
    [Fact]
    public void FiguresCanOnlyDoWhatTheyHaveLearnt()
    {
        const string drawing = """<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 20 20"><g id="body" data-pivot="0,0"><rect width="20" height="20"/></g></svg>""";
        _content.With("art/cat.svg", drawing).With("skeletons/cat.xml", """<skeleton drawing="art/cat.svg"><clip name="01" seconds="1"/><clip name="a" seconds="1"/></skeleton>""")
            .With("bundles/chara/Chara/chara_03_manager/chara_03_manager.xml", "<puppet skeleton=\"cat\"/>")
            .With("bundles/play/still_spine/play/play.xml", "<puppet skeleton=\"cat\"/>");
        _content.With(Sheet, string.Join('\n', Header,
            Row((0, "one"), (5, "03"), (6, "01"), (7, "a"), (17, "s1"), (19, "{\"listAB\": [\"play\"], \"customtag\": \"auto_spine#play,01\"}")),
            Row((0, "two"), (5, "03"), (6, "09"), (7, "b"), (19, "auto_spine#play,dance")),
            Row((0, "three"), (17, "e1"), (18, "spine#play"), (19, "auto_spine#play"))));
        Assert.Equal(
        [
            $"{Sheet}(3): CustomTag: \"play\" has no movement \"dance\"",
            $"{Sheet}(3): A_Face: chara_03_manager has no face \"09\"",
            $"{Sheet}(3): A_Mouth: chara_03_manager has no mouth \"b\"",
            $"{Sheet}(4): NextTag: \"play\" does not report its end, so it can only be played by \"auto_spine#play,MOVEMENT\"",
            $"{Sheet}(4): CustomTag: \"play\" has no movement \"\"",
        ], _content.Build().Problems);
    }

    /// <summary>Each cell on its own is correct.</summary>
    [Fact]
    public void RowsMustFitTogether()
    {
        _content.With("bundles/foyer/bg/foyer/default/foyer.xml", Place).With("bundles/chara/Chara/chara_01_neko/chara_01_neko.xml", "<node/>")
            .With("bundles/chara/Chara/chara_03_manager/chara_03_manager.xml", "<node/>");
        _content.With(Sheet, string.Join('\n', Header,
            Row((0, "one"), (2, "01"), (17, "s1"), (19, "endtalk#close_all"), (25, "1.0")),
            Row((0, "two"), (2, "40"), (21, "tansaku"), (26, "foyer")),
            Row((0, "three"), (2, "03"), (17, "e1"), (18, "s2"), (19, "endtalk#still-x@endtalk#uimode-SearchUI@endtalk#tap_set#a:b"), (26, "foyer")),
            Row((0, "four"), (5, "03"), (14, "hop"), (17, "s2"), (20, "24")),
            Row((0, "five"), (5, "03"), (14, "in-f-r"), (17, "e2"), (18, "csv"), (25, "b1.6-0.2"))));
        Assert.Equal(
        [
            $"{Sheet}(2): FadeTime: \"foyer\" can only appear from behind a colour; write \"b1.0\", or nothing",
            $"{Sheet}(2): CustomTag: \"endtalk#close_all\" belongs in the last row of its block",
            $"{Sheet}(3): displayEffect: \"tansaku\" belongs in the last row of a block after which nothing follows",
            $"{Sheet}(4): Bg: \"foyer\" is already visible, and would fade out and in again; leave it out",
            $"{Sheet}(4): CustomTag: \"endtalk#still-x\" is only shown at the end of a stage",
            $"{Sheet}(4): CustomTag: \"endtalk#uimode-SearchUI\" is never visible, because another block follows at once",
            $"{Sheet}(4): Main_StandChara: chara_01_neko stands there for the whole stage, so chara_03_manager cannot",
            $"{Sheet}(4): CustomTag: there is no \"insert/x\" in the bundle insert",
            $"{Sheet}(5): A_Effect: there is no effect \"hop\"; there are in, fadein, pyon, buru, out, fadeout",
            $"{Sheet}(5): AllCaraStand: \"24\" does not fit the number of people, 1; write a position from 1 to 5 for each, or one for all",
            $"{Sheet}(6): FadeTime: after the fade the same place would appear again for a moment; leave this out, or write \"endtalk#bg#bg_black\"",
        ], _content.Build().Problems.SelectMany(problem => problem.Split('\n')));
    }

    /// <summary>Otherwise the row that was meant as the end, or as another block, would be left out, and the player would be stuck.</summary>
    [Fact]
    public void EachBlockHasANameOfItsOwnAndAnEnd()
    {
        _content.With(Sheet, string.Join('\n', Header,
            Row((0, "one"), (17, "s1"), (18, "s2")),
            Row((0, "two"), (17, "s2e")),
            Row((0, "three"), (17, "e2")),
            Row((0, "four"), (17, "s2-e")),
            Row((0, "five"), (17, "s2-e"), (19, "{\"customtag\": \"\"}"))));
        Assert.Equal(
        [
            $"{Sheet}(2): SearchTag: the block does not end here; the tag of its last row begins with \"e\", or ends with \"-e\"",
            $"{Sheet}(6): CustomTag: settings belong in the first row of \"s1\"",
            $"{Sheet}(6): SearchTag: another block is called \"s2\", too",
        ], _content.Build().Problems.SelectMany(problem => problem.Split('\n')));
    }

    private static string Row(params (int Column, string Cell)[] cells)
    {
        string[] row = new string[32];
        foreach ((int column, string cell) in cells)
            row[column] = cell;
        return string.Join('\t', row);
    }

    private static string Header => string.Join('\t', Enumerable.Range(0, 32).Select(i => i == 23 ? "BGM" : $"c{i}"));
}
