using System.Collections;
using System.Numerics;

namespace Tests;

public sealed class InputTests : WorldTest
{
    private static readonly Vector2 Middle = Vector2.Zero;

    private readonly List<string> _calls = [];

    [Fact]
    public void APressEntersAndAReleaseIsUpClickLeave()
    {
        Node card = AddPicture("card");
        AddPicture("button", card);
        Play(() => Input.Press(0, Middle));
        Assert.Equal(["button enter", "card enter", "button down"], TakeCalls());
        Play(() => Input.Release(0));
        Assert.Equal(["button up", "button click", "button leave", "card leave"], TakeCalls());
        Play(() => Input.Move(0, Middle + Vector2.One));
        Assert.Empty(TakeCalls());
    }

    [Theory]
    [InlineData(10, false, "down,up,click,leave")]                      // the finger trembles a little
    [InlineData(60, false, "down,up,click,leave")]                      // nothing can be dragged here
    [InlineData(10, true, "down,up,click,leave")]
    [InlineData(60, true, "down,up,list begins,list moves,list ends,leave")]
    [InlineData(300, false, "down,leave,up")]
    [InlineData(300, true, "down,up,list begins,list moves,leave,list ends")]
    public void AFingerThatMovesFarIsNoClickWhenSomethingFollowsIt(float way, bool isInList, string expected)
    {
        Node list = AddPicture("list");
        list.Get<Probe>()!.Destroy();
        if (isInList)
            list.Add<Pulled>(pulled => pulled.Calls = _calls);
        AddPicture("button", list);
        Play(() => Input.Press(0, Middle));
        Play(() => Input.Move(0, new Vector2(0, way)));
        Play(() => Input.Release(0));
        Assert.Equal(expected, string.Join(',', TakeCalls().Select(call => call.Replace("button ", "")).Where(call => call != "enter")));
    }

    [Theory]
    [InlineData(false, "1,2,3,4,5,6")]
    [InlineData(true, "1")]                                             // the finger drags the list, so it does not enter the others
    public void AQuickFingerTouchesAllOnItsWay(bool isInList, string expected)
    {
        Node floor = new Node("floor").AddToScene();
        if (isInList)
            floor.Add<Pulled>(pulled => pulled.Calls = []);
        for (int i = 1; i <= 6; i++)
        {
            Node piece = AddPicture($"{i}", floor);
            piece.SizeDelta = new Vector2(120, 100);
            piece.LocalPosition = new Vector2(i * 160, i % 2 * 60);
        }
        Play(() => Input.Press(0, new Vector2(160, 30)));
        Play(() => Input.Move(0, new Vector2(1200, 30)));
        Assert.Equal(expected, string.Join(',', TakeCalls().Where(call => call.EndsWith("enter")).Select(call => call[..1])));
    }

    [Fact]
    public void TheListenersOfAClickAreFoundBeforeTheFirstIsCalled()
    {
        Node button = AddPicture("button");
        button.Get<Probe>()!.Clicked = () => button.Active = false;
        button.Add<Probe>(probe => (probe.Calls, probe.Name) = (_calls, "second"));
        Play(() => Input.Press(0, Middle));
        TakeCalls();
        Play(() => Input.Release(0));
        Assert.Equal(["button up", "second up", "button click", "second click"], TakeCalls());
    }

    [Theory]
    [InlineData(0.2f, "button,popup")]                                  // it takes a third click
    [InlineData(0.4f, "button,popup")]
    [InlineData(0.6f, "button,popup,popup")]
    public void ADoubleClickDoesNotReachWhatItHasOpened(float between, string expected)
    {
        AddPicture("button").Get<Probe>()!.Clicked = () => AddPicture("popup");
        for (int i = 0; i < 3; i++)
        {
            Tap();
            Pass(between);
        }
        Assert.Equal(expected, string.Join(',', TakeCalls().Where(call => call.EndsWith("click")).Select(call => call.Split(' ')[0])));
    }

    [Theory]
    [InlineData(0.3f, 0.3f, "1,3,4,5,6")]                               // he taps quickly
    [InlineData(0.25f, 0.4f, "1,3,4,5,6")]                              // and not quite evenly
    [InlineData(0.35f, 0.45f, "1,3,4,5,6")]                             // or a little slower
    [InlineData(0.15f, 0.4f, "1,3,5")]                                  // three double clicks, one soon after the other
    [InlineData(0.35f, 0.6f, "1,3,5")]
    [InlineData(0.45f, 0.6f, "1,2,3,4,5,6")]                            // no double click is so slow
    public void OnlyTheSecondOfManyQuickClicksIsTakenForADoubleClick(float pause, float nextPause, string expected)
    {
        List<int> firstClicks = [];
        int click = 0;
        AddPicture("button").Get<Probe>()!.Clicked = () =>
        {
            if (!Input.IsSecondClick)
                firstClicks.Add(click);
        };
        while (click < 6)
        {
            click++;
            Tap();
            Pass((click % 2 == 1 ? pause : nextPause) - 0.04f);
        }
        Assert.Equal(expected, string.Join(',', firstClicks));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void TapsSwitchedOffDuringAPressEndItWithoutAClick(bool areOnAgain)
    {
        AddPicture("button");
        Play(() => Input.Press(0, Middle));
        TakeCalls();
        Taps.Enabled = false;
        Taps.Enabled = areOnAgain;
        Play(() => Input.Release(0));
        Assert.Equal(["button up", "button leave"], TakeCalls());
        Taps.Enabled = true;
        Play(() => Input.Press(0, Middle));
        Assert.NotEmpty(TakeCalls());
    }

    [Fact]
    public void ABlockEndsWithWhoeverGaveItAndWithTheScene()
    {
        Node door = AddPicture("door");
        Component probe = door.Get<Probe>()!;
        IDisposable first = Taps.Block();
        IDisposable second = Taps.Block(probe);
        probe.Run(Opening());
        first.Dispose();
        first.Dispose();
        Assert.False(Taps.Enabled);
        second.Dispose();
        Assert.False(Taps.Enabled);
        Taps.Block(probe);
        door.Destroy();
        Play();
        Assert.True(Taps.Enabled);

        IDisposable old = Taps.Block();
        Scenes.Open("Next");
        Play();
        Assert.True(Taps.Enabled);
        IDisposable present = Taps.Block();
        old.Dispose();
        Assert.False(Taps.Enabled);
        present.Dispose();
        Assert.True(Taps.Enabled);
        Assert.Contains("no Next.scene", Assert.Single(TakeErrors()));
    }

    private static IEnumerator Opening()
    {
        using IDisposable taps = Taps.Block();
        yield return Waits.Seconds(100f);
    }

    [Fact]
    public void ATapMeetsWhatLiesInFront()
    {
        Node back = AddPicture("back");
        Node front = AddPicture("front");
        var picture = front.Get<Image>()!;
        picture.Alpha = 0f;                                             // invisible, but still there
        Assert.Equal("front", Hit());
        picture.CatchesTaps = false;
        Assert.Equal("back", Hit());
        picture.CatchesTaps = true;
        front.Add<Group>().BlocksTaps = false;
        Assert.Equal("back", Hit());
        front.Get<Group>()!.BlocksTaps = true;
        front.Index = 0;
        Assert.Equal("back", Hit());
        back.Active = false;
        Assert.Equal("front", Hit());
        front.Destroy();
        Assert.Null(Input.At(Middle));
    }

    [Fact]
    public void OfAreasInTheWorldTheNearerWinsAndACanvasLiesBeforeThemAll()
    {
        AddArea("zoomed", 49);
        AddArea("room", 199);
        Assert.Equal("zoomed", Hit());
        AddArea("drawer", 48);
        Assert.Equal("drawer", Hit());
        Node canvas = new Node("canvas").AddToScene();
        canvas.Add<Canvas>();
        AddPicture("popup", canvas);
        Assert.Equal("popup", Hit());
    }

    /// <summary>
    /// On a touchpad: the values grow, fade out for two seconds, and have gaps at the end. The rest of a swipe must not scroll on in what it has opened.
    /// </summary>
    [Theory]
    [InlineData(1)]
    [InlineData(4)]
    public void EachSwipeIsOneStep(int swipes)
    {
        const int Between = 40;
        AddPage();
        for (int frame = 0; frame < swipes * Between + 100; frame++)
        {
            int since = frame - Math.Min(frame / Between, swipes - 1) * Between;
            float turns = since < 5 ? 0.3f * (since + 1) : 1.5f * MathF.Pow(0.94f, since - 5);
            Play(() =>
            {
                if (turns > 0.03f || since % 7 == 0)
                    Input.Wheel(Middle, -turns);
            });
        }
        Assert.Equal(Enumerable.Repeat("turned", swipes), TakeCalls());
    }

    [Fact]
    public void ASwipeBackIsAStepOfItsOwn()
    {
        AddPage();
        for (int frame = 0; frame < 40; frame++)
            Play(() => Input.Wheel(Middle, frame < 20 ? -0.5f : 0.5f));
        Assert.Equal(2, TakeCalls().Count(call => call == "turned"));
    }

    /// <summary>Some wheels send a notch as eight fractions, and a Mac sends a small one for it.</summary>
    [Theory]
    [InlineData(1f, 1)]
    [InlineData(0.1f, 1)]
    [InlineData(0.125f, 8)]
    public void EachNotchIsOneStep(float turns, int parts)
    {
        AddPage();
        for (int frame = 0; frame < 4 * 12; frame++)
        {
            Play(() =>
            {
                for (int i = 0; i < parts && frame % 12 == 0; i++)
                    Input.Wheel(Middle, -turns);
            });
        }
        Assert.Equal(4, TakeCalls().Count(call => call == "turned"));
    }

    [Fact]
    public void AButtonHeedsItsOwnSwitchAndTheGroupsAroundIt()
    {
        Node panel = AddPicture("panel");
        Group group = panel.Add<Group>();
        Button button = AddPicture("button", panel).Add<Button>();
        int clicks = 0;
        button.Clicked += () => clicks++;
        Tap();
        group.Interactable = false;
        Tap();
        group.Interactable = true;
        button.Interactable = false;
        Tap();
        Assert.Equal(1, clicks);
        button.Interactable = true;
        Tap(finger: 3);
        Assert.Equal(2, clicks);
    }

    [Fact]
    public void OfTogglesInAGroupOneIsOn()
    {
        var tabs = new Node("tabs").AddToScene().Add<ToggleGroup>();
        Toggle[] toggles = [.. new[] { 0, 300 }.Select(x =>
        {
            Node node = AddPicture($"tab {x}");
            node.AnchoredPosition = new Vector2(x, 0);
            return node.Add<Toggle>(toggle =>
            {
                toggle.ToggleGroup = tabs;
                toggle.Changed += isOn => _calls.Add($"{x} {isOn}");
                toggle.IsOn = x == 0;
            });
        })];
        Assert.Empty(TakeCalls());
        Tap();
        Assert.True(toggles[0].IsOn);
        Tap(new Vector2(300, 0));
        Assert.Equal((false, true), (toggles[0].IsOn, toggles[1].IsOn));
        Assert.Equal(["0 False", "300 True"], TakeCalls().Where(call => char.IsDigit(call[0])));
        tabs.AllowsNone = true;
        Tap(new Vector2(300, 0));
        Assert.True(toggles[1].IsOn);                           // a double click would undo itself
        Pass(1f);
        Tap(new Vector2(300, 0));
        Assert.False(toggles[1].IsOn);
    }

    [Fact]
    public void ASliderFollowsTheFingerFromTheFirstTouch()
    {
        Node line = AddPicture("line");
        line.SizeDelta = new Vector2(200, 40);
        var slider = line.Add<Slider>(own =>
        {
            own.Changed += value => _calls.Add($"{value}");
            own.Value = 8;                                              // content can set the value before its limits
            (own.Least, own.Most) = (-10, 10);
        });
        Assert.Equal(8, slider.Value);
        line.Get<Probe>()!.Destroy();
        Play(() => Input.Press(0, Middle));
        Play(() => Input.Move(0, new Vector2(25, 0)));
        Play(() => Input.Move(0, new Vector2(500, 0)));
        Play(() => Input.Release(0));
        Assert.Equal(["0", "2.5", "10"], TakeCalls());
        slider.Released += () => _calls.Add("let go");
        Play(() => Input.Press(0, Middle));
        Taps.Enabled = false;
        Play();
        Assert.Equal(["0", "let go"], TakeCalls());
    }

    [Theory]
    [InlineData("大暑 7493", "大暑 7493")]
    [InlineData("ab\b\b\bc", "c")]
    [InlineData("冬👍🏽e\u0301\b\b至", "冬至")]                      // several characters can form one letter
    [InlineData("123456789👍", "123456789")]
    [InlineData("<b>1234567890", "<b>1234567")]                     // "<" is not markup, and there is a maximum of ten letters
    public void AFieldTakesWhatIsTypedUntilItIsLetGo(string typed, string expected)
    {
        Text letters = AddPicture("field").Add<Text>();
        TextField field = letters.Node.Add<TextField>(added => (added.Letters, added.Most) = (letters, 10));
        string? told = null;
        field.Finished += value => told = value;
        Play(() => Input.Type("nobody listens"));
        Tap();
        Play(() => Input.Type(typed));
        Assert.Equal(expected, field.Written);
        Play(() => Input.Key("Enter", isDown: true));
        Assert.Equal(expected, told);
        Assert.Equal(expected, letters.Letters.Replace("\u200B", "", StringComparison.Ordinal));
    }

    /// <summary>Otherwise a space in the text would continue the story behind the popup, and Enter would close the popup.</summary>
    [Theory]
    [InlineData("Enter", false)]
    [InlineData("Space", false)]
    [InlineData("M", false)]
    [InlineData("Escape", true)]
    [InlineData("F9", true)]
    public void WhileSomebodyWritesOnlyKeysWithoutLettersAreReported(string key, bool isReported)
    {
        AddPicture("field").Add<TextField>();
        Tap();
        Play(() => Input.Key(key, isDown: true));
        Assert.Equal(isReported, Input.KeyDown(key));
        Play(() => Input.Key(key, isDown: false));
        Play(() => Input.Key("Enter", isDown: true));
        Play(() => Input.Key("Enter", isDown: false));
        Play(() => Input.Key(key, isDown: true));
        Assert.True(Input.KeyDown(key));
    }

    [Fact]
    public void AKeyIsDownInOneFrameAlsoWhileTapsAreOff()
    {
        using IDisposable taps = Taps.Block();
        Play(() => Input.Key("Escape", isDown: true));
        Assert.Equal((true, false, true), (Input.KeyDown("Escape"), Input.KeyUp("Escape"), Input.KeyHeld("Escape")));
        Play(() => Input.Key("Escape", isDown: true));
        Assert.Equal((false, false, true), (Input.KeyDown("Escape"), Input.KeyUp("Escape"), Input.KeyHeld("Escape")));
        Play(() => Input.Key("Escape", isDown: false));
        Assert.Equal((false, true, false), (Input.KeyDown("Escape"), Input.KeyUp("Escape"), Input.KeyHeld("Escape")));
    }

    [Fact]
    public void AFingerThatRestsAllocatesNothing()
    {
        AddPicture("button", AddPicture("card"));
        Play(() => Input.Press(0, Middle));
        for (int i = 0; i < 100; i++)
            Frame(0.02f);
        Assert.Equal(0, Allocated.By(() =>
        {
            for (int i = 0; i < 100; i++)
                Frame(0.02f);
        }));
    }

    /// <summary>A square of 200 units that catches taps and records its events.</summary>
    private Node AddPicture(string name, Node? parent = null)
    {
        var node = new Node(name) { SizeDelta = new Vector2(200) };
        node.Add<Image>().CatchesTaps = true;
        node.Add<Probe>(probe => (probe.Calls, probe.Name) = (_calls, name));
        node.SetParent(parent, keepWorldPlace: false);
        return node;
    }

    private void AddPage()
    {
        Node page = new Node("page") { SizeDelta = new Vector2(200) }.AddToScene();
        page.Add<Image>().CatchesTaps = true;
        page.Add<Turned>().Call = isNew =>
        {
            _calls.Add(isNew ? "turned" : "scrolled");
            page.Destroy();
            AddPage();
        };
    }

    private static void AddArea(string name, float depth) =>
        new Node(name) { SizeDelta = new Vector2(200), Depth = depth }.AddToScene().Add<TapArea>();

    private void Play(Action? report = null)
    {
        if (Clock.Frame == 0)
            Frame(0.02f);                                        // a tap can only hit what has been drawn
        report?.Invoke();
        Frame(0.02f);
    }

    private void Tap(Vector2 point = default, int finger = 0)
    {
        Play(() => Input.Press(finger, point));
        Play(() => Input.Release(finger));
    }

    private string? Hit()
    {
        Frame(0.02f);
        return Input.At(Middle)?.Name;
    }

    private string[] TakeCalls()
    {
        string[] calls = [.. _calls];
        _calls.Clear();
        return calls;
    }

    private sealed class Probe : Component, IPointerEnter, IPointerDown, IPointerUp, IPointerClick, IPointerLeave
    {
        public List<string> Calls = null!;
        public string Name = "";
        public Action? Clicked;

        public void OnPointerEnter(Pointer pointer) => Calls.Add($"{Name} enter");

        public void OnPointerDown(Pointer pointer) => Calls.Add($"{Name} down");

        public void OnPointerUp(Pointer pointer) => Calls.Add($"{Name} up");

        public void OnPointerClick(Pointer pointer)
        {
            Calls.Add($"{Name} click");
            Clicked?.Invoke();
        }

        public void OnPointerLeave(Pointer pointer) => Calls.Add($"{Name} leave");
    }

    private sealed class Pulled : Component, IDrag
    {
        public List<string> Calls = null!;

        public void OnDragBegin(Pointer pointer) => Calls.Add("list begins");

        public void OnDrag(Pointer pointer) => Calls.Add("list moves");

        public void OnDragEnd(Pointer pointer) => Calls.Add("list ends");
    }

    private sealed class Turned : Component, IWheel
    {
        public Action<bool> Call = null!;

        public void OnWheel(float turns, bool isNew) => Call(isNew);
    }
}
