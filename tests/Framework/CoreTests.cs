using System.Numerics;
using Game.App;
using Game.Framework;
using Game.Ui;

namespace Tests;

public sealed class CoreTests : WorldTest
{
    private readonly List<object?> _calls = [];

    [Fact]
    public void TheNewestListenerIsCalledFirstAndMayLeaveMeanwhile()
    {
        var center = new Node("Center").AddToScene().Add<NotificationCenter>();
        center.AddObserver("e", First);
        center.AddObserver("e", First);
        center.AddObserver("e", Leaving);
        center.PostNotification("e", 1);
        center.PostNotification("e", 2);
        center.PostNotification("nobody", 3);
        Assert.Equal(["leaving", 1, 2], _calls);

        void First(object? data) => _calls.Add(data);

        void Leaving(object? data)
        {
            _calls.Add("leaving");
            center.RemoveObserver(Leaving);
        }
    }

    [Fact]
    public void OnlyTheFirstOfAPersistentKindStays()
    {
        var first = new Node("A").AddToScene().Add<NotificationCenter>();
        var second = new Node("B").AddToScene().Add<NotificationCenter>();
        Assert.False(second.Exists());
        Assert.Same(first, NotificationCenter.Instance);
        Scenes.Open("Nowhere");
        Pass(0.02f);
        Assert.Same(first, NotificationCenter.Instance);
        World.Log.Clear();
    }

    [Fact]
    public void ARealTimeTimerCatchesUpWholePeriods()
    {
        new Node("Loader").AddToScene().Add<SceneLoadManager>();
        var timer = new EasyTimer(60, periods => _calls.Add(periods), rest => _calls.Add(rest));
        Time.Advance(TimeSpan.FromSeconds(150));
        timer.Update_RealTime();
        timer.Update_RealTime();
        Assert.Equal([120f, 150f, 30f], _calls);
        SceneLoadManager.Instance!.isSceneLoading = true;
        Time.Advance(TimeSpan.FromSeconds(150));
        timer.Update_RealTime();
        Assert.Equal(3, _calls.Count);
    }

    [Fact]
    public void AWaitWithALimitEndsEitherWay()
    {
        bool isReady = false;
        var runner = new Node("Runner").AddToScene().Add<NotificationCenter>();
        var wait = new _WaitUntil(() => isReady, () => _calls.Add("too late"), 10);
        Assert.False(wait.IsOver);
        Time.Advance(TimeSpan.FromSeconds(11));
        Assert.True(wait.IsOver);
        isReady = true;
        Assert.True(new _WaitUntil(() => isReady, () => _calls.Add("never"), 0).IsOver);
        Assert.Equal(["too late"], _calls);
        Assert.True(runner.Exists());
    }

    [Fact]
    public void TapsPassOnlyWhileNothingBlocksThem()
    {
        var gate = new Node("Gate").AddToScene().Add<MainEventSystem>();
        gate.TapControl_NetworkCheck = true;
        gate.TapEnabled = true;
        Assert.False(gate.TapEnabled);
        gate.TapControl_NetworkCheck = false;
        Assert.True(gate.TapEnabled);
        gate.WaitActive_PlayingAnimation(0.5f);
        Pass(0.3f);
        gate.WaitActive_PlayingAnimation(0.5f);
        Pass(0.25f);
        Assert.True(gate.TapEnabled);                   // the first block has ended, and both use the same flag
        Input.Key("Enter", isDown: true);
        Pass(0.01f);
        Assert.True(gate.InputButtonDown("Enter"));
        Assert.False(gate.TapEnabled);
        Pass(0.55f);
        Assert.True(gate.TapEnabled);
    }

    [Theory]
    [InlineData("a_b_c", "voice_a")]
    [InlineData("a_b_c_d_e", "voice_a_b")]
    [InlineData("a_b", "voice_a")]
    [InlineData("a_b_c_d_e_f_g", "voice_a_b_c_d_e_f")]
    [InlineData("a", "voice_")]
    public void VoicesLieInTheBundleOfTheirFirstParts(string voice, string bundle) =>
        Assert.Equal(bundle, GlobalGameSetting.ParseVoiceABTag(voice));

    [Theory]
    [InlineData("", "")]
    [InlineData("bgm=night@Current_StageIndex=1_3@Current_StageIndex=2_1", "1_3")]
    [InlineData("Current_StageIndex@bgm=night", "")]
    public void TheAutomaticSaveNamesItsStage(string saved, string stage)
    {
        PPManager.SetString(PPKey.string_AutoSave, saved);
        Assert.Equal(stage, GlobalGameSetting.GetAutoSavingStage());
    }

    /// <summary>Outside of the story, only the flags of cards and archives are known.</summary>
    [Theory]
    [InlineData("save_gc_12", "true", true)]
    [InlineData("save_archive_3", "1", true)]
    [InlineData("save_gc_12", "false", false)]
    [InlineData("save_gc_12", "", false)]
    [InlineData("save_lamp", "true", false)]
    public void SomeFlagsOutliveTheStory(string flag, string saved, bool isSet)
    {
        PPManager.SetString($"string_{flag}", saved);
        Assert.Equal(isSet, GlobalGameSetting.GetGameFlag(flag));
    }

    [Fact]
    public void ANodeRaisesAnEventForEachAreaItEnters()
    {
        Node door = new Node("Door") { Tag = "Finish", AnchoredPosition = new Vector2(100, 0), SizeDelta = new Vector2(20, 20) }.AddToScene();
        door.Add<TriggerArea>();
        Node walker = new Node("Walker") { SizeDelta = new Vector2(20, 20) }.AddToScene();
        var steps = walker.Add<TriggerEvents>();
        steps.TriggerEnter += area => _calls.Add(area.Node.Tag);
        steps.TriggerStay += _ => _calls.Add("stays");
        var events = walker.Add<ControllerEvent>();
        events.Event_Enter2D += () => _calls.Add("in");
        events.Event_Exit2D += () => _calls.Add("out");
        foreach (float x in (float[])[50, 85, 95, 130, 100])
        {
            walker.LocalPosition = new Vector2(x, 5);
            Pass(0.01f);
        }
        door.Active = false;
        Pass(0.01f);
        Assert.Equal(["Finish", "in", "stays", "out", "Finish", "in", "out"], _calls);
    }

    [Fact]
    public void AComponentReadsItsOwnSheets()
    {
        CachesText.CachesText_Add("", "a", TextLoader.ParseFromTextAsset("Key,Text\nk,one@two")!);
        var reader = new Node("Reader").AddToScene().Add<SheetReader>();
        reader.CsvData_Load("a", "", "a", "b");
        Assert.Equal([0, 1, -1], [reader.GetIndex_CsvData("a"), reader.GetIndex_CsvData("b"), reader.GetIndex_CsvData("c")]);
        Assert.Equal(["one@two", "one\ntwo", "", ""],
            [reader.CsvData_Get("a", 1, 1), reader.CsvData_Get("a", "k", 1, replace: true), reader.CsvData_Get("a", "x", 1), reader.CsvData_Get("c", 0, 0)]);
    }

    private sealed class SheetReader : ExtendedTemplateScript;
}
