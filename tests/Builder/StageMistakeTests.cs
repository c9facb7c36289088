namespace Tests;

/// <summary>Everything that a stage needs but never provides is reported with its sheet and row, or its map and layer.</summary>
public sealed class StageMistakeTests : IDisposable
{
    private const string Sheet = "sheets/TC/CSV/gamecsv_09/9_9.tsv";
    private const string Room = "bundles/bg_room/bg/bg_room/default/bg_room.xml";
    private const string RoomHere = "bundles/bg_room/bg/bg_room/9_9/bg_room.xml";
    private const string Lamp = "bundles/zmbg/zmbg/zmbg_lamp/zmbg_lamp.xml";
    private const string Thing = "<svg xmlns=\"http://www.w3.org/2000/svg\" viewBox=\"0 0 9 9\"/>";

    private readonly SmallContent _content = new();

    public void Dispose() => _content.Dispose();

    [Theory]
    [InlineData("tap_talk=\"talk_a\" tap_zoom=\"zmbg_lamp\" tap_getitem=\"iteminfo_key\" tap_set=\"seen:true\"", null)]
    [InlineData("tap_talk=\"talk_x\"", "there is no block \"talk_x\" in 9_9")]
    [InlineData("tap_talk_ng=\"talk_x\"", "there is no block \"talk_x\" in 9_9")]
    [InlineData("tap_action=\"tap_talk:talk_x\"", "there is no block \"talk_x\" in 9_9")]
    [InlineData("tap_talk=\"talk_a@iteminfo_rope\"", "there is no way to get \"iteminfo_rope\" in 9_9")]
    [InlineData("tap_talkmenu=\"cook | talk_a@lit:true\"", null)]
    [InlineData("tap_talkmenu=\"cook | talk_x\"", "there is no block \"talk_x\" in 9_9")]
    [InlineData("tap_talkmenu=\"cook | talk_mute\"", "the first row of \"talk_mute\" needs a Question, which is the button's label, and a line")]
    [InlineData("tap_talkmenu=\"cook | talk_a@met:true\"", "nothing sets the flag \"met\" in 9_9")]
    [InlineData("tap_talk=\"talk_a\" show_when=\"talk_a:true | lit:false | tap_talk_talk_a:true | save_met:true\"", null)]
    [InlineData("hide_when=\"talk_late:true\"", "nothing sets the flag \"talk_late\" in 9_9")]     // the block exists, but nothing starts it
    [InlineData("tap_action=\"WaitUntil@door\"", "nothing sets the flag \"door\" in 9_9")]
    [InlineData("tap_useitem=\"iteminfo_key\" tap_talk_ng=\"talk_a\"", null)]
    [InlineData("tap_useitem=\"iteminfo_key\"", "there is no reaction to other items; write a \"tap_talk_ng\"")]
    [InlineData("tap_useitem=\"iteminfo_rope\" tap_talk_ng=\"talk_a\"", "there is no way to get \"iteminfo_rope\" in 9_9")]
    [InlineData("tap_getitem=\"iteminfo_kye\"", "there is no \"iteminfo_kye\" in ItemExplain")]
    [InlineData("tap_zoom=\"zmbg_lmap\"", "there is no close-up \"zmbg_lmap\"")]
    [InlineData("tap_action=\"showbg:bg_room/desk | hidebg:zmbg_lamp\"", null)]
    [InlineData("tap_action=\"showbg:bg_room/dekc\"", "there is no layer \"bg_room/dekc\"")]
    public void OfAThingToTap(string properties, string? mistake)
    {
        Write($"<map>\n<objectgroup name=\"thing\" {properties}/></map>");
        Assert.Equal(mistake is null ? [] : [$"{RoomHere}(2): thing: {mistake}"], _content.Build().Problems);
    }

    /// <summary>Values that would have no effect in the game, because they are misspelt or come too late.</summary>
    [Theory]
    [InlineData("se=\"no\" tap_action=\"effect:f | tap_vibra:soft | close_zoom | show:desk\"", null)]
    [InlineData("se=\"dorr\"", "there is no \"sound/se/dorr\" in the bundle se")]
    [InlineData("tap_action=\"se:dorr\"", "there is no \"sound/se/dorr\" in the bundle se")]
    [InlineData("tap_action=\"effect:flsh\"", "there is no effect \"flsh\"")]
    [InlineData("tap_action=\"tap_vibra:sfot\"", "there is no vibration \"sfot\"")]
    [InlineData("tap_action=\"call:thing@Opne\"", "there is no method \"Opne\"")]
    [InlineData("tap_action=\"close_zoom | effect:f\"", "\"effect:f\" has no effect after the close-up was closed")]
    [InlineData("tap_action=\"close_zoom | show:dekc\"", "thing: there is no layer \"dekc\" in any place behind the close-up")]
    [InlineData("effect=\"effects/Rian\"", "there is no template \"effects/Rian\"")]
    [InlineData("add_class=\"Waevs\"", "there is no Component \"Waevs\"")]
    public void OfAWord(string properties, string? mistake)
    {
        Write($"<map>\n<objectgroup name=\"thing\" {properties}/></map>");
        IReadOnlyCollection<string> problems = _content.Build().Problems;
        if (mistake is null)
            Assert.Empty(problems);
        else
            Assert.StartsWith($"{RoomHere}(2): {mistake}", Assert.Single(problems));
    }

    [Theory]
    [InlineData("p_rotate=\"1:90 | 2:-45.5\" effect=\"no\"", null)]
    [InlineData("p_rotate=\"1:90 | 2-45\"", "\"2-45\" is not a rotation")]
    [InlineData("p_classname=\"Waves\"", "there is no BasePuzzleController \"Waves\"")]
    [InlineData("effect=\"flsh\"", "there is no effect \"flsh\"")]
    public void OfAPuzzlesProperties(string properties, string? mistake)
    {
        Write($"<map>\n<group name=\"box\" p_type=\"customize\" {properties}/></map>");
        IReadOnlyCollection<string> problems = _content.Build().Problems;
        if (mistake is null)
            Assert.Empty(problems);
        else
            Assert.StartsWith($"{RoomHere}(2): {mistake}", Assert.Single(problems));
    }

    /// <summary>Each puzzle has three inputs; those with dials or slots have two values.</summary>
    [Theory]
    [InlineData("taptap", "312", true)]
    [InlineData("taptap", "314", false)]
    [InlineData("select", "2", true)]
    [InlineData("select", "3", false)]
    [InlineData("password", "a,b,a", true)]
    [InlineData("password", "a,c,a", false)]
    [InlineData("password", "a,b,a,b", false)]
    [InlineData("item", "iteminfo_key,,iteminfo_key", true)]
    [InlineData("item", "iteminfo_rope", false)]                // it fits, but the player can never have it
    public void OfAPuzzle(string kind, string answer, bool canBeGiven)
    {
        string inputs = string.Concat(new[] { "1", "2", "3", "teiji" }.Select(index =>
            $"<objectgroup name=\"in_{index}\" p_root=\"box\" p_index=\"{index}\" p_image=\"dial\" p_list_item=\"iteminfo_key,iteminfo_rope\"/>"));
        Write($"<map>\n<imagelayer name=\"dial\" p_list_image=\"a,b\"><image source=\"../frame+.png\"/></imagelayer><group name=\"box\" p_type=\"{kind}\" p_answer=\"{answer}\"/>{inputs}</map>");
        Assert.Equal(canBeGiven ? [] : [$"{RoomHere}(2): box: there is no way to give the answer \"{answer}\""], _content.Build().Problems);
    }

    [Theory]
    [InlineData("listautotalk", "talk_a@lit,bg_room:atbg,zmbg_lamp:zmbg", null)]
    [InlineData("listautotalk", "talk_x@lit", "there is no block \"talk_x\"")]
    [InlineData("listautotalk", "talk_a@dark:no", "nothing sets the flag \"dark\"")]
    [InlineData("listautotalk", "talk_a@bg_hall:bg", "there is no place \"bg_hall\"")]
    [InlineData("listautotalk", "talk_a@lit:false", "\"false\" is not a condition; there are talk, bg, atbg, zmbg, no")]
    [InlineData("listitem", "iteminfo_kye", "there is no \"iteminfo_kye\" in ItemExplain")]
    [InlineData("listcombine", "iteminfo_key+iteminfo_hook=iteminfo_rope@talk_a", "there is no way to get \"iteminfo_hook\"")]
    [InlineData("listbg", "bg_hall", "there is no place \"bg_hall\"")]
    public void OfASetting(string setting, string entry, string? mistake)
    {
        Write("<map/>", setting, entry);
        Assert.Equal(mistake is null ? [] : [$"{Sheet}(2): CustomTag: {mistake}"], _content.Build().Problems);
    }

    [Theory]
    [InlineData("teijiitem1", "teijiitem1_iteminfo_key-e", null)]
    [InlineData("teijiitem1", "talk_b-e", "NextTag: the question has no right answer")]
    [InlineData("teijichara1", "teijichara1_cook-e", null)]
    [InlineData("teijichara1", "teijichara1_guest-e", "NextTag: the question has no right answer")]     // this person is not on board in this stage
    [InlineData("csv9_9#lit:true@csv9_9#lti:true", "talk_b-e", "NextTag: nothing sets the flag \"lti\"")]
    public void OfARow(string nextTag, string answer, string? mistake)
    {
        Write("<map/>", more: $"{Row("ask", "s2-e", nextTag)}\n{Row("wrong", "teijiitem1_wrong-e")}\n{Row("wrong", "teijichara1_wrong-e")}\n{Row("right", answer)}");
        string problems = string.Join('\n', _content.Build().Problems);
        if (mistake is null)
            Assert.Equal("", problems);
        else
            Assert.StartsWith($"{Sheet}(7): {mistake}", problems);
    }

    private static string Row(string serif, string tag, string nextTag = "", string actions = "", string question = "") =>
        string.Join('\t', Enumerable.Range(0, 32).Select(column => column switch { 0 => serif, 17 => tag, 18 => nextTag, 19 => actions, 29 => question, _ => "" }));

    private void Write(string room, string setting = "", string entry = "", string more = "")
    {
        var header = new Dictionary<string, string>
        {
            ["listbg"] = "bg_room", ["listitem"] = "iteminfo_key", ["listautotalk"] = "talk_mute@lit,bg_room:atbg", ["customtag"] = "tap_set#lit:true",
        };
        if (setting != "")
            header[setting] = entry;
        string json = string.Join(", ", header.Select(part => part.Key == "customtag" ? $"\"customtag\": \"{part.Value}\"" : $"\"{part.Key}\": [\"{part.Value}\"]"));
        string columns = string.Join('\t', Enumerable.Range(0, 32).Select(i => i == 23 ? "BGM" : $"c{i}"));
        string[] rows =
        [
            Row("begin", "s1-e", "", $"{{{json}}}"), Row("a", "talk_a-e", question: "About a"), Row("mute", "talk_mute-e"), Row("late", "talk_late-e"),
            Row("close", "s_z-e", "", "autozoom#zmbg_lamp"), more,
        ];
        _content.With(Room, "<map tilewidth=\"9\" tileheight=\"9\"><layer name=\"desk\"/></map>").With(RoomHere, room)
            .With("bundles/se/none.txt", "").With(Lamp, "<map tilewidth=\"9\" tileheight=\"9\"/>")
            .With("sheets/TC/CSV/gamesetting/ItemExplain.tsv", "ItemID\nid\niteminfo_key\niteminfo_rope")
            .With("bundles/story_item/story_item/iteminfo_key.svg", Thing).With("bundles/story_item/story_item/iteminfo_rope.svg", Thing)
            .With("sheets/TC/CSV/gamesetting/Character.tsv", "\tcook\tguest\n\tCook\tGuest\n9_9\tnote\t")
            .With(Sheet, string.Join('\n', [columns, .. rows]));
    }
}
