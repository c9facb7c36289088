using System.Numerics;
using Game.Framework;
using Game.Story;

namespace Tests;

/// <summary>Taps on things in a map.</summary>
public sealed class MapTapTests() : SmallPlacesTest(Maps, ("bg_room/bg/bg_room/default/lamp.svg", Lamp), ("bg_room/bg/bg_room/default/board.svg", Board),
    ("bg_crack/bg/bg_crack/default/wall.svg", Wall))
{
    private const string Key = "iteminfo_wick_1";

    private const string Lamp = """
        <svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 300 300"><circle cx="150" cy="150" r="150" fill="gold" opacity="0.5"/><rect x="100" y="100" width="100" height="100"/></svg>
        """;

    private const string Board = """<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 300 300"><rect x="160" y="60" width="100" height="180"/></svg>""";

    private const string Wall = """<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 2436 1500"><rect width="2436" height="1500"/></svg>""";

    private static readonly (string, string)[] Maps =
    [
        ("bg_room",
            Layer("imagelayer", "vase", "<image source=\"dot.png\"/>") +
            "<group name=\"shelf\"><imagelayer name=\"cup\" offsetx=\"600\" offsety=\"700\"><image source=\"dot.png\"/></imagelayer></group>" +
            Layer("objectgroup", "cup", "", "p_image", "shelf", "tap_set", "cup:true") +
            At("lamp", 900, 200) + At("board", 900, 200) + Layer("objectgroup", "light", "", "p_image", "lamp", "tap_set", "lit:true") +
            Layer("group", "tray", At("dot", 1000, 700, "spoon") + At("dot", 1200, 700, "pot") + At("dot", 1600, 700, "table"),
                "p_type", "customize", "p_classname", "CarryPuzzle", "tap_set", "laid:true", "effect", "no", "se", "no") +
            Thing(0, "flags", "tap_set", "seen:true\ncount:2", "p_image", "vase") +
            Thing(1, "talks", "tap_talk", "talk_a\ntalk_b") +
            Thing(2, "gift", "tap_getitem", Key, "tap_action", "show:lit") +
            Thing(3, "giftInTalk", "tap_getitem", Key, "tap_talk", "talk_gives", "tap_action", "show:lit") +
            Thing(4, "lock", "tap_useitem", Key, "tap_talk_ng", "talk_no", "tap_set", "open:true") +
            Thing(5, "keeps", "tap_useitem", $"{Key}@delete:false", "tap_set", "open:true") +
            Thing(6, "other", "tap_useitem_overlay", $"{Key}@lock\ndefault@flags") +
            Thing(7, "close", "tap_zoom", "zmbg_lamp") +
            Thing(8, "under", "tap_set", "under:true") + Thing(8, "over", "tap_set", "over:true") +
            Thing(9, "lit", "tap_deleteitem", Key).Replace("name=\"lit\"", "name=\"lit\" visible=\"0\"")
                .Replace("x=\"100\"", "x=\"300\"") +    // beside the tools
            Thing(10, "giftBeforeTalk", "tap_getitem", Key, "tap_talk", "talk_a")),
        ("bg_crack", At("dot", 500, 700, "coin") + Layer("objectgroup", "taken", "", "p_image", "coin", "tap_set", "taken:true") +
            Layer("group", "crack", At("wall", -1336, 0, "left") + At("wall", 1336, 0, "right") + At("dot", 1208, 0, "edge"), "add_class", "Crack")),
        ("zmbg_lamp", Layer("objectgroup", "all", "<object x=\"0\" y=\"0\" width=\"1200\" height=\"672\"/>", "tap_set", "near:true") +
            Layer("objectgroup", "corner", "<object x=\"0\" y=\"0\" width=\"50\" height=\"50\"/>", "tap_set", "corner:true")),
    ];

    private GameMainController Story => Scene.MainController;

    private string Line => Story.GetCurrentRowData.Index_Serif;

    /// <summary>The flags that a tap sets, without an item and with the right one in hand.</summary>
    [Theory]
    [InlineData("flags", false, "count seen")]
    [InlineData("gift", false, "item lit")]
    [InlineData("lock", false, "item")]                 // it is only in the bag, and there is a refusal
    [InlineData("lock", true, "open")]                  // the item is used up
    [InlineData("keeps", true, "item open")]
    [InlineData("other", false, "count seen")]
    [InlineData("other", true, "open")]
    [InlineData("over", false, "over")]                 // the later of two that overlap
    public void ATapLeavesItsMark(string thing, bool holdsKey, string expected)
    {
        Begin(holdsKey);
        if (thing == "lock")
            Scene.ItemsController.AddItemInfo(Key, isShowPopup: false);
        TapThing(thing);
        Pass(0.3f);
        string[] left = [.. new[] { "count", "near", "open", "over", "seen", "under" }.Where(Flags.ContainsFlag)];
        if (Scene.ItemsController.GetItemInfo(Key) is not null)
            left = [.. left, "item"];
        if (Places.FindInBackground("lit")!.Active)
            left = [.. left, "lit"];
        Assert.Equal(expected, string.Join(' ', left.Order()));
        Assert.Equal(thing == "lock" && !holdsKey ? "no" : "begin", Line);
    }

    [Fact]
    public void EachTalkComesOnceAndTheLastAgainAndAgain()
    {
        Begin(holdsKey: false);
        foreach (string line in (string[])["a", "b", "b"])
        {
            TapThing("talks");
            Pass(0.6f);
            Assert.Equal(line, Line);
            Next();
            Pass(0.6f);                                 // the dialogue box fades out
        }
    }

    [Fact]
    public void WhoeverBeginsToSpeakByHimselfIsNotTalkedOver()
    {
        Begin(holdsKey: false);
        Flags.SetFlag("heard");
        Input.Press(0, PlaceOf("talks"));
        Pass(0.02f);
        Assert.True(Story.CheckAutoTalk(GameMainController.AutoTalkCheckType.Talk));
        Pass(0.02f);
        Input.Release(0);
        Pass(0.6f);
        Assert.Equal("alone", Line);
        Assert.False(Story.CheckAutoTalk(GameMainController.AutoTalkCheckType.Talk));      // it comes only once, though it is listed for two occasions
    }

    [Fact]
    public void WhatATapDoesWaitsForTheTalkThatGivesTheThing()
    {
        Begin(holdsKey: false);
        for (int i = 0; i < 2; i++)
        {
            TapThing("giftInTalk");
            Pass(0.6f);
            Assert.Equal(("gives", i > 0), (Line, Places.FindInBackground("lit")!.Active));     // the second time, the item has already been given
            Next();
            Pass(1f);
            Scene.InGamePopupController.Get(InGamePopupType.ItemGet)?.Find("btn_ScreenTap")!.Get<Button>()!.Click();
            Pass(1f);
            Assert.True(Places.FindInBackground("lit")!.Active);
        }
        Assert.Single(Scene.ItemsController.ListCurrentItems);
        TapThing("lit");
        Assert.Empty(Scene.ItemsController.ListCurrentItems);
    }

    [Fact]
    public void WhatIsSaidAboutAGiftIsSaidAlsoWhenTheThingIsGone()
    {
        Begin(holdsKey: false);
        TapThing("giftBeforeTalk");
        Pass(1.5f);
        Places.FindInBackground("giftBeforeTalk")!.Destroy();
        Tap(Vector2.Zero);                              // closes the popup that shows the item
        Pass(1f);
        Assert.Equal("a", Line);
    }

    [Fact]
    public void ACloseUpTakesTheTapsOfThePlaceAndItsEdgeClosesIt()
    {
        Begin(holdsKey: false);
        TapThing("close");
        Pass(0.5f);
        TapThing("flags");                              // now on the dark area beside the close-up
        Pass(0.5f);
        Assert.Equal(("", false), (Places.ActiveZoomName, Flags.ContainsFlag("seen")));
        TapThing("close");
        Pass(0.5f);
        Tap(Vector2.Zero);
        Assert.Equal(("zmbg_lamp", true, false), (Places.ActiveZoomName, Flags.ContainsFlag("near"), Flags.ContainsFlag("corner")));
        Tap(new Vector2(-600f, 336f) * 1.5f + new Vector2(20f, -20f));
        Assert.True(Flags.ContainsFlag("corner"));
        Scene.CloseByBackKey();
        Pass(0.5f);
        Assert.Equal(("", false), (Places.ActiveZoomName, Scene.IsCovered));
    }

    [Fact]
    public void AThingWithoutAPlaceIsTappedWhereItIsSeen()
    {
        Begin(holdsKey: false);
        Node cup = Places.FindInBackground("shelf/cup")!;
        Tap(cup.WorldPosition + new Vector2(14f, 0f));
        Assert.False(Flags.ContainsFlag("cup"));
        Vector2 place = cup.WorldPosition;
        Input.Press(0, place + new Vector2(8f, 0f));
        Pass(0.2f);
        Assert.Equal(place, cup.WorldPosition, Near);   // it shrinks towards its own centre
        Input.Release(0);
        Pass(0.2f);
        Assert.True(Flags.ContainsFlag("cup"));
    }

    [Fact]
    public void AThingGivesWayUnderTheFinger()
    {
        Begin(holdsKey: false);
        Node vase = Places.FindInBackground("vase")!;
        Input.Press(0, PlaceOf("flags"));
        Pass(0.02f);
        Assert.True(vase.Scale.X < 1f);                 // within a frame
        Input.Move(0, Vector2.Zero);
        Pass(0.2f);
        Assert.Equal((1f, false), (vase.Scale.X, Flags.ContainsFlag("seen")));
        Input.Release(0);
        Pass(0.2f);
        Assert.True(Flags.ContainsFlag("seen"));        // pressing it counts as a tap, wherever the finger is lifted
    }

    /// <summary>An element for a thing at the left edge, one below the other.</summary>
    private static string Thing(int row, string name, params string[] properties) =>
        Layer("objectgroup", name, $"<object x=\"100\" y=\"{250 + row * 60}\" width=\"50\" height=\"50\"/>", properties);

    /// <summary>Only the visible part of a thing can be tapped: neither the glow around the lamp nor the part behind the board.</summary>
    [Theory]
    [InlineData(940f, false)]
    [InlineData(1030f, true)]
    [InlineData(1080f, false)]
    public void OnlyWhatIsSeenOfAThingCanBeTapped(float x, bool isMet)
    {
        Begin(holdsKey: false);
        Tap(Vector2.Transform(new Vector2(x, -350f), Places.CurrentBackground!.ToWorld));
        Assert.Equal(isMet, Flags.GetBoolFlag("lit"));
    }

    [Fact]
    public void ThingsAreCarriedToTheirPlaceOneByOneAndStayThere()
    {
        Begin(holdsKey: false);
        Vector2 rest = Places.FindInBackground("tray/spoon")!.WorldPosition;
        Carry("spoon", "pot");
        Assert.True(Near(rest, Places.FindInBackground("tray/spoon")!.WorldPosition));
        Carry("spoon", "table");
        Assert.Equal((false, true, false), (Places.FindInBackground("tray/spoon")!.Active, Flags.GetBoolFlag("spoon"), Flags.GetBoolFlag("laid")));
        Places.ClearData();
        Show("bg_room");
        Pass(0.1f);
        Assert.False(Places.FindInBackground("tray/spoon")!.Active);
        Carry("pot", "table");
        Assert.True(Flags.GetBoolFlag("laid"));
    }

    /// <summary>The first tap only moves the view there, and dragging does not count as a tap.</summary>
    [Fact]
    public void BehindACrackOneTapsWhatItLetsThrough()
    {
        Begin(holdsKey: false);
        Show("bg_crack");
        Pass(0.1f);
        Vector2 coin = Places.FindInBackground("coin")!.WorldPosition;
        Tap(coin);
        Pass(0.8f);
        Input.Press(0, coin);
        Pass(0.05f);
        Input.Move(0, coin + new Vector2(400f, 0f));
        Pass(0.05f);
        Input.Release(0);
        Pass(0.1f);
        Tap(coin);
        Assert.False(Flags.GetBoolFlag("taken"));
        Pass(0.8f);
        Tap(coin);
        Assert.True(Flags.GetBoolFlag("taken"));
    }

    private void Carry(string thing, string to)
    {
        Input.Press(0, Places.FindInBackground($"tray/{thing}")!.WorldPosition);
        Pass(0.05f);
        Input.Move(0, Places.FindInBackground($"tray/{to}")!.WorldPosition);
        Pass(0.05f);
        Input.Release(0);
        Pass(0.5f);
    }

    private static string At(string picture, int x, int y, string name = "") =>
        $"<imagelayer name=\"{(name == "" ? picture : name)}\" offsetx=\"{x}\" offsety=\"{y}\"><image source=\"{picture}.png\"/></imagelayer>";

    private void Begin(bool holdsKey)
    {
        CachesText.CachesText_Add("gamesetting", "ItemExplain", new Grid([["ItemID", "ItemName"], [Key, "wick"]], 2));
        GameCSVData[] rows = [.. new[] { "begin", "a", "b", "gives", "no", "alone" }.Select(line =>
            new GameCSVData { Index_Serif = line, Index_SearchTag = line == "begin" ? "s1-e" : $"talk_{line}-e", Index_NextTag = line == "gives" ? $"ig-{Key}" : "" })];
        var stage = new GameStageData([], GameDataDictionary.ProcessGameData(rows, new Dictionary<string, CharaNameData>()), "9_9");
        stage.ListAutoTalk.AddRange(["talk_alone@heard:talk", "talk_alone@heard,bg_room:atbg"]);
        Assert.True(Story.InitStage(stage));
        Story.Prepare_StartGame("");
        Story.StartGame();
        Pass(1.5f);
        Next();
        Pass(0.6f);
        Show("bg_room");
        Pass(0.1f);
        if (!holdsKey)
            return;
        Scene.ItemsController.AddItemInfo(Key, isShowPopup: false);
        Scene.ItemsController.SelectingItem = Scene.ItemsController.GetItemInfo(Key);
    }

    private Vector2 PlaceOf(string thing) => Vector2.Transform(new Vector2(25f, -25f), Places.FindInBackground(thing)!.Find("col")!.ToWorld);

    private void TapThing(string thing) => Tap(PlaceOf(thing));

    private void Next()
    {
        Story._TalkUI.NextTextPlease!();
        Pass(0.1f);
    }
}
