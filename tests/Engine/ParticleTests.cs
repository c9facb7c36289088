using System.Numerics;

namespace Tests;

public sealed class ParticleTests : WorldTest
{
    private readonly Sprite _sprite = new("dot", new Texture(4, 4), new Vector2(10f));

    [Fact]
    public void ABurstFliesAndFades()
    {
        Particles sparks = Add(sparks =>
        {
            sparks.Burst = 20;
            sparks.Life = new Vector2(0.5f, 1f);
            sparks.Speed = new Vector2(100f);
            sparks.Spread = 0f;
            sparks.Direction = 90f;
            sparks.Gravity = new Vector2(0f, -200f);
        });
        Pass(0.4f);
        Assert.Equal(20, sparks.Count);
        Assert.All(Places(), place => Assert.Equal(0f, Vector2.Distance(place, new Vector2(-40f, -16f)), 0.1f));
        Pass(0.5f);
        Assert.InRange(sparks.Count, 1, 19);
        Pass(0.2f);
        Assert.Equal(0, sparks.Count);
    }

    [Theory]
    [InlineData(0.01f)]
    [InlineData(0.05f)]
    public void AStreamIsEvenWhateverTheFrames(float frame)
    {
        Particles steam = Add(steam =>
        {
            steam.Rate = 100f;
            steam.Seconds = 2f;
            steam.Speed = new Vector2(100f);
            steam.Spread = 0f;
        });
        Pass(1.5f, frame);
        Assert.Equal(100, steam.Count, 1f);
        float[] heights = [.. Places().Select(place => place.Y)];
        Assert.All(heights.Zip(heights.Skip(1)), pair => Assert.Equal(1f, pair.First - pair.Second, 0.01f));
        Pass(1f, frame);
        Assert.False(steam.IsPlaying);
        Assert.Equal(50, steam.Count, 1f);
    }

    [Theory]
    [InlineData(true, 300f)]
    [InlineData(false, 0f)]
    public void TheyStayWhereTheyWereBornUnlessTheyBelongToTheNode(bool isLocal, float x)
    {
        Particles sparks = Add(sparks =>
        {
            sparks.Burst = 1;
            sparks.IsLocal = isLocal;
        });
        sparks.Node.AnchoredPosition = new Vector2(300f, 0f);
        Pass(0.1f);
        Assert.Equal(x, Places().Single().X, 0.01f);
    }

    [Fact]
    public void HiddenTheyAreGoneAndShownTheyBeginAnew()
    {
        Particles sparks = Add(sparks => sparks.Burst = 5);
        Pass(0.5f);
        sparks.Node.Active = false;
        Assert.Equal(0, sparks.Count);
        sparks.Node.Active = true;
        Pass(0.7f);
        Assert.Equal(5, sparks.Count);
    }

    [Fact]
    public void AStreamIsOneDrawAndTakesNoMemory()
    {
        Add(steam => (steam.Rate, steam.Speed) = (200f, new Vector2(50f)));
        Pass(1.5f);
        Assert.Equal(0, Allocated.By(() => Pass(1f)));
        Assert.Equal(200, World.Renderer.List.Commands.ToArray().Single().QuadCount, 2f);
    }

    private Particles Add(Action<Particles> set) => new Node("Particles").AddToScene().Add<Particles>(particles =>
    {
        particles.Sprite = _sprite;
        set(particles);
    });

    /// <summary>The centres of everything that is drawn.</summary>
    private Vector2[] Places() => [.. World.Renderer.List.Vertices.ToArray().Chunk(4).Select(corners => (corners[0].Position + corners[2].Position) / 2f)];
}
