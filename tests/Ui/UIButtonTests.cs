using System.Numerics;
using Game.Ui;

namespace Tests;

public sealed class UIButtonTests : WorldTest
{
    private readonly Node _node;
    private int _clicks;

    public UIButtonTests() : base(frameSeconds: 0.02f)
    {
        _node = new Node("Button") { SizeDelta = new Vector2(100) }.AddToScene();
        new Node("MainEventSystem").AddToScene().Add<MainEventSystem>();
        _node.Add<Image>().CatchesTaps = true;
    }

    [Theory]
    [InlineData(ButtonElastic.enumButtonAnimation.None)]
    [InlineData(ButtonElastic.enumButtonAnimation.ScaleA)]
    [InlineData(ButtonElastic.enumButtonAnimation.EffectA)]
    public void ATapClicksOnceWhateverThePressLooksLike(ButtonElastic.enumButtonAnimation animation)
    {
        Add(button => button.enButtonAnimation = animation);
        Hold(0.1f);
        Pass(2f);
        Assert.Equal(1, _clicks);
        Assert.True(Taps.Enabled);
        Assert.Equal(Vector2.One, _node.Scale);
    }

    [Fact]
    public void NothingElseCanBeTappedUntilThePressEffectHasClicked()
    {
        Add(button => button.enButtonAnimation = ButtonElastic.enumButtonAnimation.EffectA);
        Hold(0.1f);
        while (_clicks == 0)
        {
            Assert.False(Taps.Enabled);
            Pass(0.02f);
        }
        Assert.True(Taps.Enabled);
    }

    [Theory]
    [InlineData(false)]                         // if the click itself blocks taps, they stay blocked
    [InlineData(true)]
    public void APressThatTakesTheTapsGivesThemBackBeforeItClicks(bool isCutShort)
    {
        Add(button =>
        {
            button.enButtonAnimation = ButtonElastic.enumButtonAnimation.EffectA;
            button.Clicked += () => MainEventSystem.Instance!.TapEnabled = false;
        });
        Hold(0.1f);
        Assert.False(Taps.Enabled);
        if (isCutShort)
            _node.Destroy();
        Pass(2f);
        Assert.Equal((isCutShort, isCutShort ? 0 : 1), (Taps.Enabled, _clicks));
    }

    [Theory]
    [InlineData(0.9f, 0)]
    [InlineData(1.2f, 10)]
    public void AHeldButtonRepeatsAfterASecondUntilItIsLetGo(float seconds, int clicks)
    {
        Add(button => button.ButtonType = UIButton.enumButtonType.OnPress);
        Hold(seconds);
        Pass(1f);
        Assert.InRange(_clicks, clicks - 1, clicks + 1);
    }

    [Fact]
    public void AHeldButtonRestsWhenTapsGoOffUnderTheFinger()
    {
        Add(button => button.ButtonType = UIButton.enumButtonType.OnPress);
        Input.Press(0, Vector2.Zero);
        Pass(1.2f);
        Taps.Enabled = false;
        Pass(0.1f);
        int before = _clicks;
        Input.Release(0);
        Taps.Enabled = true;
        Pass(1f);
        Assert.Equal(before, _clicks);
    }

    [Theory]
    [InlineData(0.3f, 0f, 1)]
    [InlineData(0.3f, 40f, 2)]                  // meant for something else
    [InlineData(0.6f, 0f, 2)]
    public void ADoubleClickCanCountAsOne(float between, float distance, int clicks)
    {
        Add(button => button.IgnoresSecondClick = true);
        Hold(0.1f);
        Pass(between - 0.1f);
        Input.Press(0, new Vector2(distance, 0f));
        Input.Release(0);
        Pass(0.1f);
        Assert.Equal(clicks, _clicks);
    }

    /// <summary>He scrolls a list, and then clicks what has come to rest under the mouse.</summary>
    [Fact]
    public void TheClickAfterADragIsNoSecondOne()
    {
        Add(button => button.IgnoresSecondClick = true);
        _node.AnchoredPosition = new Vector2(200f, 0f);
        _node.Add<ScrollView>(view => view.Content = new Node("Content") { SizeDelta = new Vector2(500), Parent = _node });
        Input.Press(0, new Vector2(200f, 0f));
        Pass(0.1f);
        Input.Move(0, Vector2.Zero);
        Pass(0.1f);
        Input.Release(0);
        _node.AnchoredPosition = Vector2.Zero;
        Pass(0.1f);
        Hold(0.1f);
        Assert.Equal(1, _clicks);
    }

    [Theory]
    [InlineData(true, false, 0)]
    [InlineData(false, false, 1)]               // grey, but it can still tell the player why
    [InlineData(true, true, 1)]
    public void AGreyButtonIsDarkerUntilItIsLitAgain(bool isLocked, bool isLitAgain, int clicks)
    {
        Image lit = _node.Get<Image>()!;
        lit.Color = new Color(1f, 0.5f, 0f);
        Image hidden = new Node("Hidden") { Parent = _node }.Add<Image>(image => image.Color = new Color(1f, 1f, 1f, 0f));
        UIButton button = Add();
        button.GreyedOut(true, isLocked);
        button.GreyedOut(true, isLocked);
        Assert.Equal(0.6f, lit.Color.R, 0.001f);
        Assert.Equal(1f, hidden.Color.R);
        if (isLitAgain)
            button.GreyedOut(false);
        Assert.Equal(isLitAgain ? 0.5f : 0.3f, lit.Color.G, 0.001f);
        Hold(0.1f);
        Assert.Equal(clicks, _clicks);
    }

    private UIButton Add(Action<UIButton>? set = null)
    {
        var button = _node.Add(set);
        button.Clicked += () => _clicks++;
        Frame(0.02f);
        return button;
    }

    private void Hold(float seconds)
    {
        Input.Press(0, Vector2.Zero);
        Pass(seconds);
        Input.Release(0);
        Pass(0.02f);
    }
}
