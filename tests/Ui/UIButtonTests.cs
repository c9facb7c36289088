using System.Numerics;
using Game.Framework;
using Game.Ui;

namespace Tests;

public sealed class UIButtonTests
{
    [Theory]
    [InlineData(ButtonElastic.enumButtonAnimation.None)]
    [InlineData(ButtonElastic.enumButtonAnimation.ScaleA)]
    [InlineData(ButtonElastic.enumButtonAnimation.EffectA)]
    public void ATapClicksOnceWhateverThePressLooksLike(ButtonElastic.enumButtonAnimation animation)
    {
        using var world = new World(new WorldOptions { Time = new ManualTime() });
        new Node("MainEventSystem").AddToScene().Add<MainEventSystem>();
        Node node = new Node("Button") { SizeDelta = new Vector2(100) }.AddToScene();
        node.Add<Image>().CatchesTaps = true;
        int clicks = 0;
        node.Add<UIButton>(button =>
        {
            button.enButtonAnimation = animation;
            button.Clicked += () => clicks++;
        });
        world.Frame(0.02f);
        Input.Press(0, Vector2.Zero);
        for (int i = 0; i < 5; i++)
            world.Frame(0.02f);
        Input.Release(0);
        for (int i = 0; i < 100; i++)
            world.Frame(0.02f);
        Assert.Equal(1, clicks);
        Assert.True(Taps.Enabled);
    }
}
