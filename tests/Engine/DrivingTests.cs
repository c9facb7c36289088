using System.Collections;
using System.Numerics;

namespace Tests;

public sealed class DrivingTests : WorldTest
{
    private readonly string _file = Path.GetTempFileName();
    private readonly StringWriter _output = new();
    private readonly List<string> _clicked = [];

    public override void Dispose()
    {
        base.Dispose();
        File.Delete(_file);
    }

    [Theory]
    [InlineData("tap Btn_Yes", "Btn_Yes")]
    [InlineData("tap Panel/Btn_Yes", "Btn_Yes")]
    [InlineData("tap \"好\"", "Btn_Yes")]                                 // an exact match comes before a text that only contains the words
    [InlineData("tap \"不好\"", "Btn_No")]
    [InlineData("tap 300,-10", "Btn_No")]
    [InlineData("tap Btn_Half", "Btn_Half")]                              // its centre is covered, but its edge is not
    [InlineData("tap Btn_Grey", "", "Btn_Grey is disabled")]
    [InlineData("tap Btn_Under", "", "Btn_Under is covered by Panel/Btn_Yes")]
    [InlineData("tap Btn_Away within 1", "", "timed out after 1 s: Panel/Btn_Away is not on the screen")]
    [InlineData("tap Btn_Hidden within 1", "", "timed out after 1 s: it is not on the screen")]
    [InlineData("tap Picture", "", "Panel/Picture does not react to taps")]
    [InlineData("tap", "", "an argument is missing")]
    [InlineData("tip Btn_Yes", "", "unknown step")]
    public void ATapReachesWhatAPlayerCouldReachOrSaysWhyNot(string step, string clicked, string reason = "")
    {
        Node panel = new Node("Panel").AddToScene();
        AddButton(panel, "Btn_Under", 0).SizeDelta = new Vector2(50);
        AddButton(panel, "Btn_Half", 0).SizeDelta = new Vector2(150);
        AddButton(panel, "Btn_Yes", 0, "好");
        AddButton(panel, "Btn_No", 300, "不好");
        AddButton(panel, "Btn_Grey", 600).Get<Button>()!.Interactable = false;
        AddButton(panel, "Btn_Away", 3000);
        AddButton(panel, "Btn_Hidden", -300).Active = false;
        AddButton(panel, "Picture", -600).Get<Button>()!.Destroy();
        Assert.Equal(reason == "" ? 0 : 1, Play("wait 0.1", step));
        Assert.Equal(clicked, string.Join(' ', _clicked));
        Assert.Contains(reason, _output.ToString());
    }

    [Fact]
    public void ATapWaitsUntilTapsPass()
    {
        Node button = AddButton(null, "Btn_Yes", 0);
        button.Get<Button>()!.Run(Opening());
        Assert.Equal(0, Play("tap Btn_Yes"));
        Assert.Single(_clicked);
        Assert.InRange(Clock.Time, 2, 2.2);
    }

    private static IEnumerator Opening()
    {
        using IDisposable taps = Taps.Block();
        yield return Waits.Seconds(2f);
    }

    [Fact]
    public void OnlyWhatCanBeReadIsSeen()
    {
        Text text = AddButton(null, "Line", 0, "長安的\n鐘樓").GetBelow<Text>()!;
        text.ShownLetters = 2;
        Assert.Equal(1, Play("wait 0.1", "see \"鐘樓\" within 1"));
        text.ShownLetters = 6;
        Assert.Equal(0, Play("wait 0.1", "see \"長安的 鐘樓\""));
        var night = new Node("Night") { SizeDelta = new Vector2(3000) }.AddToScene().Add<Image>();
        Assert.Equal(1, Play("wait 0.1", "see \"鐘樓\" within 1"));
        night.Alpha = 0.5f;
        Assert.Equal(0, Play("wait 0.1", "see \"鐘樓\""));
        text.Node.GetOrAdd<Group>().Alpha = 0f;
        Assert.Equal(1, Play("wait 0.1", "see \"鐘樓\" within 1"));
    }

    [Fact]
    public void TheScreenIsPrintedAsAnIndentedList()
    {
        Node menu = new Node("Menu").AddToScene();
        AddButton(menu, "Btn_Yes", 0, "好");
        AddButton(menu, "Btn_Grey", 300, "不好").Get<Button>()!.Interactable = false;
        AddButton(menu, "Under", 0).Index = 0;
        AddButton(null, "Card", -600, "冬至").SizeDelta = new Vector2(250);
        Toggle own = AddButton(Tree.Find("Card"), "Btn_Yes", 0).Add<Toggle>();
        foreach (float x in (float[])[600, 900])
            AddButton(new Node("Answer") { Parent = menu }, "Btn_Answer", x, $"{x}");
        Play("wait 0.1", "screen");
        Assert.EndsWith("""
            no scene
              Menu
                [Menu/Btn_Yes] "好"
                [Btn_Grey] "不好" (disabled)
                [Btn_Answer] "600"
                [Btn_Answer] "900"
              [Card] "冬至"
                [Card/Btn_Yes] (off)

            """, _output.ToString());
        Assert.Equal((0, true), (Play("tap Card/Btn_Yes"), own.IsOn));
    }

    [Fact]
    public void TheClockStandsStillWhileAWorkerHasAJob()
    {
        Button waiting = AddButton(null, "Btn_Yes", 0).Get<Button>()!;
        bool isDone = false;
        waiting.Clicked += () => waiting.Run(Waiting(Work.Run(() => Task.Delay(200)), () => isDone = true));
        Assert.Equal(0, Play("tap Btn_Yes", "wait 0.05"));
        Assert.True(isDone);
    }

    [Fact]
    public void AnAnswerThatIsHeldBackComesInGameTime()
    {
        Button asking = AddButton(null, "Btn_Yes", 0).Get<Button>()!;
        var answer = new TaskCompletionSource();
        Work.Release = () =>
        {
            if (Clock.Time >= 5)
                answer.TrySetResult();
            return answer.Task.IsCompleted ? 0 : 1;
        };
        double answeredAt = 0;
        asking.Run(Waiting(Work.Track(answer.Task), () => answeredAt = Clock.Time));
        Assert.Equal(0, Play("wait 10"));
        Assert.InRange(answeredAt, 5, 5.05);
    }

    private static IEnumerator Waiting(Task answer, Action then)
    {
        yield return answer;
        then();
    }

    [Fact]
    public void ADragMovesByItsWayAndAHoldLastsItsTime()
    {
        Node line = AddButton(null, "Line", 0);
        line.SizeDelta = new Vector2(400, 50);
        var slider = line.Add<Slider>();
        Play("drag Line 100,0 0.5");
        Assert.Equal(0.75f, slider.Value, 0.001f);
        Assert.InRange(Clock.Time, 0.5, 0.6);
        Play("hold Line 2");
        Assert.InRange(Clock.Time, 2.5, 2.7);
    }

    [Fact]
    public void AnErrorInTheLogFailsAPlayThatHolds()
    {
        AddButton(null, "Btn_Yes", 0).Get<Button>()!.Clicked += () => throw new InvalidOperationException("jammed");
        Assert.Equal(1, Play("tap Btn_Yes", "wait 0.1"));
        Assert.Contains("jammed", _output.ToString());
        Assert.Contains("jammed", Assert.Single(TakeErrors()));
    }

    [Fact]
    public void AGameThatEndsItselfMustBeAtTheEndOfItsPlay()
    {
        AddButton(null, "Btn_Quit", 0).Get<Button>()!.Clicked += Device.Current.Quit;
        Assert.Equal(0, Play("tap Btn_Quit", "quit"));
        Assert.Equal(1, Play("see \"再見\""));
    }

    [Theory]
    [InlineData("+6h", 6 * 60)]
    [InlineData("-1d", -24 * 60)]
    [InlineData("+1.5m", 1.5)]
    public void TheDateIsTurnedWithoutTimePassing(string by, double minutes)
    {
        DateTime before = Clock.Date;
        Play($"clock {by}");
        Assert.Equal(minutes, (Clock.Date - before).TotalMinutes, 0.001);
        Assert.Equal(0, Clock.Time);
    }

    [Theory]
    [InlineData("--drive - --headless --size 1024x768 --set load=web --set LOAD=local", null)]
    [InlineData("--seed", "--seed needs a value")]
    [InlineData("--seed x", "\"x\" is not a whole number")]
    [InlineData("--size 1024", "1024x768")]
    [InlineData("--size 0x768", "1024x768")]
    [InlineData("--fullscreen", "Unknown option: --fullscreen")]
    public void TheCommandLineIsUnderstoodOrAnswered(string line, string? problem)
    {
        if (problem is not null)
        {
            Assert.Contains(problem, Assert.Throws<FormatException>(() => PlayOptions.Parse(line.Split(' '))).Message);
            return;
        }
        PlayOptions options = PlayOptions.Parse(line.Split(' '));
        Assert.Equal(("-", true, 1024, 768, "local"), (options.Drive, options.Headless, options.Width, options.Height, options.Settings["load"]));
    }

    private int Play(params string[] steps)
    {
        File.WriteAllLines(_file, steps);
        return Headless.Run(World, _file, _output);
    }

    private Node AddButton(Node? parent, string name, float x, string label = "")
    {
        var node = new Node(name) { SizeDelta = new Vector2(100), AnchoredPosition = new Vector2(x, 0) };
        node.Add<Image>(image => (image.CatchesTaps, image.Alpha) = (true, 0.9f));
        node.Add<Button>(button => button.Clicked += () => _clicked.Add(name));
        if (label != "")
            new Node("Label") { Parent = node, SizeDelta = new Vector2(300, 100) }.Add<Text>().Value = label;
        node.SetParent(parent, keepWorldPlace: false);
        return node;
    }
}
