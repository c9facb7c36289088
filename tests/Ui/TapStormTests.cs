using System.Numerics;
using Game.App;
using Game.MiniGame;
using Game.Ui;

namespace Tests;

/// <summary>Players tap faster than anybody expects.</summary>
public sealed class TapStormTests : InterfaceTest
{
    private const float Second = 1f;
    private const int TapsInASecond = 20;

    /// <summary>Components that need the manager of their own scene, which is not there in this test.</summary>
    private static readonly string[] OfScenes = [.. typeof(SM_MiniGame).Assembly.GetTypes()
        .Where(type => type.Namespace is "Game.MiniGame" or "Game.Gallery" or "Game.Debug" && type.IsAssignableTo(typeof(Component)))
        .Select(type => $"<{type.Name}")];

    [Fact]
    public void TapsAtOneButtonOpenOnePopup()
    {
        int clicks = 0;
        Node node = Template.Of("ui/Button").Create(Canvas);
        node.Get<UIButton>()!.Clicked += () =>
        {
            clicks++;
            Popups.ShowPopupText(Popup.M, "", "一", "btn_ok", PopupCloseMode.Manual);
        };
        Pass(Second);
        for (int i = 0; i < 10; i++)            // all taps arrive in the same frame, after a delay
        {
            Input.Press(0, Vector2.Zero);
            Input.Release(0);
        }
        Pass(Second);
        for (int i = 0; i < TapsInASecond; i++)
            Tap(Vector2.Zero);
        Assert.Equal(1, clicks);
    }

    /// <summary>For two minutes, popups of all kinds open others, close, and are closed with the back key, often while they are still moving.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void EveryPopupCanBeClosedInTheEnd(int seed)
    {
        int opened = 0;
        var chance = new Random(seed);
        Node ground = new Node("Ground") { Parent = Canvas, SizeDelta = Screen.Size };
        ground.Add<Image>().CatchesTaps = true;
        ground.Add<UIButton>().Clicked += Open;
        for (int i = 0; i < 120 * TapsInASecond; i++)
        {
            if (chance.Next(TapsInASecond) == 0)
                PressBack();
            Tap(RandomPoint(chance));
            Pass(Second / TapsInASecond - 2f / 60f);
        }
        Assert.InRange(opened, 50, int.MaxValue);
        for (int i = 0; i < 50 && Popups.isPopupShowing; i++)
        {
            PressBack();
            Pass(Second);
        }
        Pass(Second);
        Assert.False(Popups.isPopupShowing);
        Assert.Empty(Popups.GetObject_CanvasPopup.Children);
        Assert.DoesNotContain(Popups.GetObject_CanvasPopup_Back.Children, child => child.Get<PopUpManager>() is not null);
        Assert.Equal(0f, ScreenEffects.Main.Blur);
        int before = opened;
        Tap(Vector2.Zero);
        Assert.Equal(before + 1, opened);

        void Open()
        {
            opened++;
            var mode = (PopupCloseMode)chance.Next(3);
            Popups.ShowPopupText((Popup)chance.Next(6), "一", "二", "btn_close", "btn_ok", (PopupCallback _) =>
            {
                if (chance.Next(3) == 0)
                    Open();
                else if (mode == PopupCloseMode.Manual)
                    Popups.PopupClose(isAll: chance.Next(2) == 0, chance.Next(3) == 0 ? Open : null);
            }, mode);
        }
    }

    [Fact]
    public void NothingBreaksWhereverOneTaps()
    {
        SceneLoadManager.Instance!.Node.Destroy();              // scenes cannot be changed in this test
        AppScene.HeaderMng!.SetHeaderEnable(true);
        string folder = Path.Combine(WholeContent.Root, "content", "templates");
        string[] templates = [.. Directory.EnumerateFiles(folder, "*.xml", SearchOption.AllDirectories)
            .Where(file => !NeedsItsScene(File.ReadAllText(file)))
            .Select(file => Path.ChangeExtension(Path.GetRelativePath(folder, file), null).Replace('\\', '/'))
            .Where(name => name is not ("header/HeaderMng" or "home/ShareScreen") && !name.StartsWith("StoryUI/", StringComparison.Ordinal))            // one exists already, others need their scene
            .Order(StringComparer.Ordinal)];
        foreach (string name in templates)
        {
            Node made = Template.Of(name).Create(Canvas);
            for (int i = 0; i < 2 * TapsInASecond; i++)
            {
                Tap(RandomPoint(World.Chance));
                Pass(Second / TapsInASecond);
            }
            Assert.True(World.Log.Errors.Count == 0, $"{name}: {World.Log.Errors.FirstOrDefault()}");
            made.Destroy();
            Pass(Second);
            for (int i = 0; i < 10 && Popups.isPopupShowing; i++)
            {
                Popups.PopupClose();
                Pass(Second);
            }
            Assert.False(Popups.isPopupShowing, $"{name} leaves a window open.");
            Assert.True(Taps.Enabled, $"{name} leaves taps switched off.");
        }
    }

    private static Vector2 RandomPoint(Random chance) => (new Vector2(chance.NextSingle(), chance.NextSingle()) - new Vector2(0.5f)) * Screen.Size;

    private static void PressBack()
    {
        Input.Key("Escape", isDown: true);
        Input.Key("Escape", isDown: false);
    }

    private static bool NeedsItsScene(string template) => OfScenes.Any(part => template.Contains(part, StringComparison.OrdinalIgnoreCase));
}
