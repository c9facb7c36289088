using System.Numerics;
using Game.Framework;
using Game.Story;

namespace Tests;

/// <summary>Who is on the stage after each row, how he got there, and when his mouth moves.</summary>
public sealed class PeopleTests() : StoryTest("chara")
{
    private GameCharacterStandingController People => Scene.CharacterStandingController;

    private Node? CloseUp => People.Panel_MainCharacter.Children.SingleOrDefault();

    [Theory]
    [InlineData("00 05 00", "", "0 3 0")]
    [InlineData("02 00 06", "", "2 0 4")]
    [InlineData("02 05 06", "", "1 3 5")]
    [InlineData("02 00 06", "15", "1 0 5")]
    [InlineData("02 05 00", "3", "3 3 0")]
    [InlineData("02 05 00", "9x", "3 3 0")]         // an invalid position means the middle
    public void EverybodyHasHisPlace(string numbers, string digits, string places) =>
        Assert.Equal(places, string.Join(' ', StandingRules.PlacesOf(numbers.Split(' '), digits)));

    [Theory]
    [InlineData(new[] { 1, 3, 5 }, new[] { -430f, 0f, 516f })]
    [InlineData(new[] { 3, 2, 1 }, new[] { 86f, -172f, -430f })]        // the first person is pushed aside and pushes the others
    [InlineData(new[] { 1, 1, 2 }, new[] { -430f, -430f, -172f })]
    [InlineData(new[] { 2, 0, 4 }, new[] { -258f, 0f, 258f })]
    public void NobodyIsNearerThanAStepToWhoStandsBesideHim(int[] places, float[] spots) => Assert.Equal(spots, StandingRules.SpotsOf(places));

    [Theory]
    [InlineData("chara_08_ando(Clone)", "gambler", "", StandingRules.Front)]
    [InlineData("chara_05_ruri(Clone)", "gambler", "", StandingRules.Behind)]
    [InlineData("chara_05_ruri(Clone)", "gambler", "talk_ruri", StandingRules.Front)]
    [InlineData("chara_05_ruri(Clone)", "gambler", "v_01_003", null)]
    [InlineData("chara_05_ruri(Clone)", "neko", "", null)]
    public void WhoSpeaksStandsInFront(string name, string speaker, string voice, int? order) =>
        Assert.Equal(order, StandingRules.OrderOf(name, "chara_01_neko(Clone)", speaker, voice));

    [Theory]
    [InlineData("in-r", "in", 1f, 2300f, null, "")]
    [InlineData("in-s-l", "in", 2f, -2300f, null, "")]
    [InlineData("fadein-l", "fadein", 1f, -100f, null, "")]
    [InlineData("fadeout*2", "fadeout", 1f, 0f, 2f, "")]
    [InlineData("out-f", "out", 0.5f, 0f, null, "")]
    [InlineData("out-se*door", "out", 1f, 0f, null, "door")]
    public void ACellSaysHowSomebodyComesOrLeaves(string cell, string name, float seconds, float way, float? fade, string sound)
    {
        CharaEffect effect = CharaEffect.Parse(cell);
        Assert.Equal((name, seconds, way, fade, sound), (effect.Name, effect.Seconds, effect.Way, effect.FadeSeconds, effect.Sound));
    }

    [Fact]
    public void WhoIsInTheNextRowStaysAndTheOthersGo()
    {
        Show("02", "05");
        Node[] first = [.. People.listShowChara];
        Assert.Equal(["chara_02_atori(Clone) -258", "chara_05_ruri(Clone) 258"], first.Select(person => $"{person.Name} {person.AnchoredPosition.X}"));
        Assert.Equal(0f, PuppetOf(first[0]).Alpha);
        Pass(0.4f);
        Assert.Equal(1f, PuppetOf(first[0]).Alpha);
        Show("05");
        Assert.Equal([first[1]], People.listShowChara);
        Pass(0.1f);
        Assert.InRange(first[1].AnchoredPosition.X, 1f, 257f);         // he moves there instead of jumping
        Pass(0.5f);
        Assert.Equal(0f, first[1].AnchoredPosition.X);
        People.destroyAllChara();
        Show("05");
        Assert.NotSame(first[1], Assert.Single(People.listShowChara));
    }

    [Fact]
    public void TheCloseUpIsOnePuppetThatComesAndGoes()
    {
        Show();
        Assert.Null(CloseUp);
        People.showChara(new GameCSVData { Index_Main_StandChara = "01", Index_Main_Face = "03" });
        Node neko = CloseUp!;
        Pass(0.4f);
        Assert.Equal((1f, "03b"), (PuppetOf(neko).Alpha, PuppetOf(neko).Current()!.Name));
        People.offNeko();
        Assert.False(neko.Active);
        People.onNeko();
        Assert.True(neko.Active);
        People.offNeko();
        Show();
        People.onNeko();                                // nobody is there to be shown
        Assert.False(neko.Active);
        People.showChara(new GameCSVData { Index_Main_StandChara = "01", Index_Main_Face = "02" });
        Assert.Equal((neko, true), (CloseUp, neko.Active));
    }

    [Fact]
    public void TheBoxTakesNoTapsWhileSomebodyWalks()
    {
        int steps = 0;
        Scene.MainController._TalkUI.NextTextPlease = () => steps++;
        People.showChara(new GameCSVData { Index_A_StandChara = "02", Index_A_Effect = "in-f-l" });
        Node atori = People.listShowChara[0];
        Assert.Equal(-2300f, atori.AnchoredPosition.X);
        Pass(0.4f);
        Scene.MainController._TalkUI.OverviewClicked();
        Pass(0.2f);
        Assert.Equal((0, Vector2.Zero), (steps, atori.AnchoredPosition));
        Scene.MainController._TalkUI.OverviewClicked();
        Assert.Equal(1, steps);

        People.showChara(new GameCSVData { Index_A_StandChara = "02", Index_A_Effect = "out-s-r" });
        Routine exit = People.Run(People.ctrAfterMoveCharaEffect());
        Pass(1.9f);
        Assert.True(!exit.IsOver && People.bCharaFadeInOut);
        Pass(0.2f);
        Assert.Equal((true, false, 2300f), (exit.IsOver, People.bCharaFadeInOut, atori.AnchoredPosition.X));
        Show();
        Assert.Empty(People.listShowChara);
    }

    /// <summary>The next row comes when they have left.</summary>
    [Theory]
    [InlineData("out-s-r", "", 2f)]
    [InlineData("out-f-r", "", 1f)]
    [InlineData("fadeout*0.5", "", 0.5f)]
    [InlineData("fadeout*0.5-s-l", "", 2f)]
    [InlineData("fadeout*3", "out-s-r", 3f)]
    public void TheStoryWaitsUntilEverybodyHasLeft(string a, string b, float seconds)
    {
        People.showChara(new GameCSVData { Index_A_StandChara = "02", Index_A_Effect = a, Index_B_StandChara = "05", Index_B_Effect = b });
        Routine exit = People.Run(People.ctrAfterMoveCharaEffect());
        Pass(seconds - 0.05f);
        Assert.False(exit.IsOver);
        Pass(0.1f);
        Assert.True(exit.IsOver);
    }

    [Fact]
    public void AMouthMovesForAsLongAsTheLineTypesItself()
    {
        TalkUIController box = Scene.MainController._TalkUI;
        PPManager.SetFloat(PPKey.float_Option_fTextSpeed_Value, 0.05f);
        var row = new GameCSVData { Index_Serif = new string('a', 100), Index_A_StandChara = "06", Index_A_Face = "01", Index_A_Mouth = "talk#" };
        box.ShowText(row);
        People.showChara(row);
        Puppet osoto = PuppetOf(People.listShowChara[0]);
        Pass(4f);
        Assert.True(osoto.IsPlaying("talk#") && osoto.IsPlaying("hands"));
        box.OverviewClicked();
        Pass(1.5f);
        Assert.Equal((false, false, "a"), (osoto.IsPlaying("talk#"), osoto.IsPlaying("hands"), osoto.Current(1)!.Name));
    }

    /// <summary>After a talk all fade out with its box, except for who has left before. Only a film takes their place at once.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void NobodyVanishesBeforeTheDialogueDoes(bool isFilm)
    {
        var row = new GameCSVData { Index_Main_StandChara = "01", Index_Main_Face = "03", Index_A_StandChara = "05", Index_B_StandChara = "06" };
        People.showChara(row);
        Pass(0.5f);
        Node[] all = [CloseUp!, .. People.listShowChara];
        all[2].Get<AlphaForAnimObj>()!.changeAlpha(0f);                 // has left before
        People.Panel_SubCharacter.Active = !isFilm;
        People.destroyAllChara(fades: true);
        Pass(0.15f);
        Assert.Equal(isFilm ? [] : [0.5f, 0.5f, 0f], all.Where(person => person.Exists()).Select(person => MathF.Round(PuppetOf(person).Alpha, 1)));
        People.Panel_SubCharacter.Active = true;
        People.showChara(row);                                          // they speak again
        Pass(0.5f);
        Assert.DoesNotContain(all, person => person.Exists());
        Assert.Equal([1f, 1f, 1f], People.listShowChara.Prepend(CloseUp!).Select(person => PuppetOf(person).Alpha));
    }

    [Fact]
    public void APuppetFadesAsItWasToldLast()
    {
        Show("05");
        Puppet ruri = PuppetOf(People.listShowChara[0]);
        AlphaForAnimObj fader = People.listShowChara[0].Get<AlphaForAnimObj>()!;
        fader.changeAlphaFade(0.3f);
        Pass(0.15f);
        fader.changeSkanimeAlphaFadeReverse(0.2f);
        Pass(0.1f);
        Assert.Equal(0.5f, ruri.Alpha, 0.1f);
        Pass(0.3f);
        Assert.Equal(0f, ruri.Alpha);

        fader.ChangeAlphaFade(1f, 0f, 1f, autoKill: true, alphaShare: 0.5f).Play();     // fades in from black
        Pass(0.5f);
        Assert.Equal((1f, 0.5f), (ruri.Alpha, MathF.Round(ruri.Color.R, 1)));
        Pass(0.6f);
        Assert.Equal(Color.White, ruri.Color);
    }

    [Theory]
    [InlineData("05", "05b")]
    [InlineData("23a", "23b")]
    [InlineData("99-", "01b")]
    public void AFaceStaysInItsLoop(string face, string loop)
    {
        Skeleton figure = SkeletonWith(face, loop);
        Puppet puppet = new Node("Face").AddToScene().Add<Puppet>(made => made.Take(figure));
        CharaAnimationBase person = puppet.Node.Add<CharaAnimationBase>(made => (made.skanime, made.habit) = (puppet, puppet.Node.Add<Gesture>(habit => habit.AtLeast = 99f)));
        person.setAnim(face);
        Assert.Equal(face, puppet.Current()!.Name);
        Pass(1f);
        Assert.Equal((loop, true), (puppet.Current()!.Name, puppet.Current()!.Loops));
    }

    private static Skeleton SkeletonWith(params string[] clips) => new()
    {
        Box = default,
        Bones = [],
        Parts = [],
        Clips = [.. clips.Select(name => new PuppetClip(name, 0.5f, []))],
    };

    private static Puppet PuppetOf(Node person) => person.GetBelow<Puppet>()!;

    private void Show(string a = "00", string b = "00", string places = "") => People.showChara(new GameCSVData
    {
        Index_A_StandChara = a, Index_A_Face = "01", Index_B_StandChara = b, Index_B_Face = "01", Index_AllCaraStand = places,
    });
}
