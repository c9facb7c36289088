using System.Numerics;
using Game.Story;
using Game.Ui;

namespace Tests;

/// <summary>The effects and fades of a script on the whole picture.</summary>
public sealed class ScreenEffectTests() : StoryTest("gameanimation", "chara", "bgm_waltz", "ui", "se")
{
    private GameEffectController Effects => Scene.EffectController;

    private Node View => Scene.SceneObject.Panel_Parent!;

    /// <summary>Effects at the start of rows, one every 0.6 s; "end:" marks one at the end of a row.</summary>
    [Theory]
    [InlineData("nemuru-0.5", "1 000000", "")]
    [InlineData("nemuru-0.5 end:okiru-0.2", "", "")]
    [InlineData("nemuru-0.2 end:okiru-0.5 nemuru", "1 000000", "")]             // as fast as the last time
    [InlineData("nemuru-0.9 end:okiru-0.2", "", "")]                            // she is woken while still falling asleep
    [InlineData("nemuru-soon okiru2-soon fadein-2 flash end:flash", "", "")]
    [InlineData("flame-r", "0.5 FF0000", "")]
    [InlineData("flame-r end:flameend", "", "")]
    [InlineData("flameone-w end:flameone", "0.5 000000", "")]
    [InlineData("end:flameone", "", "")]
    [InlineData("back-w", "", "1 FFFFFF")]
    [InlineData("back-w end:reset", "", "")]
    [InlineData("fadeout-0.1-r back", "", "1 FF0000")]                          // in the last colour
    [InlineData("back-r back", "", "1 000000")]                                 // which is then reset
    public void LayersCoverThePicture(string effects, string front, string under)
    {
        foreach (string effect in effects.Split(' '))
        {
            if (effect.StartsWith("end:", StringComparison.Ordinal))
                Effects.Run(Effects.setDispEffectEnd(effect[4..]));
            else
                Effects.setDispEffect(effect);
            Pass(0.6f);
        }
        Assert.Equal((front, under, true), (Look(Scene.SceneObjects.fmFront), Look(Scene.SceneObjects.fmUnder), Taps.Enabled));

        static string Look(FadeMng layer)
        {
            Color color = layer.C_fI.Color;
            return layer.C_fI.Coverage == 0f ? "" : FormattableString.Invariant($"{layer.C_fI.Coverage:0.##} {(int)(color.R * 255f):X2}{(int)(color.G * 255f):X2}{(int)(color.B * 255f):X2}");
        }
    }

    [Theory]
    [InlineData("fadeout-0.2-w")]
    [InlineData("nemuru-0.2 fadeout-0.2-w")]                                    // while she sleeps, the colour stays until the place changes
    [InlineData("fadeout-0.5-w fadeout-0.1-r")]
    public void AColourOverThePictureIsGoneAfterTheWayToAnotherPlace(string effects)
    {
        foreach (string effect in effects.Split(' '))
        {
            Effects.setDispEffect(effect);
            Pass(0.3f);
        }
        Fade("b0.1");
        Pass(1f);
        Assert.DoesNotContain(Scene.SceneObjects.goPanel_Still.Children, child => child.Name == "FadeOnly(Clone)");
    }

    [Fact]
    public void WhatFlashesUpBeforeThePeopleGoesWithItsMark()
    {
        Effects.startEffectMain("FadeOnly");
        Node panel = Scene.SceneObject.Panel_Main!;
        Assert.Equal("FadeOnly(Clone)", panel.Children[^1].Name);
        Effects.setDispEffect("subliminal1");
        Pass(0.1f);
        Assert.Equal((false, false), (panel.Children.Any(child => child.Name == "FadeOnly(Clone)"), Taps.Enabled));
        Pass(0.3f);
        Assert.True(Taps.Enabled);
    }

    /// <summary>Even if the picture is destroyed halfway, holding a finger on the dialogue box fast-forwards the story again.</summary>
    [Theory]
    [InlineData(3.6f)]
    [InlineData(1f)]
    public void APictureRipplesAway(float seconds)
    {
        var picture = new Node("Dream") { Parent = Scene.SceneObject.Panel_UI };
        Image image = picture.Add<Image>();
        picture.Add<AllInOne_Mng>();
        Pass(0.5f);
        Assert.True(Effects.bFastLock && image.Distortion is > 0.1f and < 0.4f);
        Pass(seconds);
        picture.Destroy();
        Pass(0.1f);
        Assert.False(Effects.bFastLock);
    }

    /// <summary>"skip" means that the player skips.</summary>
    [Theory]
    [InlineData("heartbeats success", "heartbeats, Success")]
    [InlineData("heartbeats-loop f offvibe offvibe", "heartbeats repeatedly, off")]
    [InlineData("heartbeats-loop skip", "heartbeats repeatedly, off")]
    [InlineData("heartbeats-loop dice offvibe", "heartbeats repeatedly, dice")]
    public void AVibrationLastsUntilSomethingEndsIt(string effects, string vibrations)
    {
        foreach (string effect in effects.Split(' '))
        {
            if (effect == "skip")
                Effects.resetEffectAll();
            else
                Effects.setDispEffect(effect);
        }
        Assert.Equal(vibrations, string.Join(", ", Device.Current.Requests.Where(request => request.StartsWith("vibrate ", StringComparison.Ordinal)).Select(request => request["vibrate ".Length..])));
    }

    [Fact]
    public void SeveralEffectsPlayAtOnce()
    {
        Effects.setDispEffect("qf*rf");
        Pass(0.1f);
        Assert.Equal(["FlashOne(Clone)", "RedFlashOne(Clone)"], Scene.SceneObject.Panel_UIEffect!.Children.Select(flash => flash.Name).Order());
        Assert.NotEqual(Vector2.Zero, View.AnchoredPosition);
        Pass(1f);
        Assert.Equal((0, Vector2.Zero), (Scene.SceneObject.Panel_UIEffect.Children.Count, View.AnchoredPosition));
    }

    [Fact]
    public void ASkipEndsAnyQuakeAndThePictureStandsWhereItStood()
    {
        Fade("b0.1-0.1-quake_start");
        Pass(5f);
        Effects.startQuake(1f, 30f);
        Pass(0.1f);
        Effects.setDispEffect("quakenofade_start");
        Pass(5f);
        Assert.NotEqual(Vector2.Zero, View.AnchoredPosition);
        Effects.resetEffectAll();
        Pass(1.1f);
        Assert.Equal(Vector2.Zero, View.AnchoredPosition);
    }

    /// <summary>An effect that came with a change of place continues after a skip, but a blur that was started by a row ends.</summary>
    [Theory]
    [InlineData("", "gauss_start", "")]
    [InlineData("b0.1-0.1-gauss_start", "", "blur")]
    [InlineData("b0.1-0.1-gauss_start", "gauss_end", "")]
    [InlineData("b0.1-0.1-kaisou_start", "", "memory")]
    [InlineData("", "bloom_start", "bloom")]
    [InlineData("", "gauss*bloom", "")]                         // these end by themselves
    public void LooksOfThePictureLast(string fade, string effect, string afterSkip)
    {
        if (fade != "")
            Fade(fade);
        Pass(1.5f);
        Effects.setDispEffect(effect);
        Pass(2.1f);
        Effects.resetEffectAll();
        Pass(1.1f);
        Assert.Equal(afterSkip, Looks());
        Scene.StageLoader.ClearDataInScene();
        Assert.Equal("", Looks());

        static string Looks()
        {
            ScreenEffects picture = ScreenEffects.Main;
            return string.Join(' ', new[] { picture.Blur > 0f ? "blur" : "", picture.Bloom > 0f ? "bloom" : "", picture.Sepia > 0f ? "memory" : "" }.Where(look => look != ""));
        }
    }

    /// <summary>The expected times in seconds: until the next place is loaded behind the colour (-1: never), and until the next row.</summary>
    [Theory]
    [InlineData("b0.5-1.0", "hall", 0.5f, 2.5f)]
    [InlineData("b0.5-1.0", "", 0.5f, 2.5f)]            // the same place, which may look different now
    [InlineData("", "hall", 1f, 3f)]
    [InlineData("", "", -1f, 0f)]
    [InlineData("0.5", "hall", -1f, 2f)]                // only a wait
    [InlineData("nemuru-3", "hall", -1f, 0f)]
    public void TheNextPlaceComesInTheDark(string value, string place, float dark, float end)
    {
        Scene.CharacterStandingController.showChara(new GameCSVData { Index_A_StandChara = "05" });
        TalkUIController box = Scene.MainController._TalkUI;
        box.ShowText(new GameCSVData { Index_Serif = "here", Index_Name = "ruri" });
        float seconds = 0f, loaded = -1f;
        Routine way = Effects.Run(Effects.ctrFadeFunction(value, place, "", () => loaded = seconds));
        for (; !way.IsOver; seconds += 0.05f)
            Pass(0.05f);
        Assert.Equal(dark, loaded, 0.1f);
        Assert.Equal(end, seconds, 0.15f);
        Assert.Equal(dark < 0f ? 1 : 0, Scene.CharacterStandingController.listShowChara.Count);
        Assert.Equal((0f, false), (Scene.SceneObjects.fmAll.C_fI.Coverage, Effects.bFastLock));

        Group window = box.Node.Part<Group>("TalkWindow");
        Assert.Equal((dark < 0f ? 1f : 0f, dark < 0f ? "here" : ""), (window.Alpha, box.TextSerif.Value));     // nothing covers the new place
        box.ShowText(new GameCSVData { Index_Serif = "there" });
        Pass(0.3f);
        Assert.Equal(1f, window.Alpha);
    }

    [Theory]
    [InlineData("tansaku", GameMainController.GameUIMode.SearchUI)]
    [InlineData("zinmon", GameMainController.GameUIMode.ZinmonUI)]
    public void AnotherPartOfTheStageBeginsWithAStripOfPaper(string effect, GameMainController.GameUIMode mode)
    {
        int ends = 0;
        Scene.SoundController.Play_BGM("effect_after*waltz");
        Scene.MainController._TalkUI.ShowText(new GameCSVData { Index_Serif = "the last line" });
        Pass(1f);
        Effects.setDispEffect(effect, () => ends++);
        Pass(0.5f);
        Assert.Equal((0, false, true), (ends, Taps.Enabled, Scene.MainController.bFastStepLock));
        Assert.NotNull(Scene.SceneObject.Panel_UIEffect!.GetBelow<ModeAnimation>());
        Pass(3f);
        Assert.Equal((1, true, false), (ends, Taps.Enabled, Scene.MainController.bFastStepLock));
        Assert.Equal((mode, "bgm/waltz"), (Scene.MainController.CurrentGameUIMode, AudioManager.AudioManagerInstance!.PlayBGMName));
    }

    [Fact]
    public void TwoPartsThatFollowAtOnceAreNotTappedInBetween()
    {
        bool isSecond = false;
        Effects.setDispEffect("tansaku", () =>
        {
            isSecond = true;
            Effects.setDispEffect("zinmon");
        });
        while (!isSecond)
            Pass(0.1f);
        Pass(0.8f);
        Assert.False(Taps.Enabled);
        Pass(3f);
        Assert.True(Taps.Enabled);
    }

    [Fact]
    public void AnEffectThatDiesWithItsSceneLeadsNowhere()
    {
        int ends = 0;
        Effects.setDispEffect("tansaku", () => ends++);
        Pass(0.6f);
        Scenes.Open("Gallery");
        Pass(0.1f);
        Assert.Equal(0, ends);
    }

    private void Fade(string value) => Effects.Run(Effects.ctrFadeFunction(value, "", "", null));
}
