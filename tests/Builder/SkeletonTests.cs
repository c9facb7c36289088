using System.Numerics;

namespace Tests;

public sealed class SkeletonTests : IDisposable
{
    private const string Drawing = """
        <svg xmlns="http://www.w3.org/2000/svg" xmlns:xlink="http://www.w3.org/1999/xlink" viewBox="-50 0 200 100">
          <defs><linearGradient id="coat"><stop stop-color="#FF0000"/></linearGradient></defs>
          <g id="lamp" data-pivot="10,40" data-parent="hand"><rect x="0" y="40" width="20" height="20" fill="#FFFFFF"/></g>
          <g id="body" data-pivot="50,100"><rect x="20" y="40" width="60" height="60" fill="url(#coat)"/></g>
          <g transform="translate(0 10)">
            <g id="hand" data-pivot="50,30" data-parent="body"><path id="finger" d="M10 30H50V40H10Z" fill="#00FF00"/></g>
          </g>
          <g id="head" data-pivot="50,40" data-parent="body"><rect x="35" y="0" width="30" height="40" fill="#0000FF"/>
            <g id="eyes_01"><use xlink:href="#finger" transform="translate(20 -20)"/></g>
            <g id="eyes_02" display="none"><rect x="40" y="10" width="9" height="9"/></g>
          </g>
        </svg>
        """;

    private readonly SmallContent _content = new SmallContent()
        .With("art/chara/cook.svg", Drawing)
        .With("art/chara/lender.svg", Drawing.Replace("#FF0000", "#FFFF00", StringComparison.Ordinal).Replace("coat", "robe", StringComparison.Ordinal));

    public void Dispose() => _content.Dispose();

    [Fact]
    public void ADrawingBecomesAFigureThatMovesAndChangesClothes()
    {
        _content.With("skeletons/shared.clips", """
            <clips>
              <clip name="bow" seconds="1"><bone name="body" turn="0:45"/></clip>
              <clip name="wave" seconds="1"><bone name="tail" turn="0:0 1:90"/></clip>
              <names name="wave" like="wave_*"/>
            </clips>
            """);
        _content.With("skeletons/cook.xml", """
            <skeleton drawing="art/chara/cook.svg" clips="skeletons/shared.clips">
              <skin name="borrowed" from="art/chara/lender.svg" borrow="coat:robe"/>
              <clip name="bow" seconds="1"><bone name="body" turn="0:90"/><part name="lamp" color="0:#FF8000"/><event at="0.5" name="bell" sound="se/bell"/></clip>
            </skeleton>
            """);
        using World world = _content.Open();
        Puppet cook = new Node("Cook").AddToScene().Add<Puppet>(puppet => puppet.Skeleton = "cook");
        Assert.Equal(new Vector2(0f, 60f), cook.PlaceOf("hand").Position);              // relative to the centre of the lower edge
        Assert.Equal(0xFF0000FF, ColourAt(world, cook, 0f, 20f));
        Assert.Equal(0xFFFF0000, ColourAt(world, cook, 0f, 65f));
        Assert.Equal(0xFF00FF00, ColourAt(world, cook, 0f, 85f));                       // the eyes use something that is defined elsewhere in the drawing
        cook.Skin = "borrowed";
        Assert.Equal(0xFF00FFFF, ColourAt(world, cook, 0f, 20f));
        cook.Play("bow", mixSeconds: 0f);
        Assert.Equal((new Vector2(-60f, -40f), 90f), (Vector2.Round(cook.PlaceOf("lamp").Position), MathF.Round(cook.PlaceOf("lamp").Rotation)));
        Assert.Equal("se/bell", cook.Current()!.Clip.Events[0].Sound);
        Assert.True(cook.Has("wave_left"));
        Assert.Empty(world.Log.Errors);
    }

    [Theory]
    [InlineData("<clip name='a' seconds='1'>\n<bone name='tail' turn='0:0'/></clip>", "skeletons/cook.xml(3): the drawing has no \"tail\"")]
    [InlineData("<clip name='a' seconds='1'><bone name='body' twist='0:0'/></clip>", "skeletons/cook.xml(2): \"twist\" should be one of turn,")]
    [InlineData("<clip name='a' seconds='1'><bone name='body' turn='0'/></clip>", "skeletons/cook.xml(2): \"0\" should be a time, a colon and a value")]
    [InlineData("<clip name='a' seconds='1'><show set='eyes' keys='0:09'/></clip>", "skeletons/cook.xml(2): the drawing has no eyes_09")]
    [InlineData("<skin name='a' drawing='art/chara/nobody.svg'/>", "skeletons/cook.xml(2): there is no art/chara/nobody.svg")]
    [InlineData("<skin name='a' from='art/chara/lender.svg' borrow='coat'/>", "art/chara/lender.svg(1): there is no \"coat\"")]
    public void AMistakeNamesFileAndLine(string text, string problem)
    {
        _content.With("skeletons/cook.xml", $"<skeleton drawing='art/chara/cook.svg'>\n{text}</skeleton>");
        _content.With("skeletons/lender.xml", "<skeleton drawing='art/chara/lender.svg'/>");
        Assert.StartsWith(problem, Assert.Single(_content.Build().Problems));
    }

    /// <summary>Otherwise the whole figure could not be drawn any more as soon as the part is made visible.</summary>
    [Fact]
    public void AlsoWhatIsHiddenLiesOnABone()
    {
        _content.With("art/chara/cook.svg", Drawing.Replace("</svg>", "\n<g id=\"eyes_03\" display=\"none\"/></svg>", StringComparison.Ordinal)).With("skeletons/cook.xml", "<skeleton drawing='art/chara/cook.svg'/>");
        Assert.StartsWith("art/chara/cook.svg(13): this is not inside a group", Assert.Single(_content.Build().Problems));
    }

    /// <summary>The colour at a position; red is the lowest byte. It is that of the frontmost part that is not transparent there.</summary>
    private static uint ColourAt(World world, Puppet puppet, float x, float y)
    {
        world.Frame(0f);
        uint colour = 0;
        foreach (DrawCommand command in world.Renderer.List.Commands)
        {
            while (!command.Texture!.Request())
                world.Frame(0f);
            for (int i = 0; i < command.QuadCount; i++)
            {
                ReadOnlySpan<Vertex> corners = world.Renderer.List.Vertices.Slice((command.FirstQuad + i) * 4, 4);
                Vector2 share = (puppet.Node.WorldPosition + new Vector2(x, y) - corners[0].Position) / (corners[2].Position - corners[0].Position);
                if (share is not { X: > 0f and < 1f, Y: > 0f and < 1f })
                    continue;
                Vector2 place = (corners[0].Uv + (corners[2].Uv - corners[0].Uv) * share) * new Vector2(command.Texture.Width, command.Texture.Height);
                uint pixel = BitConverter.ToUInt32(command.Texture.Pixels[(((int)place.Y * command.Texture.Width + (int)place.X) * 4)..]);
                colour = pixel == 0 ? colour : pixel;
            }
        }
        return colour;
    }
}
