using System.Globalization;
using System.Numerics;
using Game.Framework;
using Game.Story;
using Game.Ui;

namespace Tests;

/// <summary>Films with their own program: holding a finger on them skips them, and they end once.</summary>
public sealed class CutSceneTests() : StoryTest("still_1_1", "still_6_1", "still_7_26", "still_7_31", "still_8_14", "still_ss5_1", "still_8_13", "still_8_20",
    "still_5_24", "still_shuttle_13", "insert_mist", "still_1_4", "still_11_5", "still_8_21", "still_8_26", "still_minigame_100", "endroll", "bgm_endroll", "bgm_8_20_a",
    "bgm_8_20_b", "bgm_8_20_e", "bgm_theme_1ch_", "bgm_8_26_wind", "bgm_kowai", "voice_ch8_20", "voice_ch1_01", "se")
{
    private readonly List<string> _ends = [];

    /// <summary>The film lasts two seconds. The arguments say when the finger goes down and up.</summary>
    [Theory]
    [InlineData(9f, 9f, "2.0")]
    [InlineData(0.1f, 1.2f, "2.0")]         // a press that begins before the film can be skipped does not count
    [InlineData(0.6f, 1.5f, "2.0")]         // not held long enough
    [InlineData(0.6f, 3f, "1.6")]
    [InlineData(0.97f, 3f, "2.0")]          // both at the same moment
    public void AFingerThatIsHeldEndsItOnce(float down, float up, string end)
    {
        Scene.MainController.ChangeUIMode(GameMainController.GameUIMode.FullScreenUI);
        var scene = new TwoSeconds();
        double start = Clock.Time;
        scene.Ended = () => _ends.Add((Clock.Time - start).ToString("0.0", CultureInfo.InvariantCulture));
        new Node("Still") { Parent = Scene.StillController.StillPanel }.Add(scene);
        for (float time = 0f; time < 4f; time += 1 / 60f)
        {
            if (MathF.Abs(time - down) < 0.008f)
                Input.Press(0, Vector2.Zero);
            if (MathF.Abs(time - up) < 0.008f)
                Input.Release(0);
            Pass(1 / 60f);
        }
        Assert.Equal([end], _ends);
        Assert.Null(Scene.StillController.StillPanel.Get<InvisibleGraphic>());
        Assert.Empty(Scene.SceneObject.Panel_UIFront!.Children);
    }

    [Fact]
    public void AFingerThatStillLiesThereEndsNothingBehindAPopup()
    {
        Begin("s2");
        Scene.StillController.InitSpine("still_1_1");
        Pass(2f);
        Input.Press(0, Vector2.Zero);
        Pass(0.2f);
        Popups.Ask("", "");
        Pass(3f);
        Popups.PopupALLDestroy();
        Pass(3f);
        Assert.NotNull(Tree.First<GA_Still_1_1>());
    }

    [Fact]
    public void WhatTheSceneHasPutUpGoesWithIt()
    {
        Node menu = Scene.SceneObject.CanvasUI!.Part("SideMenu");
        Node still = Scene.StillController.InitSpine("still_1_1")!;
        Pass(1f);
        Assert.False(menu.Active);
        Assert.NotEmpty(Scene.SceneObject.Panel_UIFront!.Children);
        still.Destroy();
        Pass(0.1f);
        Assert.True(menu.Active);
        Assert.DoesNotContain(Scene.SceneObject.Panel_UIFront!.Children, child => child.Active && child.Find("Set") is not null);
    }

    [Fact]
    public void AStageThatIsOverHasNoMenuAfterItsLastFilm()
    {
        Scene.IsOver = true;
        Scene.StillController.InitSpine("still_8_13")!.Destroy();
        Pass(0.1f);
        Assert.False(Scene.SceneObject.CanvasUI!.Part("SideMenu").Active);
    }

    /// <summary>A popup can open at any moment. When it closes, neither pictures nor sounds have been missed.</summary>
    [Theory]
    [InlineData("still_1_1")]
    [InlineData("still_1_4")]
    [InlineData("still_5_24")]
    [InlineData("still_6_1")]
    [InlineData("still_7_26")]
    [InlineData("still_7_31")]
    [InlineData("still_8_13")]
    [InlineData("still_8_14")]
    [InlineData("still_8_21")]
    [InlineData("still_8_26")]
    [InlineData("still_11_5")]
    [InlineData("still_minigame_100")]
    [InlineData("still_shuttle_13")]
    [InlineData("still_ss5_1")]
    [InlineData("insert_mist")]
    [InlineData("endroll")]
    public void BehindAPopupItStandsStill(string film) =>
        Assert.InRange(SecondsOf(film, hasPopups: true) - SecondsOf(film, hasPopups: false), -0.2f, 0.2f);

    /// <summary>
    /// Whether it is watched to its end, skipped, or skipped while it is already ending: the story continues with the block once, and nothing is left on the
    /// screen.
    /// </summary>
    [Theory]
    [InlineData("still_6_1", "s9", 21f)]
    [InlineData("still_7_26", "s2", 23f)]
    [InlineData("still_7_31", "s4", 17.9f)]
    [InlineData("still_8_14", "s2", 16.1f)]
    [InlineData("still_ss5_1", "s2", 16.1f)]
    [InlineData("still_1_4", "s9", 24.5f)]
    [InlineData("still_11_5", "s12", 9.5f)]
    [InlineData("still_8_21", "s3", 22.8f)]
    public void AFilmLeadsOnOnce(string film, string block, float end)
    {
        foreach (float skip in (ReadOnlySpan<float>)[0.8f, end - 0.1f, end + 0.3f, 1000f])
        {
            Begin(block);
            Scene.SaveController.SetFlag("Current_CSVTag", "");
            Node still = Scene.StillController.InitSpine(film)!;
            Pass(MathF.Min(skip, end + 5f));
            Scene.StillController.StillPanel.Get<DoubleTapDetector>()?.OnDoubleTap!();
            Pass(1.1f);
            Assert.Equal((true, false), (IsCurrentBlock(block), still.Exists()));
            Scene.SaveController.SetFlag("Current_CSVTag", "later");
            Pass(30f);
            Assert.False(IsCurrentBlock(block));
            Assert.DoesNotContain(Scene.SceneObject.Panel_UIFront!.Children, child => child.Active && child.Find("Set") is not null);
        }
    }

    /// <summary>It rained before the film already, and that rain goes on.</summary>
    [Theory]
    [InlineData("skips it")]
    [InlineData("leaves the stage")]
    [InlineData("leaves behind a popup")]
    public void TheSoundsOfAFilmFadeAwayWithIt(string player)
    {
        Begin("s9");
        AudioExtentions.Play("se/rain_on_pane");
        Pass(1f);
        Node film = Scene.StillController.InitSpine("still_6_1")!;
        Pass(3f);
        Assert.Equal(2, Rains());
        if (player == "leaves behind a popup")
            Popups.Ask("", "");
        Pass(0.1f);
        if (player == "skips it")
            Scene.StillController.StillPanel.Get<DoubleTapDetector>()!.OnDoubleTap!();
        else
            film.Destroy();
        Pass(0.6f);
        Assert.Equal(1, Rains());

        static int Rains() => Sound.All.Count(sound => sound.Clip.Name.EndsWith("rain_on_pane", StringComparison.Ordinal));
    }

    /// <summary>The wind over the ice must not drown her steps.</summary>
    [Fact]
    public void ASoundForWhichAFilmSetsNoVolumeIsAsLoudAsElsewhere()
    {
        Scene.StillController.InitSpine("still_8_26");
        Pass(1f);
        Assert.Contains(AudioExtentions.Playing, sound => sound is { AudioID: "bgm/8_26_wind", VolumeItem: 0.2f });
    }

    /// <summary>The wind of this film can hardly be heard.</summary>
    [Fact]
    public void ASoundIsAsLoudAfterAFilmAsBefore()
    {
        Scene.StillController.InitSpine("still_ss5_1");
        Pass(1f);
        Assert.Contains(AudioExtentions.Playing, sound => sound is { AudioID: "se/wind", VolumeItem: 0.01f });
        SoundHandle? wind = null;
        AudioExtentions.Play("se/wind", sound => wind = sound);
        Assert.Equal(0.4f, wind!.VolumeItem);
    }

    /// <summary>
    /// If no clip raises the last event that a film waits for, the film ends nevertheless, and the mistake is reported. Like all films, it pauses behind a
    /// popup.
    /// </summary>
    [Fact]
    public void AFilmThatNothingEndsIsReportedAndEnds()
    {
        Begin("s12");
        GA_Still_11_5_Mng like = Scene.StillController.InitSpine("still_11_5")!.Get<GA_Still_11_5_Mng>()!;
        Misspelt film = Show<Misspelt>(film => (film.skanime, film.spFadeObj) = (like.skanime, like.spFadeObj), like.skanime.Node, like.spFadeObj.Node);
        like.Node.Destroy();
        Pass(10f);
        Popups.Ask("", "");
        Pass(30f);
        Assert.True(film.Exists());
        Popups.PopupClose(isAll: true);
        Pass(6f);
        Assert.Equal((true, false), (IsCurrentBlock("s12"), film.Exists()));
        Assert.Equal(
        [
            "skeletons/still_11_5.xml(1): no clip has the event \"throw\", which Misspelt waits for",
            "skeletons/still_11_5.xml(1): the last clip has ended, but Misspelt has not",
        ], TakeErrors());
    }

    /// <summary>The last film of a stage calls back once.</summary>
    [Theory]
    [InlineData("still_8_13", 1f)]
    [InlineData("still_8_13", 20.5f)]
    [InlineData("still_8_13", 25f)]
    [InlineData("endroll", 3f)]                         // before its music starts
    [InlineData("endroll", 100f)]
    [InlineData("endroll", 200f)]
    public void TheLastFilmHandsBackOnce(string film, float skip)
    {
        Node still = Scene.StillController.InitSpine(film, () => _ends.Add("handed back"))!;
        Pass(skip);
        Scene.StillController.StillPanel.Get<DoubleTapDetector>()?.OnDoubleTap!();
        Pass(30f);
        Assert.Equal(["handed back"], _ends);
        Assert.False(still.Exists());
    }

    [Fact]
    public void TheMonitorStaysLitUntilTheLastName()
    {
        Node still = Scene.StillController.InitSpine("endroll")!;
        Pass(150f);
        Assert.True(Device.Current.IsKeptAwake);
        still.Destroy();
        Pass(0.1f);
        Assert.False(Device.Current.IsKeptAwake);
    }

    /// <summary>The mist lasts fourteen seconds. If the player skips it, he reads on, and is not taken back when it ends.</summary>
    [Theory]
    [InlineData(3f, true)]
    [InlineData(14f, false)]
    public void TheMistLeadsOnOnceAndGoes(float end, bool isSkipped)
    {
        Begin("s10");
        var mist = new Node("Mist");
        GA_pre_corvanth scene = Show<GA_pre_corvanth>(scene => (scene.goParticle_MoyaObj, scene.psBlack_Moya) = (mist, mist.Add<Particles>()), mist);
        Pass(end - 0.1f);
        Assert.False(IsCurrentBlock("s10"));
        if (isSkipped)
            Scene.StillController.StillPanel.Get<DoubleTapDetector>()!.OnDoubleTap!();
        Pass(0.3f);
        Assert.True(IsCurrentBlock("s10"));
        Scene.SaveController.SetFlag("Current_CSVTag", "later");
        Pass(15f);
        Assert.Equal(("later", false, true), (Scene.SaveController.GetFlag("Current_CSVTag"), mist.Exists(), scene.Exists()));
    }

    [Fact]
    public void TheLightsLeadOnWhenNobodyIsLeft()
    {
        Begin("s20");
        Node[] parts = [.. Enumerable.Range(0, 4).Select(i => new Node($"Part{i}"))];
        GA_mayuko_fade scene = Show<GA_mayuko_fade>(scene =>
        {
            (scene.goWhiteFlalsh, scene.goWhiteFade, scene.goMayuko) = (parts[0], parts[1], parts[2]);
            (scene.psLight, scene.skanime) = (parts[3].Add<Particles>(), parts[2].Add<Puppet>());
        }, parts);
        Pass(11.2f);
        Assert.Equal((false, 0f), (IsCurrentBlock("s20"), parts[2].Get<Group>()!.Alpha));
        Pass(0.5f);
        Assert.Equal((true, false), (IsCurrentBlock("s20"), scene.Exists()));
    }

    /// <summary>If the player repeats the night, it starts with another block than the first time.</summary>
    [Theory]
    [InlineData("iteminfo_umbrella_2", "8_20_e", 37.3f, true)]
    [InlineData("iteminfo_wick_2", "8_20_d", 18.1f, false)]
    [InlineData("", "8_20_c", 14.1f, false)]                   // the time runs out
    public void TheAnswerDecidesHowTheNightEnds(string thing, string clip, float seconds, bool isWon)
    {
        (GA_Still_8_20 night, TeijiBattleViewController question) = AskInTheNight("s9");
        if (thing != "")
            question.OnTeizi!(thing);
        Pass(thing == "" ? 63f : 1f);
        Assert.Equal(clip, night.skanime.Current()?.Name);
        night.chabgeAnimByUserAction(isWon ? 1 : 2);    // the first answer counts
        Pass(seconds);
        Assert.Equal((isWon, isWon), (IsCurrentBlock("teijibattle_iteminfo_umbrella_2"), Scene.MainController.NextTagOfTag("s9") != enumTextNextType.GameOver));
    }

    /// <summary>The clock, the flame and the music belong together: they pause and continue at the same time.</summary>
    [Fact]
    public void TheMinuteStandsStillBehindAPopup()
    {
        (GA_Still_8_20 night, TeijiBattleViewController question) = AskInTheNight("s1");
        Pass(10f);
        Popups.Ask("", "");
        Pass(1 / 60f);
        (float clock, float flame) = (question.goCountDown.totalTime, night.skanime.Current()!.Time);
        Assert.InRange(clock + flame, 76.3f, 76.5f);
        Pass(70f);
        Assert.Equal((clock, flame), (question.goCountDown.totalTime, night.skanime.Current()!.Time));
        Assert.DoesNotContain(Sound.All, sound => sound.Name.Contains("8_20_b", StringComparison.Ordinal) && !sound.IsPaused);
        Popups.PopupClose(isAll: true);
        Pass(5f);
        Assert.InRange(question.goCountDown.totalTime, clock - 5.1f, clock - 4f);
        Assert.Contains(Sound.All, sound => sound.Name.Contains("8_20_b", StringComparison.Ordinal) && !sound.IsPaused);
    }

    /// <summary>Optionally opens a popup after each second. Nothing may be heard while it is open.</summary>
    private float SecondsOf(string film, bool hasPopups)
    {
        Begin("s2", "s3", "s4", "s9", "s10", "s12", "s20");
        Scene.SaveController.SetFlag("Current_CSVTag", "");
        bool isOver = false;
        Node still = Scene.StillController.InitSpine(film, () => isOver = true)!;
        PlayingSound[] playing = [];
        float seconds = 0f;
        for (; !isOver && IsCurrentBlock(""); seconds += 1 / 60f)
        {
            Pass(1 / 60f);
            Assert.DoesNotContain(playing, sound => sound.IsPaused);
            if (!hasPopups || (int)seconds == (int)(seconds + 1 / 60f))
                continue;
            playing = PlayingSounds();
            Popups.Ask("", "");
            Pass(9f);
            Assert.Empty(PlayingSounds());
            Popups.PopupALLDestroy();
        }
        if (still.Exists())
            still.Destroy();
        Pass(5f);
        return seconds;
    }

    private static PlayingSound[] PlayingSounds() => [.. Sound.All.Where(sound => !sound.IsPaused)];

    /// <summary>Runs until one second after the player is asked.</summary>
    private (GA_Still_8_20 Night, TeijiBattleViewController Question) AskInTheNight(string block)
    {
        Begin("teijibattle_iteminfo_umbrella_2", block);
        Scene.MainController.StartTalkWithTag(block);
        Pass(5f);
        Scene.MainController.ChangeUIMode(GameMainController.GameUIMode.FullScreenUI);
        GA_Still_8_20 night = Scene.StillController.InitSpine("still_8_20")!.Get<GA_Still_8_20>()!;
        Assert.Null(Scene.StillController.StillPanel.Get<DoubleTapDetector>());
        Pass(14.3f + 16.4f);
        return (night, Tree.First<TeijiBattleViewController>()!);
    }

    private bool IsCurrentBlock(string block) => Scene.SaveController.GetFlag("Current_CSVTag") == block;

    private void Begin(params string[] blocks)
    {
        GameCSVData[] rows = [.. blocks.Prepend("s1").Distinct().Select(block => new GameCSVData { Index_Serif = block, Index_SearchTag = $"{block}-e" })];
        Scene.MainController.InitStage(new GameStageData([], GameDataDictionary.ProcessGameData(rows, new Dictionary<string, CharaNameData>()), "9_9"));
        Scene.MainController.ChangeUIMode(GameMainController.GameUIMode.FullScreenUI);
    }

    private T Show<T>(Action<T> set, params Node[] parts) where T : Component, new()
    {
        var node = new Node("Still") { Parent = Scene.StillController.StillPanel };
        foreach (Node part in parts)
            part.Parent = node;
        return node.Add(set);
    }

    private sealed class Misspelt : CuedScene
    {
        protected override Dictionary<string, Action> Cues => new() { ["throw"] = Finish };

        public override void startAnimation() => Play("still_11_5");

        protected override void EndAnimation() => LeadOn("s12");
    }

    private sealed class TwoSeconds : GameSpineAnimationBase
    {
        public Action Ended { get; set; } = () => { };

        protected override void OnStart() => Wait(2f, Finish);

        protected override void EndAnimation() => Ended();
    }
}
