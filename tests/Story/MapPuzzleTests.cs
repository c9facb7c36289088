using Game.App;
using Game.Framework;
using Game.Story;

namespace Tests;

/// <summary>Puzzles in a map, solved by tapping their inputs.</summary>
public sealed class MapPuzzleTests() : SmallPlacesTest(Maps, ("bg_room/bg/bg_room/default/two.svg", Dot), ("zmbg/zmbg/zmbg_safe/two.svg", Dot))
{
    private static readonly (string, string)[] Maps =
    [
        ("bg_room",
            Layer("group", "taps", "", "p_type", "taptap", "p_answer", "3142", "tap_set", "solved:taps", "effect", "no") +
            Layer("group", "any", "", "p_type", "taptap", "p_answer", "1234", "p_answer_random", "true", "tap_set", "solved:any", "effect", "no") +
            Layer("group", "choice", "", "p_type", "select", "p_answer", "2", "tap_set", "solved:choice", "effect", "no") +
            Layer("group", "box", "", "p_type", "password", "p_answer", "dot,two", "tap_set", "solved:box", "effect", "no") +
            Layer("imagelayer", "dial", "<image source=\"dot.png\"/>", "p_list_image", "dot,two") +
            Layer("imagelayer", "other", "<image source=\"dot.png\"/>", "p_list_image", "dot,two") +
            Layer("group", "altar", "", "p_type", "item", "p_answer", "iteminfo_wick_1", "tap_set", "solved:altar", "effect", "no") +
            Layer("imagelayer", "slot", "<image source=\"dot.png\"/>") +
            Layer("objectgroup", "altar_1", "", "p_root", "altar", "p_index", "1", "p_image", "slot", "p_list_item", "iteminfo_wick_1", "p_list_item_image", "two") +
            Layer("group", "writer", "", "p_type", "customize", "p_classname", "TipeWriterController", "tap_set", "solved:writer", "effect", "no") +
            Inputs("taps", 9) + Inputs("any", 4) + Inputs("choice", 3) +
            Layer("objectgroup", "choice_check", "", "p_root", "choice", "p_index", "teiji") +
            Layer("objectgroup", "box_1", "", "p_root", "box", "p_index", "1", "p_image", "dial") +
            Layer("objectgroup", "box_2", "", "p_root", "box", "p_index", "2", "p_image", "other")),
        ("zmbg_safe",
            Layer("imagelayer", "wheel", "<image source=\"dot.png\"/>") +
            Layer("imagelayer", "count", "<image source=\"dot.png\"/>", "p_list_image", "dot,two") +
            Layer("layer visible=\"0\"", "led_1", "") + Layer("layer visible=\"0\"", "led_2", "") + Layer("layer visible=\"0\"", "no", "") +
            Layer("group", "turns", "", "p_type", "taptap", "p_answer", "12", "p_rotate", "1:90\n2:45", "tap_set", "solved:turns", "effect", "no", "tap_action", "close_zoom") +
            Layer("group", "lamps", "", "p_type", "taptap", "p_answer", "12", "p_led", "led_1,led_2", "p_ng_led", "no", "tap_set", "solved:lamps", "effect", "no") +
            Layer("group", "counts", "", "p_type", "taptap", "p_answer", "2", "p_answer_count_image", "count", "tap_set", "solved:counts", "effect", "no") +
            Inputs("turns", 2, "p_anim", "rotate", "p_image", "wheel") + Inputs("lamps", 2) + Inputs("counts", 2)),
    ];

    [Theory]
    [InlineData("taps", "9 3 1 4 2", true)]             // only the last four taps count
    [InlineData("taps", "3 1 2 4", false)]
    [InlineData("any", "4 2 3 1", true)]
    [InlineData("any", "4 2 3 3", false)]
    [InlineData("any", "1 4 4 2 3 1", true)]            // the oldest taps are dropped, not the lowest numbers
    [InlineData("choice", "3 check", true)]
    [InlineData("choice", "3 3 check", false)]          // selected, and deselected again
    [InlineData("choice", "check", false)]
    [InlineData("box", "2", true)]
    [InlineData("box", "2 2", true)]
    [InlineData("box", "1 2", false)]
    [InlineData("box", "1 1 2", true)]
    public void TheRightTapsSolveIt(string puzzle, string taps, bool isSolved)
    {
        Show("bg_room");
        foreach (string tap in taps.Split(' '))
        {
            Places.FindInBackground<TmxObjectGroupController>($"{puzzle}_{tap}")!.OnTmxObjectClick();
            Pass(0.1f);
        }
        Assert.Equal(isSolved ? puzzle : "", Flags.GetFlag("solved"));
    }

    /// <summary>What is visible after each tap, and a little over a second after the last.</summary>
    [Theory]
    [InlineData("lamps", "2 1", "led_1 | led_1 led_2 no off", "")]
    [InlineData("lamps", "1 2", "led_1 | led_1 led_2 solved", "led_1 led_2 solved")]
    [InlineData("counts", "1", "two off", "")]
    [InlineData("counts", "2", "two solved", "two solved")]
    [InlineData("turns", "1", "90", "90")]
    [InlineData("turns", "2", "45 off", "")]            // back to its original angle
    public void AWrongEntryIsTakenBackAndTapsWithIt(string puzzle, string taps, string seen, string then)
    {
        Places.Load_ZoomBackground("zmbg_safe");
        Pass(0.3f);
        var states = new List<string>();
        foreach (string tap in taps.Split(' '))
        {
            Places.FindInZoom<TmxObjectGroupController>($"{puzzle}_{tap}")!.OnTmxObjectClick();
            Pass(0.3f);
            states.Add(SeenInSafe());
        }
        Assert.Equal(seen, string.Join(" | ", states));
        Pass(1f);
        Assert.Equal(then, SeenInSafe());
    }

    [Fact]
    public void TapsComeBackWhenTheAnswerClosesTheViewInWhichSomethingStillTurns()
    {
        Places.Load_ZoomBackground("zmbg_safe");
        Pass(0.3f);
        foreach (string tap in (ReadOnlySpan<string>)["turns_1", "turns_2"])
        {
            Places.FindInZoom<TmxObjectGroupController>(tap)!.OnTmxObjectClick();
            Assert.False(Taps.Enabled);
            Pass(0.3f);
        }
        Assert.Equal(("turns", "", true, false), (Flags.GetFlag("solved"), Places.ActiveZoomName, Taps.Enabled, Scene.IsCovered));
    }

    [Fact]
    public void ADialStandsAsItWasLeft()
    {
        Show("bg_room");
        Places.FindInBackground<TmxObjectGroupController>("box_1")!.OnTmxObjectClick();
        Pass(0.1f);
        Places.ClearData();
        Show("bg_room");
        Assert.Equal(("two", "dot"), (Dial("dial"), Dial("other")));
        Places.FindInBackground<TmxObjectGroupController>("box_2")!.OnTmxObjectClick();
        Assert.Equal("", Flags.GetFlag("solved"));
        Places.FindInBackground<TmxObjectGroupController>("box_1")!.OnTmxObjectClick();
        Assert.Equal("box", Flags.GetFlag("solved"));

        string Dial(string name) => Places.FindInBackground<TmxImageLayerController>(name)!.CurrentImageName;
    }

    [Fact]
    public void AThingIsLaidIntoItsSlotAndTakenBack()
    {
        const string Wick = "iteminfo_wick_1";
        CachesText.CachesText_Add("gamesetting", "ItemExplain", new Grid([["ItemID", "ItemName"], [Wick, "wick"]], 2));
        Show("bg_room");
        TmxObjectGroupController slot = Places.FindInBackground<TmxObjectGroupController>("altar_1")!;
        slot.OnTmxObjectClick();                        // without an item in hand
        Assert.Equal((false, ""), (Places.FindInBackground("slot")!.Active, Flags.GetFlag("solved")));
        Scene.ItemsController.AddItemInfo(Wick, isShowPopup: false);
        Scene.ItemsController.SelectingItem = Scene.ItemsController.GetItemInfo(Wick);
        slot.OnTmxObjectClick();
        Pass(0.1f);
        Assert.Equal((true, "altar", 0), (Places.FindInBackground("slot")!.Active, Flags.GetFlag("solved"), Scene.ItemsController.ListCurrentItems.Count));
        Assert.True(Flags.GetBoolFlag("slot"));
        slot.OnTmxObjectClick();
        Pass(0.1f);
        Assert.Equal((false, 1), (Places.FindInBackground("slot")!.Active, Scene.ItemsController.ListCurrentItems.Count));
        Assert.False(Flags.GetBoolFlag("slot"));
    }

    [Theory]
    [InlineData("7493", "QUB", false, "writer")]
    [InlineData("7493", "QUB", true, "writer")]
    [InlineData("7493", "qub", false, "")]
    public void TheTypewriterTakesOneAnswer(string number, string letters, bool byEnter, string solved)
    {
        Show("bg_room");
        Places.FindInBackground("writer")!.Send("ShowPopup");
        Pass(0.5f);
        PopUp_Common window = Popups.GetShowPopupObjct()!.Get<PopUp_Common>()!;
        window.TemplateObject!.Part<TextField>("Username").Written = number;
        TextField last = window.TemplateObject!.Part<TextField>("Password");
        last.Written = letters;
        if (byEnter)
        {
            last.Focus();
            Input.Key("Enter", isDown: true);
        }
        else
        {
            window.Btn_Click_Event(1);
        }
        Pass(0.5f);
        Assert.Equal((solved, false), (Flags.GetFlag("solved"), Popups.isPopupShowing));
    }

    private string SeenInSafe()
    {
        IEnumerable<string> seen = new[] { "led_1", "led_2", "no" }.Where(name => Places.FindInZoom(name)!.Active);
        int turned = (int)MathF.Round(Places.FindInZoom("wheel")!.Rotation);
        if (turned != 0)
            seen = seen.Append($"{turned}");
        if (Places.FindInZoom<TmxImageLayerController>("count")!.CurrentImageName != "dot")
            seen = seen.Append("two");
        if (Flags.GetFlag("solved") != "")
            seen = seen.Append("solved");
        return string.Join(' ', Taps.Enabled ? seen : seen.Append("off"));
    }

    private static string Inputs(string puzzle, int count, params string[] more) => string.Concat(Enumerable.Range(1, count)
        .Select(number => Layer("objectgroup", $"{puzzle}_{number}", "", ["p_root", puzzle, "p_index", $"{number}", .. more])));
}
