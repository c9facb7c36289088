using System.Numerics;
using Game.Ui;

namespace Tests;

public sealed class TouchEffectTests
{
    [Fact]
    public void SparksFlyFromEveryTapAlsoWhileTapsAreOff()
    {
        using var world = new World(new WorldOptions { Time = new ManualTime() });
        Particles sparks = new Node("Sparks").AddToScene().Add<Particles>(own => (own.Burst, own.PlaysAtOnce) = (5, false));
        new Node("TouchEffect").AddToScene().Add<TouchEffect>(effect => effect.defaultTapEffect = sparks);
        world.Frame(0.02f);
        Assert.Equal(0, sparks.Count);

        Taps.Enabled = false;
        Input.Press(0, new Vector2(300f, -40f));
        Input.Release(0);
        world.Frame(0.02f);
        world.Frame(0.02f);
        Assert.Equal((5, new Vector2(300f, -40f)), (sparks.Count, sparks.Node.WorldPosition));
    }
}
