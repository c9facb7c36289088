using System.Collections;
using System.Numerics;

namespace Tests;

public sealed class SceneFileTests : IDisposable
{
    private const string Bell = """
        <node name="Bell" size="200 80">
          <BellRope loudness="2"/>
          <node name="Clapper" tag="Iron">
            <BellSign words="ding"/>
          </node>
        </node>
        """;

    private readonly SmallContent _content = new();
    private World? _world;

    public void Dispose()
    {
        _world?.Dispose();
        _content.Dispose();
    }

    [Fact]
    public void ASceneSetsFieldsOfEveryKindBeforeAnythingLives()
    {
        _content.With("tables/palette.tsv", "Dusk\t#FF8000\n").With("templates/Bell.xml", Bell).With("scenes/Tower.xml", """
            <scene>
              <node name="Keeper">
                <BellKeeper first="#East" signs="#East/Clapper | #Sign" colour="Dusk 0.5" delays="1 | 0.25" way="3" edges="1 2" ease="outback" swing="0:0 1:2" nodes="#Sign">
                  長安

                  鐘樓 &lt;b>
                </BellKeeper>
              </node>
              <node name="Sign"><BellSign/></node>
              <use template="Bell" name="East" Clapper.active="false" loudness="5" rung="BellKeeper.Heard(3) | BellKeeper.Told('east')"/>
              <use template="bell" name="West" Clapper.BellSign.words="dong" rung="BellKeeper.Heard" size="10 20"/>
            </scene>
            """);
        Open("Tower");
        var keeper = Tree.First<BellKeeper>()!;
        Assert.Equal(["East", "Clapper", "Sign", "Sign"], [keeper.First!.Node.Name, .. keeper.Signs.Select(sign => sign.Node.Name), keeper.Nodes[0].Name]);
        Assert.Equal((new Color(1, 128 / 255f, 0, 0.5f), new Vector2(3), new Vector4(1, 2, 1, 2), Ease.OutBack, "長安\n\n鐘樓 <b>"),
            (keeper.Colour, keeper.Way, keeper.Edges, keeper.Ease, keeper.Value));
        Assert.Equal([1f, 0.25f], keeper.Delays);
        Assert.Equal(2f, keeper.Swing!.At(1));
        Assert.Equal("East 5, West 2", keeper.SeenWhenCreated);
        Assert.False(Tree.Find("East/Clapper")!.Active);
        Assert.Equal(new Vector2(10, 20), Tree.Find("West")!.Size);

        keeper.First.Ring(7);
        Assert.Equal(["3", "east"], keeper.Calls);
        Tree.Find("West")!.Get<BellRope>()!.Ring(7);
        Assert.Equal(["3", "east", "7"], keeper.Calls);
        Assert.Equal("dong", Tree.Find("West")!.GetBelow<BellSign>()!.Words);
    }

    /// <summary>A template that others use may leave fields empty which they set.</summary>
    [Fact]
    public void AForgottenReferenceIsNamedWhereItCouldStand()
    {
        _content.With("templates/Frame.xml", "<node>\n<BellFrame/></node>").With("templates/Alone.xml", "<node>\n<BellFrame/></node>").With("scenes/Yard.xml", """
            <scene>
              <node name="Bell"/>
              <use template="Frame" name="First" bell="#Bell"/>
              <use template="Frame" name="Second"/>
            </scene>
            """);
        Assert.Equal(["scenes/Yard.xml(4): BellFrame needs bell", "templates/Alone.xml(2): BellFrame needs bell"], _content.Build().Problems.Order(StringComparer.Ordinal));
    }

    [Fact]
    public void AComponentThatHasAllItNeedsReportsWhatElseIsWrong()
    {
        _content.With("templates/Clock.xml", "<node>\n<BellClock sign=\"#Sign\"/><node name=\"Sign\"><BellSign words=\"13\"/></node></node>");
        Assert.Equal(["clocks/13: there is no such hour"], _content.Build().Problems);
        _content.With("templates/Clock.xml", "<node>\n<BellClock/></node>");
        Assert.Equal(["templates/Clock.xml(2): BellClock needs sign"], _content.Build().Problems);
    }

    [Fact]
    public void ACopyHasPresentValuesAndPointsIntoItself()
    {
        _content.With("templates/Yard.xml", """
            <node name="Yard">
              <BellKeeper first="#Rope" signs="#Rope"/>
              <node name="Rope"><BellRope rung="BellKeeper.Heard"/><BellSign/></node>
            </node>
            """);
        _world = _content.Open();
        Node yard = Template.Of("Yard").Create();
        Assert.Equal("Yard(Clone)", yard.Name);
        var keeper = yard.Get<BellKeeper>()!;
        keeper.First!.Rung += _ => keeper.Calls.Add("listener of the first yard");
        keeper.First.Loudness = 9;
        yard.Part("Rope").AnchoredPosition = new Vector2(40, 2);

        Node copy = yard.Copy();
        var second = copy.Get<BellKeeper>()!;
        Assert.Same(copy.Part<BellRope>("Rope"), second.First);
        Assert.Same(copy, second.Signs[0].Node.Parent);
        Assert.Equal((9f, new Vector2(40, 2)), (second.First!.Loudness, copy.Part("Rope").AnchoredPosition));
        second.First.Ring(1);
        Assert.Equal(["1"], second.Calls);
        Assert.Empty(keeper.Calls);
    }

    [Fact]
    public void AMessageReachesOnlyWhatContentMayCall()
    {
        _content.With("templates/Yard.xml", "<node><BellKeeper/></node>");
        _world = _content.Open();
        Node yard = Template.Of("Yard").Create();
        Assert.True(yard.Send("Heard", 4f));
        Assert.True(yard.Send("Play"));
        Assert.False(yard.Send("Secret"));
        Assert.Equal(["4", "playing"], yard.Get<BellKeeper>()!.Calls);
    }

    [Theory]
    [InlineData("<Bel/>", "no component \"Bel\"")]
    [InlineData("<BellSign word=\"a\"/>", "no field \"word\"")]
    [InlineData("<BellSign words=\"a\" far=\"near\"/>", "no field \"far\"")]
    [InlineData("<BellRope loudness=\"loud\"/>", "\"loud\" should be a number")]
    [InlineData("<BellRope loudness=\"1,5\"/>", "\"1,5\" should be a number")]
    [InlineData("<BellKeeper ease=\"slow\"/>", "Linear, InSine")]
    [InlineData("<BellKeeper colour=\"Mud\"/>", "one of")]
    [InlineData("<BellKeeper first=\"#Nobody\"/>", "no node \"Nobody\"")]
    [InlineData("<BellKeeper first=\"#Here\"/>", "Here has no BellRope")]
    [InlineData("<BellKeeper picture=\"ui/nothing\"/>", "no picture \"ui/nothing\"")]
    [InlineData("<BellKeeper song=\"se/nothing\"/>", "no sound \"se/nothing\"")]
    [InlineData("<BellRope rung=\"BellRope.Pull\"/>", "no method \"Pull\"")]
    [InlineData("<BellRope rung=\"BellKeeper.Heard\"/>", "no BellKeeper")]
    [InlineData("<BellKeeper first=\"#A\"/><node name=\"A\"/><node name=\"A\"/>", "several nodes \"A\"")]
    [InlineData("<node at=\"left 3\"/>", "is not a position")]
    [InlineData("<use template=\"Nothing\"/>", "no template \"Nothing\"")]
    [InlineData("<use template=\"Wrong\"/>", "uses itself")]
    [InlineData("<node>", "Unexpected end")]
    public void AMistakeIsFoundWhenContentIsBuilt(string line, string reason)
    {
        _content.With("templates/Wrong.xml", $"<node name=\"Here\">\n\n{line}\n</node>");
        string problem = _content.Build().Problems.First();
        Assert.Matches(@"^templates/Wrong\.xml\([34]\): ", problem);
        Assert.Contains(reason, problem);
    }

    [Theory]
    [InlineData("at=\"center 10 20\" size=\"100 50\"", -40, -5, 60, 45)]
    [InlineData("at=\"top left 10 20\" size=\"100 50\"", -490, 230, -390, 280)]
    [InlineData("at=\"top left 10 20\" size=\"100 50\" pivot=\"0 1\"", -490, 230, -390, 280)]
    [InlineData("at=\"bottom right 10 20\" size=\"100 50\"", 390, -280, 490, -230)]
    [InlineData("size=\"fill\"", -500, -300, 500, 300)]
    [InlineData("size=\"fill-40\"", -480, -280, 480, 280)]
    [InlineData("at=\"top\" size=\"fill 120\"", -500, 180, 500, 300)]
    [InlineData("at=\"left 100 0\" size=\"fill-300 50\" pivot=\"0 0\"", -400, 0, 300, 50)]
    public void APlaceIsSaidFromTheSideItKeeps(string place, float left, float bottom, float right, float top)
    {
        _content.With("templates/Part.xml", $"<node {place}/>");
        _world = _content.Open();
        var parent = new Node("Parent") { SizeDelta = new Vector2(1000, 600) }.AddToScene();
        Node part = Template.Of("Part").Create(parent);
        Rect rect = part.Rect.Transform(part.ToWorld);
        Assert.Equal((left, bottom, right, top), (rect.Min.X, rect.Min.Y, rect.Max.X, rect.Max.Y));
    }

    private void Open(string scene)
    {
        _world = _content.Open();
        Scenes.Open(scene);
        _world.Frame(0.02f);
        Assert.Empty(_world.Log.Errors);
    }
}

public sealed class BellKeeper : Component
{
    public BellRope? First;
    public List<BellSign> Signs = [];
    public Node[] Nodes = [];
    public Color Colour;
    public List<float> Delays = [];
    public Vector2 Way;
    public Vector4 Edges;
    public Ease Ease;
    public Curve? Swing;
    public Sprite? Picture;

    [AssetName(".sound")] public string Song = "";

    public string Value { get; set; } = "";

    public List<string> Calls { get; } = [];

    public string SeenWhenCreated { get; private set; } = "";

    protected override void OnCreated() =>
        SeenWhenCreated = string.Join(", ", Tree.All<BellRope>(includeHidden: true).Select(rope => $"{rope.Node.Name} {rope.Loudness}"));

    [FromContent]
    public void Heard(float loudness) => Calls.Add($"{loudness}");

    [FromContent]
    public void Told(string what) => Calls.Add(what);

    [FromContent]
    public IEnumerator Play()
    {
        Calls.Add("playing");
        yield return null;
    }

    public void Secret() => Calls.Add("secret");
}

public sealed class BellRope : Component
{
    public float Loudness = 1;

    public event Action<float>? Rung;

    public void Ring(float loudness) => Rung?.Invoke(loudness);
}

public sealed class BellFrame : Component
{
    public Node Bell = null!;
    public BellRope? Rope;
}

public sealed class BellClock : Component, IChecked
{
    public BellSign Sign = null!;

    public void ReportMistakes() => Log.Content($"clocks/{Sign.Words}", "there is no such hour");
}

public sealed class BellSign : Component
{
    public string Words = "";
}
