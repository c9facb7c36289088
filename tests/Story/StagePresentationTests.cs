using System.Numerics;
using Game.Story;
using Game.Ui;

namespace Tests;

/// <summary>The animations around a stage, and pictures that come into focus. Each calls back once, after its own time.</summary>
public sealed class StagePresentationTests : WorldTest
{
    private readonly List<string> _calls = [];

    /// <summary>It has a clip of one second.</summary>
    private readonly Skeleton _figure = new()
    {
        Box = new Rect(Vector2.Zero, Vector2.One),
        Bones = [],
        Parts = [],
        Clips = [new PuppetClip("plays", 1f, []) { Events = [new PuppetEvent(0.5f, "circle_effect")] }, new PuppetClip("ends", 1f, []) { Events = [new PuppetEvent(1f, "end")] }],
        Names = [("start_1_1", "plays"), ("ss_*", "plays"), ("clear_*", "plays"), ("end06", "plays"), ("tansakukaishi", "plays"), ("seikou*", "ends"), ("sippai*", "ends")],
    };

    /// <summary>If there is no animation, the stage starts immediately.</summary>
    [Theory]
    [InlineData("1_1", "")]
    [InlineData("1_2", "begins")]
    public void AStageBeginsWithATapOrAtOnce(string stage, string atOnce)
    {
        GA_Start_Manager start = Add<GA_Start_Manager>();
        start.PlayAnimation(stage, () => _calls.Add("begins"));
        Assert.Equal(atOnce, string.Concat(_calls));
        if (atOnce != "")
            return;
        Pass(0.6f);
        Assert.Equal((true, false, false), (start.goCircleAnim!.Active, start.goTap_Ok!.Active, Taps.Enabled));
        Pass(0.6f);
        Assert.Equal((true, true), (start.goTap_Ok.Active, Taps.Enabled));
        start.btn_Action_Click();
        start.btn_Action_Click();                       // a second tap has no effect
        Pass(3f);
        Assert.Equal(["begins"], _calls);
    }

    [Theory]
    [InlineData("Profile1", 0xAB)]
    [InlineData("Profile10", 0xFF)]                     // belongs to nobody: orange
    public void ASpecialStoryHasItsColour(string stage, int red)
    {
        GA_Start_SS_Manager start = Add<GA_Start_SS_Manager>();
        start.srCircle = new Node("Circle").AddToScene().Add<Image>();
        start.PlayAnimation(stage, () => { });
        Assert.Equal(red, (int)MathF.Round(start.srCircle.Color.R * 255f));
    }

    [Theory]
    [InlineData(1, "ED6", "end06")]
    [InlineData(1, "ed12", "end12")]
    [InlineData(2, "2_7", "ura_end01")]
    [InlineData(2, "2_8", "ura_end02")]
    public void AnEndingHasItsMovement(int chapter, string stage, string movement) => Assert.Equal(movement, GA_End_Manager.MovementOf(chapter, stage));

    [Fact]
    public void AnEndingReturnsItsKindAndGoes()
    {
        GA_End_Manager end = Add<GA_End_Manager>();
        end.bEndroll = true;
        end.PlayAnimation(1, "ED6", way => _calls.Add($"{way}"));
        Pass(4f);
        Assert.Equal(("11", false), (_calls.Single(), end.Exists()));
    }

    [Fact]
    public void AfterAStageThePlayerChooses()
    {
        GA_Clear_Manager clear = Add<GA_Clear_Manager>();
        clear.isGameEnding = true;
        clear.cgButtonParent = new Node("Buttons").AddToScene().Add<Group>();
        Node next = new("Btn_NextStory") { Parent = clear.cgButtonParent.Node };
        clear.PlayAnimation(_AnimationSkip: false, way => _calls.Add($"{way}"));
        Pass(2.4f);
        Assert.Equal((false, 0f), (next.Active, clear.cgButtonParent.Alpha));
        Pass(1.2f);
        Assert.Equal(1f, clear.cgButtonParent.Alpha);
        clear.btn_Action_Click(1);
        Pass(3f);
        Assert.Equal(["1"], _calls);
    }

    [Fact]
    public void OthersGoByThemselves()
    {
        Add<GA_SearchStart_Manager>().PlayAnimation(() => _calls.Add("looks around"));
        GA_ItemGousei_Manager things = Add<GA_ItemGousei_Manager>();
        things.PlayAnimation(result: true, soundAutoPlay: true, battleMode: false);
        Pass(1.5f);
        Assert.Equal(("looks around", false), (_calls.Single(), things.Exists()));
    }

    /// <summary>It takes 8.7 s, whatever the player does.</summary>
    [Fact]
    public void ACardIsReadInItsOwnTime()
    {
        Node next = new Node("Next").AddToScene();
        next.Active = false;
        GA_Story_Attention_Mng card = new Node("Card").AddToScene().Add<GA_Story_Attention_Mng>(added =>
        {
            added.goStillTextMainStill = next;
            added.imgFadeObj = new Node("Black").AddToScene().Add<Image>();
        });
        card.startAnimation();
        Pass(4f);
        Assert.Equal(0f, card.imgFadeObj.Alpha);
        Pass(4.6f);
        Assert.False(next.Active);
        Pass(0.3f);
        Assert.Equal((true, false), (next.Active, card.Node.Active));
    }

    [Fact]
    public void APictureBecomesClear()
    {
        MobilePostProcessManager looks = new Node("Looks").AddToScene().Add<MobilePostProcessManager>(added =>
        {
            (added.Vignette, added.VignetteAmount) = (true, 0.4f);
            (added.ImageFiltering, added.Saturation, added.Distortion, added.LensDistortion) = (true, -1f, true, 0.3f);
        });
        Pass(3.2f);
        Assert.True(ScreenEffects.Main.Blur > 10f);
        Pass(3f);
        Assert.Equal((0f, 0.4f, true), (ScreenEffects.Main.Blur, ScreenEffects.Main.Vignette, looks.Blur));
        Assert.Equal((-1f, 0.3f), (ScreenEffects.Main.Saturation, ScreenEffects.Main.Lens));
        looks.Node.Destroy();
        Frame();
        Assert.Equal((0f, false), (ScreenEffects.Main.Vignette, ScreenEffects.Main.NeedsPass));
    }

    private T Add<T>() where T : SpineBase, new()
    {
        Puppet puppet = new Node(typeof(T).Name).AddToScene().Add<Puppet>();
        puppet.Take(_figure);
        return puppet.Node.Add<T>(added =>
        {
            added.skanime = puppet;
            if (added is StagePresentation stage)
                (stage.goCircleAnim, stage.goTap_Ok) = (new Node("Circle").AddToScene(), new Node("Tap").AddToScene());
        });
    }
}
