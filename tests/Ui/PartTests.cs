using System.Numerics;
using Game.Ui;

namespace Tests;

public sealed class PartTests : WorldTest
{
    public PartTests() : base(OpenGame("Effects"))
    {
        Frame(0f);
    }

    [Fact]
    public void EverythingMovesWithoutAnError() => Pass(8f);

    [Fact]
    public void AListHidesCellsAndUsesThemAgain()
    {
        Node node = new Node("List").AddToScene();
        var grid = node.Add<GridLayout>();
        var list = node.Add<Numbers>(own => (own.grid, own.cellTemplate) = (grid, Template.Of("ui/BodyText")));
        string[] shown = [.. new[] { 3, 5, 2, 4, 0, 1 }.Select(count =>
        {
            list.Count = count;
            list.Refresh();
            return string.Join(' ', node.Children.ToArray().Where(cell => cell.Active).Select(cell => cell.Get<Text>()!.Value));
        })];
        Assert.Equal(["0 1 2", "0 1 2 3 4", "0 1", "0 1 2 3", "", "0"], shown);
        Assert.Equal(5, node.Children.Count);
        list.ClearAllCells();
        Assert.Empty(node.Children.ToArray());
    }

    [Fact]
    public void TheChosenTabLiesOnTop()
    {
        Node row = new Node("Row").AddToScene();
        Node[] nodes = [.. Enumerable.Range(0, 3).Select(i => Template.Of("ui/Tab").Create(row, tab => tab.Name = $"{i}"))];
        string told = "";
        var tabs = row.Add<TabsButton>(own => own.TabButton = [.. nodes.Select(node => node.Get<Image>()!)]);
        tabs.SetTabButtonEvent(1, index => told += index);
        Assert.Equal("021", Order(row));
        nodes[1].Get<Button>()!.Click();            // it is already selected
        nodes[0].Get<Button>()!.Click();
        Assert.Equal(("120", "0"), (Order(row), told));
        Assert.Equal([GlobalColor.Black, GlobalColor.White], new[] { 0, 1 }.Select(i => nodes[i].Children[0].Get<Text>()!.Color));
    }

    [Fact]
    public void TheDotOfThePresentPageIsLit()
    {
        var dots = Template.Of("ui/Dots").Create().Get<Banner_FooterIcon_Controller>()!;
        dots.InitCreateIcon(5);
        dots.InitCreateIcon(3);
        Assert.Equal("ui/dot_on ui/dot ui/dot", Shown());
        dots.UpdateIconImage(2);
        Assert.Equal("ui/dot ui/dot ui/dot_on", Shown());

        string Shown() => string.Join(' ', dots.Node.Children.ToArray().Select(dot => dot.Get<Image>()!.Sprite!.Name));
    }

    [Theory]
    [InlineData(0.125f, "12%", 0.125f)]
    [InlineData(0.375f, "38%", 0.375f)]
    [InlineData(1f, "100%", 1f)]
    [InlineData(0f, "0%", 0.5f)]                    // the last drop stays visible
    public void ABarTellsItsShare(float progress, string text, float filled)
    {
        Node node = new Node("Bar").AddToScene();
        new Node("ProgressMiddle") { Parent = node }.Add<Image>().Fill = 0.5f;
        var label = new Node("Label") { Parent = node }.Add<Text>();
        node.Add<ProgressBar>(bar => bar._text = label).SetProgress(progress, tween: false);
        Assert.Equal((text, filled), (label.Value, node.Part<Image>("ProgressMiddle").Fill));
    }

    [Fact]
    public void ABarInTheWorldGrowsAndFades()
    {
        var front = new Node("Front").AddToScene().Add<WorldSprite>(sprite => sprite.Color = GlobalColor.Red);
        var bar = new Node("Bar").AddToScene().Add<ProgressBarSpriteMask>(own => own._imageForeground = front);
        bar.SetProgress(0.3f);
        Assert.Equal(new Vector2(0.3f, 1f), front.Node.Scale);
        bar.DisableBarAnimation();
        Play(0.3f);
        Assert.Equal(GlobalColor.Red.WithAlpha(0f), front.Color);
        bar.DisableBar();
        bar.EnableBar();
        Play(0.3f);
        Assert.Equal(Color.White, front.Color);
    }

    [Fact]
    public void AnAtlasIsAskedByName()
    {
        Node node = new Node("Button") { SizeDelta = new Vector2(10f) }.AddToScene();
        var atlas = node.Add<AtlasData>(own => own.mListSprite = [Assets.Sprite("ui/coin"), Assets.Sprite("ui/button"), Assets.Sprite("ui/button_pressed")]);
        var image = node.Add<Image>();
        var view = node.Add<UIAtlasImage>(own => own.Atlas = atlas);
        view.SetImage("button", setNativeSizeFlg: true);
        view.SetImage("nobody knows this", setNativeSizeFlg: true);
        Assert.Equal(("ui/button", 1, new Vector2(400f, 120f)), (image.Sprite!.Name, view.CurrentSpriteIndex, node.Size));
        Assert.Equal("button", node.Add<UIAtlas>().GetSpriteName);
        view.CurrentSpriteIndex = 0;
        view.UpdateSeletedImage(force: false);
        Assert.Equal("ui/coin", image.Sprite.Name);
    }

    private void Play(float seconds)
    {
        for (float time = 0f; time < seconds; time += 0.02f)
            Frame(0.02f);
    }

    private static string Order(Node row) => string.Concat(row.Children.ToArray().Select(tab => tab.Name));

    private sealed class Numbers : UIList<Text>
    {
        public int Count;

        protected override int NumberOfCells() => Count;

        protected override void UpdateCell(int index, Text cell) => cell.Value = $"{index}";
    }
}
