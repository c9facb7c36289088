using System.Numerics;
using Game;
using Game.App;

namespace Tests;

/// <summary>The game's interface with everything that every scene has, and an empty scene for the test.</summary>
public abstract class InterfaceTest : WorldTest
{
    /// <param name="content">A folder of built content with more than the game's own; empty for that one.</param>
    protected InterfaceTest(string content = "") : base(Begin(content), frameSeconds: 1 / 60f)
    {
        try
        {
            Scenes.Open("InitApp");
            Pass(0.1f);
            Tree.Find("InitScene")!.Destroy();
            Template.Of("scene/Cameras").Create().Name = "CameraS";
            Canvas = Template.Of("scene/CanvasUI").Create();
            Canvas.Name = "CanvasUI";
            Pass(0.1f);
        }
        catch
        {
            World.Dispose();                            // otherwise every later test on this thread would fail, too
            throw;
        }
    }

    protected Node Canvas { get; }

    protected static PopupController Popups => AppScene.Popup!;

    /// <summary>The text of the popup that is open; null if there is none.</summary>
    protected static string? Shown =>
        Popups.GetObject_CanvasPopup.Children.LastOrDefault(child => child.Get<Group>() is { Alpha: 1f, Interactable: true })?.Get<PopUp_Common>() is { } popup
            ? popup.Node.Part<Text>("Fields/Body/TextCenter").Value
            : null;

    /// <summary>Puts a finger down for one frame.</summary>
    protected void Tap(Vector2 point)
    {
        Input.Press(0, point);
        Pass(1 / 60f);
        Input.Release(0);
        Pass(1 / 60f);
    }

    protected void Tap(Node node) => Tap(node.WorldPosition);

    private static World Begin(string content)
    {
        Assert.Empty(WholeContent.Problems);
        return new World(new WorldOptions { Time = new ManualTime(), Seed = 1, Registry = new Registry(typeof(GameStart).Assembly), Content = content });
    }
}
