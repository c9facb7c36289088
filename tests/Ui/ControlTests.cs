using System.Numerics;
using Game.App;
using Game.Ui;

namespace Tests;

public sealed class ControlTests : InterfaceTest
{
    [Fact]
    public void AMaskCanBeCutByOneThatIsNotAroundIt()
    {
        RectSoftAlphaMask outer = Mask(new Vector2(-100f, 0f), new Vector2(200f, 100f), 1f);
        RectSoftAlphaMask inner = Mask(Vector2.Zero, new Vector2(200f, 100f), 2f);
        Assert.Equal(new Vector2(400f, 200f), inner.GetMaskRect().Size);
        inner.parentMask = outer;
        Assert.Equal(new Rect(new Vector2(-200f, -50f), new Vector2(0f, 50f)), inner.GetMaskRect());

        RectSoftAlphaMask Mask(Vector2 at, Vector2 size, float scale) =>
            new Node("Mask") { Parent = Canvas, Size = size, AnchoredPosition = at, Scale = new Vector2(scale) }.Add<RectSoftAlphaMask>();
    }

    [Theory]
    [InlineData("ui/Button", "ui/button")]
    [InlineData("ui/ButtonLarge", "ui/button_large")]
    [InlineData("ui/RoundButtonRed", "ui/round_red")]
    public void AButtonsLooksAreKnownByTheNameOfItsPicture(string template, string lit)
    {
        Node node = Template.Of(template).Create(Canvas);
        var face = node.Get<ButtonFace>()!;

        face.OnPointerDown(new Pointer(0));
        Assert.Equal($"{lit}_pressed", node.Get<Image>()!.Sprite!.Name);
        face.IsGrey = true;
        Assert.Equal($"{lit}_grey", node.Get<Image>()!.Sprite!.Name);
        face.IsGrey = false;
        face.OnPointerUp(new Pointer(0));
        Assert.Equal(lit, node.Get<Image>()!.Sprite!.Name);
    }

    [Fact]
    public void OfTheTogglesOfAGroupOneIsOnHoweverFastOneTaps()
    {
        Node row = Add("Row", 0f);
        row.Add<ToggleGroupC>();
        ToggleC[] toggles = [.. Enumerable.Range(0, 3).Select(i => Area($"Toggle{i}", i * 200f, row).Add<ToggleC>(toggle =>
        {
            toggle.toggleType = ToggleTypeC.Color;
            toggle.useFade = true;
        }))];
        Pass(0.1f);
        for (int i = 0; i < 100; i++)
            Tap(toggles[World.Chance.Next(3)].Node);
        Tap(toggles[2].Node);
        Pass(0.5f);
        Assert.Equal([false, false, true], toggles.Select(toggle => toggle.isOn));
        Assert.Equal(toggles[2].colorSelected, toggles[2].Get<Image>()!.Color);
        Assert.Equal(toggles[0].colorNormal, toggles[0].Get<Image>()!.Color);

        row.Add<Group>().Interactable = false;
        Tap(toggles[0].Node);
        Assert.False(toggles[0].isOn);
        row.Get<Group>()!.Interactable = true;

        toggles[2].SetDisabled(true);
        Tap(toggles[2].Node);
        Assert.False(toggles[2].isOn);
        toggles[2].SetDisabled(false);
        Assert.Equal(1f, toggles[2].Get<Image>()!.Alpha);
    }

    [Fact]
    public void ALockedToggleIsSeenAndSoItIsAfterwards()
    {
        Node node = Area("Toggle", 0f, Canvas);
        Image front = Area("Front", 0f, node).Get<Image>()!;
        var toggle = node.Add<ToggleC>(own => (own.TargetGraphic, own.sprNormal, own.sprDisabled) = (front, Assets.Sprite("ui/button"), Assets.Sprite("ui/button_grey")));
        Pass(0.1f);
        toggle.SetDisabled(true);
        Assert.Equal(("ui/button_grey", 1f), (front.Sprite?.Name, front.Alpha));
        toggle.SetDisabled(false);
        Assert.Equal(("ui/button", 1f), (front.Sprite?.Name, front.Alpha));
    }

    [Fact]
    public void ATabShowsItsOwnPanelAlsoWhenOneChangesOnesMind()
    {
        ToggleGroup group = Add("Tabs", 0f).Add<ToggleGroup>();
        Node[] panels = [Add("Panel0", 0f), Add("Panel1", 0f)];
        Toggle[] tabs = [.. panels.Select((panel, i) =>
        {
            Toggle tab = Area($"Tab{i}", i * 200f, group.Node).Add<Toggle>(toggle => toggle.IsOn = i == 0);
            tab.Node.Add<UIToggledObjects>(objects =>
            {
                objects.ToggleGroup = group;
                objects.activate = [panel];
                objects._Transition = UIToggledObjects.ObjectTransition.Fade;
            });
            return tab;
        })];
        Pass(0.5f);
        Assert.Equal([true, false], panels.Select(panel => panel.Active));
        Tap(tabs[1].Node);
        Assert.All(panels, panel => Assert.True(panel.Active));
        Tap(tabs[0].Node);
        Tap(tabs[0].Node);
        Pass(0.5f);
        Assert.Equal([true, false], panels.Select(panel => panel.Active));
        Assert.Equal(1f, panels[0].Get<Group>()!.Alpha);
        Assert.Equal([true, false], tabs.Select(tab => tab.IsOn));

        tabs[1].IsOn = true;
        ExtendedBehaviour.TapDisable();                         // as code does that fills the new panel
        Pass(0.2f);
        Assert.False(Taps.Enabled);
        Pass(0.1f);
        Assert.True(Taps.Enabled);
    }

    [Theory]
    [InlineData(80f, true)]
    [InlineData(400f, false)]
    public void WhatFitsIntoItsWindowStandsStill(float length, bool isFixed)
    {
        Node window = Area("Window", 0f, Canvas);
        Node words = Add("Words", 0f);
        words.SetParent(window, keepWorldPlace: false);
        words.SizeDelta = new Vector2(100f, length);
        var view = window.Add<ScrollView>(own => (own.Content, own.BarDown) = (words, Add("Bar", 300f).Add<ScrollBar>()));
        var locks = window.Add<ScrollViewController>(own => (own._ScrollRect, own.EnableVertical) = (view, true));
        Pass(0.1f);
        Assert.Equal(isFixed, locks.GetVerticalFixed);
        float begin = view.Position.Y;
        Input.Press(0, Vector2.Zero);
        foreach (float y in new[] { 0f, 40f, 80f })
        {
            Input.Move(0, new Vector2(0f, y));
            Pass(0.05f);
        }
        Assert.Equal(isFixed, view.Position.Y == begin);
    }

    [Fact]
    public void ASwitchThatIsSetWhileItFadesStandsWhereItWasSet()
    {
        Node area = Area("Switch", 0f, Canvas);
        var onOff = area.Add<SwitchOnOff>(own => (own.Image_On, own.Image_Off) = (new Node("On") { Parent = area }, new Node("Off") { Parent = area }));
        List<bool> told = [];
        onOff.OnClick += told.Add;
        Pass(0.1f);
        Tap(area);
        Tap(area);
        Tap(area);
        onOff.On();
        Pass(1f);
        Assert.Equal([false, true], told);                      // the second tap was part of a double click
        Assert.True(onOff.Image_On.Active);
        Assert.Equal(1f, onOff.Image_On.Get<Group>()!.Alpha);
        Assert.False(onOff.Image_Off!.Active);
    }

    [Fact]
    public void AButtonThatIsSwitchedOffIsDarkWithAllThatIsOnIt()
    {
        Node button = Area("Button", 0f, Canvas);
        Image image = button.Get<Image>()!;
        image.Color = new Color(1f, 0.5f, 0f, 0.5f);
        Text text = new Node("Text") { Parent = button }.Add<Text>(own => own.OutlineColor = Color.White);
        var game = button.Add<BtnMngGame>();
        game.Btn_ClickActive(false);
        game.Btn_ClickActive(false);
        Assert.Equal(new Color(0.6f, 0.3f, 0f), image.Color);
        Assert.Equal(0.6f, text.OutlineColor.G);
        game.Btn_ClickActive(true);
        Assert.Equal((new Color(1f, 0.5f, 0f, 0.5f), Color.White), (image.Color, text.OutlineColor));
    }

    [Fact]
    public void AHeldPlaceCountsAsPressedForTwoSecondsAtMost()
    {
        Node area = Area("Skip", 0f, Canvas);
        var press = area.Add<LongPressGetValue>();
        Pass(0.1f);
        Input.Press(0, Vector2.Zero);
        Pass(1.9f);
        Assert.True(press.isPressDown);
        Pass(0.2f);
        Assert.False(press.isPressDown);
        Input.Release(0);
        Pass(0.1f);
        Input.Press(0, Vector2.Zero);
        Pass(0.1f);
        Assert.True(press.isPressDown);
        Input.Release(0);
        Pass(0.1f);
        Assert.False(press.isPressDown);
    }

    [Theory]
    [InlineData(100, 200, new[] { 0, 2, 5, 7 }, 80)]
    [InlineData(200, 0, new[] { 200, 197, 195, 192 }, 80)]
    public void AFadeGoesByEvenStepsAndSendsItsMessage(byte from, byte to, int[] first, int frames)
    {
        Node node = Area("Fade", 0f, Canvas);
        var image = node.Get<Image>()!;
        Node listener = Area("Listener", 0f, Canvas);
        int clicks = 0;
        listener.Add<Button>().Clicked += () => clicks++;
        var fade = node.Add<UI_Alpha>(own => own.ui_img = image);
        fade.MoveAlpha_SetData(from, to, listener, nameof(Button.Click), 5);
        List<int> seen = [];
        for (int i = 0; i < 4; i++)
        {
            seen.Add((int)MathF.Round(image.Alpha * 255f));
            Pass(0.01f);
        }
        Assert.Equal(first, seen);
        Assert.Equal(0, clicks);
        Pass(frames / 60f);
        Assert.Equal((to, 1, to > 0), ((byte)MathF.Round(image.Alpha * 255f), clicks, node.Active));
    }

    private Node Add(string name, float x) => new(name) { Parent = Canvas, AnchoredPosition = new Vector2(x, 0f), SizeDelta = new Vector2(100f) };

    private static Node Area(string name, float x, Node parent)
    {
        var node = new Node(name) { Parent = parent, AnchoredPosition = new Vector2(x, 0f), SizeDelta = new Vector2(100f) };
        node.Add<Image>().CatchesTaps = true;
        return node;
    }
}
