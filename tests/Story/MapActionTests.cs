using System.Numerics;
using Game.Framework;
using Game.Story;

namespace Tests;

/// <summary>The actions in maps, and whether they block taps.</summary>
public sealed class MapActionTests() : SmallPlacesTest(Maps, ("bg_spine/bg_spine/cat/cat.xml", "<node><puppet name=\"Cat\"/></node>"))
{
    private static readonly (string, string)[] Maps =
    [
        ("bg_room",
            Layer("layer", "lamp", "") +
            Layer("layer visible=\"0\"", "door", "", "showed_set", "door_seen") +
            Layer("layer", "cat", "", "spine", "cat") +
            Layer("layer visible=\"0\"", "ping", "", "show_when", "a:true", "auto_refresh", "", "showed_set", "b:true") +
            Layer("layer visible=\"0\"", "pong", "", "show_when", "b:true", "auto_refresh", "", "showed_set", "a:true") +
            Layer("layer visible=\"0\"", "slow", "", "auto_tap_action", "wait:0.1") +
            Layer("layer visible=\"0\"", "late", "", "auto_tap_action", "sendmessage:late") +
            Layer("layer", "night", "", "light", "#FF0000 1300") +
            Layer("layer", "runs", "")),
        ("zmbg_lamp", Layer("layer", "wick", "") + Layer("layer", "runs", "")),
        ("zmbg_wick", ""),
    ];

    private readonly List<string> _calls = [];

    private GameMainController Story => Scene.MainController;

    private bool HasWays => Places.FindInBackground("NavigationMenu")!.Active;

    private TmxUtility Runner => (Places.ActiveZoomName == "" ? Places.FindInBackground<TmxUtility>("runs") : Places.FindInZoom<TmxUtility>("runs"))!;

    /// <summary>What is visible in the place after a tap with these actions: immediately, and after this many seconds.</summary>
    [Theory]
    [InlineData("show:door", 0.1f, "door lamp", "door lamp")]
    [InlineData("show:door@fade:0.5\nwait:0.2\nhide:lamp", 0.5f, "door lamp covered", "door")]
    [InlineData("show:slow\nwait:0.3", 0.2f, "lamp covered", "lamp covered")]   // a longer wait blocks the taps
    [InlineData("hide:lamp@fade:0.3", 0.5f, "lamp", "")]
    [InlineData("Show:door\nhide:nowhere\nhide:lamp", 0.1f, "", "")]            // unknown actions and unknown layers are ignored
    [InlineData("WaitUntil@open\nshow:door", 0.1f, "lamp covered", "lamp covered")]
    [InlineData("hide:runs\nshow:door", 0.1f, "lamp", "lamp")]                  // a layer that hides itself stops its actions and unblocks the taps
    [InlineData("tapOK\nwait:0.1\ntapNG\nhide:runs", 0.3f, "lamp covered", "lamp covered")]     // the map itself blocks and unblocks the taps
    [InlineData("spine:cat@anim:nothing\nhide:lamp", 0.1f, "lamp", "lamp")]
    [InlineData("tapNG\nspine:cat@anim:nothing\ntapOK", 0.1f, "lamp", "lamp")]
    [InlineData("wait_talk_end\nwait_spine_end\nhide:lamp", 0.2f, "", "")]      // there is nothing to wait for
    [InlineData("showbg:bg_room/door\nhidebg_sugu:lamp", 0.1f, "", "")]         // the first action comes when a close-up is closed
    [InlineData("call:lamp@hide:nobody\nhide:lamp", 0.1f, "", "")]
    public void ATapActs(string actions, float seconds, string atOnce, string then)
    {
        Show("bg_room");
        Act(actions);
        World.Log.Clear();                              // one row names a movement that does not exist
        Assert.Equal(atOnce, Seen());
        Pass(seconds);
        Assert.Equal(then, Seen());
    }

    /// <summary>Red light falls on everybody from an x of 1300 on. In it, red things look as pale as paper.</summary>
    [Theory]
    [InlineData(1250f, "", false)]
    [InlineData(1350f, "", true)]
    [InlineData(1350f, "hide:night@fade:0.5", false)]
    public void TheLightOfAPlaceFallsOnWhoeverStandsInIt(float x, string actions, bool isLit)
    {
        Show("bg_room");
        Act(actions);
        var person = new Node("Person") { Parent = Places._goBackgroundPanel };
        person.WorldPosition = Vector2.Transform(new Vector2(x, -700f), Places.CurrentBackground!.ToWorld);
        person.Add<LitByPlace>(lit => lit.Init(Places, person));
        person.Add<WorldSprite>(sprite => sprite.Sprite = Assets.Sprite("ui/check"));
        Pass(0.1f);
        Assert.Equal(isLit, World.Renderer.List.Vertices.ToArray().Any(corner => corner.Tone == 2f));
    }

    [Fact]
    public void TalksAndMovementsAreWaitedForOnlyWhenTheMapSaysSo()
    {
        StartStage("a", "b");
        Show("bg_room");
        Places.FindInBackground("cat")!.GetBelow<Puppet>()!.Skeleton = "neko";
        Act("tap_talk:talk_a\nhide:lamp");
        Assert.Equal("", Seen());
        Pass(0.5f);
        Next();
        Act("tap_talk:talk_b\nwait_talk_end\nshow:lamp\nspine:cat@anim:smile\nwait_spine_end\nshow:door");
        Pass(0.5f);
        Assert.Equal(("covered", "b"), (Seen(), Story.GetCurrentRowData.Index_Serif));
        Next();                                         // the talk can still be read
        Assert.Equal("lamp covered", Seen());
        Pass(3f);
        Assert.Equal("door lamp", Seen());
    }

    [Fact]
    public void WhatFollowsACloseUpWaitsUntilItIsClosed()
    {
        StartStage("a");
        Show("bg_room");
        Places.Load_ZoomBackground("zmbg_lamp");
        Pass(0.3f);
        Act("hide:wick\nclose_zoom\nhidebg:bg_room/lamp\ntapNG\ntap_talk:talk_a\nwait_talk_end\neffect:f\nshow:bg_room/door");
        Assert.Equal(("lamp covered", false), (Seen(), Places.FindInZoom("wick")!.Active));
        Pass(1f);
        Assert.Equal(("", "covered", "a"), (Places.ActiveZoomName, Seen(), Story.GetCurrentRowData.Index_Serif));
        Next();
        Pass(0.1f);
        Assert.Equal("door", Seen());
        Assert.Empty(Places.ListActionAfterCloseZoom);
    }

    /// <summary>A talk that follows one close-up can close the next.</summary>
    [Fact]
    public void ACloseUpIsClosedWhileTheStoryGoesOnAfterAnother()
    {
        StartStage("a");
        Show("bg_room");
        Places.Load_ZoomBackground("zmbg_lamp");
        Places.Load_ZoomBackground("zmbg_wick");
        Places.ListActionAfterCloseZoom.AddRange([new("tap_talk:talk_a"), new("wait_talk_end"), new("spine:cat@anim:nothing"), new("wait_spine_end"), new("hide:lamp")]);
        Places.CloseZoom(isCloseAll: false);
        Pass(0.5f);
        Assert.Equal(("zmbg_lamp", "a"), (Places.ActiveZoomName, Story.GetCurrentRowData.Index_Serif));
        Places.CloseZoom(isCloseAll: false);
        Pass(0.5f);
        Assert.Equal(("", "lamp"), (Places.ActiveZoomName, Seen()));          // the talk can be tapped
        Next();
        Pass(0.1f);
        World.Log.Clear();                              // this movement does not exist
        Assert.Equal("", Seen());
    }

    [Fact]
    public void CloseUpsLieOnEachOther()
    {
        Show("bg_room");
        Places.Load_ZoomBackground("zmbg_lamp#HideClose");
        Pass(0.3f);
        Assert.False(Places.FindInZoom("")!.Parent!.Part("OnTopLayer/Button_Close").Active);
        Assert.True(Scene.CloseByBackKey());            // the key is handled, but does nothing
        Pass(0.5f);
        Assert.Equal(("zmbg_lamp", false), (Places.ActiveZoomName, HasWays));
        Places.Load_ZoomBackground("zmbg_wick");
        Assert.Equal(("zmbg_wick", "zmbg_wick"), (Places.ActiveZoomName, Flags.GetFlag(StoryFlag.Zoom)));
        Assert.Equal((false, true), (Places.FindInZoom("zmbg_lamp/wick")!.ActiveInTree, Places.FindInZoom("wick") is null));
        Places.CloseZoom(isCloseAll: false);
        Places.CloseZoom(isCloseAll: false);            // too early: only one close-up at a time can close
        Pass(0.5f);
        Assert.Equal(("zmbg_lamp", "", "lamp", false), (Places.ActiveZoomName, Flags.GetFlag(StoryFlag.Zoom), Seen(), HasWays));
        Assert.True(Places.FindInZoom("wick")!.ActiveInTree);

        Places.Load_ZoomBackground("zmbg_wick");
        Places.ListActionAfterCloseZoom.AddRange([new("showbg:bg_room/door"), new("se:ok"), new("hidebg:lamp")]);
        Places.CloseZoom(isCloseAll: true);
        Places.CloseZoom_WhenMoveInMap();
        Assert.Equal("door covered", Seen());
        Show("bg_white");                               // while it is still running
        Pass(0.5f);
        Show("bg_room");
        Assert.Equal(("", "door", true), (Places.ActiveZoomName, Seen(), HasWays));

        Places.Load_ZoomBackground("zmbg_wick");
        Show("bg_white");
        Assert.Equal("", Flags.GetFlag(StoryFlag.Zoom));
        Show("bg_room");
        Assert.True(HasWays);

        Places.Load_ZoomBackground("zmbg_lamp");
        Places.Load_ZoomBackground("zmbg_wick");
        Places.CloseZoom(isCloseAll: false);
        Places.CloseZoom(isCloseAll: true);             // the talk that begins closes the other one, too
        Pass(0.5f);
        Assert.Equal(("", true), (Places.ActiveZoomName, HasWays));
    }

    /// <summary>A row can open or close a close-up and change the place at the same time.</summary>
    [Fact]
    public void ACloseUpKeepsNoOptionFromThePlaceBehindIt()
    {
        Show("bg_room");
        Places.Load_ZoomBackground("zmbg_lamp");
        Places.BackgroundOption("door@off-wick@off-runs");
        Assert.Equal(("door lamp", false, false, true),
            (Seen(), Places.FindInZoom("wick")!.Active, Places.FindInZoom("runs")!.Active, Places.FindInBackground("runs")!.Active));
        Places.CloseZoom(isCloseAll: false);
        Places.BackgroundOption("off-lamp@off-runs");
        Assert.Equal(("door", false), (Seen().Replace(" covered", "", StringComparison.Ordinal), Places.FindInBackground("runs")!.Active));
    }

    [Fact]
    public void ALayerActsByItselfWhenItIsFirstSeen()
    {
        NotificationCenter.Instance!.AddObserver("late", _ => _calls.Add("late"));
        Show("bg_room");
        Assert.Empty(_calls);
        for (int i = 0; i < 2; i++)
        {
            Act("show:late\nhide:late");
            Assert.Equal(["late"], _calls);
        }
        NotificationCenter.Instance.RemoveAllObservers();
    }

    [Fact]
    public void LayersThatCallEachOtherComeToAnEnd()
    {
        Show("bg_room");
        Flags.SetFlag("a:true");
        Assert.Equal((true, true), (Places.FindInBackground("ping")!.Active, Places.FindInBackground("pong")!.Active));
    }

    private void Act(string actions)
    {
        PropertyDict read = new(System.Xml.Linq.XElement.Parse($"<layer><properties>{Property("tap_action", actions)}</properties></layer>"));
        Runner.DoAction(read.ACTIONS, read.ACTIONS_AFTERCLOSE);
    }

    /// <summary>The visible things in the room, and "covered" if taps are blocked.</summary>
    private string Seen() => string.Join(' ', new[] { "door", "lamp" }.Where(thing => Places.FindInBackground(thing)!.Active)
        .Concat(Scene.IsCovered ? ["covered"] : Enumerable.Empty<string>()));

    /// <summary>Loads a stage with one block for each line.</summary>
    private void StartStage(params string[] lines)
    {
        GameCSVData[] rows = [.. lines.Prepend("").Select(line => new GameCSVData { Index_Serif = line, Index_SearchTag = line == "" ? "s1-e" : $"talk_{line}-e" })];
        rows[0].Index_Serif = "begin";
        Assert.True(Story.InitStage(new GameStageData([], GameDataDictionary.ProcessGameData(rows, new Dictionary<string, CharaNameData>()), "9_9")));
        Story.Prepare_StartGame("");
        Story.StartGame();
        Pass(1.5f);
        Next();
    }

    private void Next()
    {
        Story._TalkUI.NextTextPlease!();
        Pass(0.1f);
    }
}
