using System.Numerics;

namespace Tests;

public sealed class HoverLightTests : InterfaceTest
{
    /// <summary>Only things that can be pressed and have their own picture are highlighted: hidden things must be found.</summary>
    [Theory]
    [InlineData("ui/button", true, true)]
    [InlineData("ui/button", false, false)]
    [InlineData("", true, false)]
    public void OnlyButtonsWithAPictureAreHighlighted(string sprite, bool interactable, bool answers)
    {
        var button = new Node("Button") { Parent = Canvas, SizeDelta = new Vector2(300f, 100f) };
        Image picture = button.Add<Image>(own => (own.Sprite, own.CatchesTaps) = (sprite == "" ? null : Assets.Sprite(sprite), true));
        button.Add<Button>().Interactable = interactable;
        Pass(0.1f);
        Input.Hover(button.WorldPosition);
        Pass(0.3f);
        Assert.Equal((answers, answers), (picture.Edge.A > 0f, Device.Current.IsPointing));
        Input.Hover(null);
        Pass(0.1f);
        Assert.Equal((false, false), (picture.Edge.A > 0f, Device.Current.IsPointing));
    }
}
