using System.Numerics;
using Game.Ui;

namespace Tests;

public sealed class ButtonFaceTests
{
    [Fact]
    public void AFaceFollowsItsButtonAndACopyOfAGreyOneCanBeLitAgain()
    {
        using var world = new World(new WorldOptions { Time = new ManualTime() });
        var node = new Node("Button");
        var image = node.Add<Image>(own => own.Sprite = Named("lit"));
        var face = node.Add<ButtonFace>(own => (own.Pressed, own.Greyed) = (Named("pressed"), Named("grey")));
        node.AddToScene();

        face.OnPointerDown(new Pointer(0));
        Assert.Equal("pressed", image.Sprite!.Name);
        node.Active = false;
        Assert.Equal("lit", image.Sprite.Name);
        node.Active = true;
        face.IsGrey = true;
        face.OnPointerDown(new Pointer(0));
        Assert.Equal("grey", image.Sprite.Name);

        Node copy = node.Copy();
        Assert.Equal("grey", copy.Get<Image>()!.Sprite!.Name);
        copy.Get<ButtonFace>()!.IsGrey = false;
        Assert.Equal("lit", copy.Get<Image>()!.Sprite!.Name);
    }

    private static Sprite Named(string name) => new(name, new Texture(1, 1), Vector2.One);
}
