using System.Numerics;
using Game.Ui;

namespace Tests;

public sealed class FlexibleUITests
{
    [Theory]
    [InlineData(2778, 1284, UIMode.Phone, 100f, 200f)]
    [InlineData(1920, 1080, UIMode.Phone, 0f, 84.6f)]
    [InlineData(2732, 2048, UIMode.Tablet, 0f, 84.9f)]
    public void PanelsAndElementsFollowTheScreensShape(int width, int height, UIMode mode, float inset, float x)
    {
        using var world = new World(new WorldOptions { Time = new ManualTime() });
        Screen.Resize(width, height);
        var canvas = new Node("CanvasUI");
        canvas.Add<Canvas>();
        var panel = new Node("Panel_UI") { Parent = canvas };
        panel.Stretch();
        canvas.Add<FlexibleUICanvas>(own => own.Panels = [panel]);
        var button = new Node("Button") { Parent = canvas, AnchoredPosition = new Vector2(200f, 0f) };
        var element = button.Add<FlexibleUIObject>(own => own.MaxLocalPos = new Vector2(200f, 0f));
        var controller = canvas.Add<FlexibleUIController>(own => own.FlexibleUIObjectLists = [element]);
        canvas.AddToScene();
        world.Frame(0.02f);
        Assert.Equal(mode, FlexibleUI.TargetUIMode);
        Assert.Equal((inset, -inset), (panel.OffsetMin.X, panel.OffsetMax.X));
        Assert.Equal(x, button.AnchoredPosition.X, 1f);

        Node late = button.Copy(canvas);
        late.AnchoredPosition = new Vector2(200f, 0f);
        controller.AddUpdateList(late.Get<FlexibleUIObject>()!);
        controller.AddAspectChangeEvent(size => Assert.Equal(Screen.Size, size));
        Assert.Equal(x, late.AnchoredPosition.X, 1f);
    }
}
