using System.Numerics;
using Game;
using Game.Framework;
using Game.Ui;

namespace Tests;

/// <summary>The game's interface with all that stands in every scene, and an empty scene to put things in.</summary>
public abstract class InterfaceTest : IDisposable
{
    private const float FrameSeconds = 1 / 60f;

    private readonly ManualTime _time = new();

    /// <param name="content">A folder of built content that has more than the game's own; empty for that one.</param>
    protected InterfaceTest(string content = "")
    {
        Assert.Empty(WholeContent.Problems);
        World = new World(new WorldOptions { Time = _time, Seed = 1, Registry = new Registry(typeof(GameStart).Assembly), Content = content });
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
            World.Dispose();                            // else every later test on this thread would fail, too
            throw;
        }
    }

    protected World World { get; }

    protected Node Canvas { get; }

    protected static PopupController Popups => AppScene.Popup!;

    /// <summary>The text of the window that the player sees; null when there is none.</summary>
    protected static string? Shown =>
        Popups.GetObject_CanvasPopup.Children.LastOrDefault(child => child.Get<Group>() is { Alpha: 1f, Interactable: true })?.Get<PopUp_Common>() is { } popup
            ? popup.Node.Part<Text>("Fields/Body/TextCenter").Value
            : null;

    public virtual void Dispose()
    {
        string[] errors = [.. World.Log.Errors.Select(error => error.Text)];
        World.Dispose();
        GC.SuppressFinalize(this);
        Assert.Empty(errors);
    }

    protected void Pass(float seconds)
    {
        for (float passed = 0f; passed < seconds; passed += FrameSeconds)
        {
            _time.Advance(TimeSpan.FromSeconds(FrameSeconds));
            World.Frame(FrameSeconds);
        }
    }

    /// <summary>A finger that is down for one frame.</summary>
    protected void Tap(Vector2 point)
    {
        Input.Press(0, point);
        Pass(FrameSeconds);
        Input.Release(0);
        Pass(FrameSeconds);
    }

    protected void Tap(Node node) => Tap(node.WorldPosition);
}
