using System.Numerics;
using Game.Title;

namespace Tests;

public sealed class MovingTitleTests : WorldTest
{
    private static readonly string[] Clips =
        ["Bg", "Mai", "Mai_ed12", "Imigo", "Imigo_ed9", "Imigo_ed12", "yuma", "ima", "ima_2_8", "tagata", "kuro", "shiro"];

    private readonly GA_Title_Mng _title;

    public MovingTitleTests()
    {
        Node root = new Node("Title").AddToScene();
        _title = new GA_Title_Mng
        {
            skanime = Figure(root),
            skanime_ura = Figure(root),
            goTitle = new Node("Front"),
            goUraTitle = new Node("Behind"),
            trsMove_Allclear = new Node("Mover"),
            goRedPointUnder = new Node("Under"),
            goRedPointUp = new Node("Up"),
            strTitlePetern = ["defo", "ed9", "ura_2_8", "all_clear", "nothing"],
        };
        foreach (Node part in (Node[])[_title.goTitle, _title.goUraTitle, _title.trsMove_Allclear, _title.goRedPointUnder, _title.goRedPointUp])
            part.SetParent(root, keepWorldPlace: false);
        root.Add(_title);
        Frame();
    }

    [Theory]
    [InlineData(0, "Bg", "", "Front Under")]
    [InlineData(1, "Bg Mai Imigo_ed9 tagata kuro shiro", "", "Front Under")]
    [InlineData(2, "", "Bg yuma ima_2_8 tagata kuro shiro", "Behind Up")]
    [InlineData(3, "Bg Mai_ed12 Imigo_ed12 tagata kuro shiro", "Bg yuma ima_2_8 tagata kuro shiro", "Front Behind")]
    public void APatternIsASetOfMovements(int pattern, string front, string behind, string shown)
    {
        _title.ChangeTitleView(pattern);
        Assert.Equal((front, behind), (Playing(_title.skanime), Playing(_title.skanime_ura)));
        Assert.Equal(shown.Split(' ').Order(), _title.Node.Children.Where(part => part.Active && part.Name is not ("Mover" or "Figure")).Select(part => part.Name).Order());
    }

    /// <summary>Nothing else is shown during the animation of the ending. After it, the other side of the title is removed.</summary>
    [Fact]
    public void TheEndPassesBySlowly()
    {
        _title.ChangeTitleView(3);
        _title.PlayMoveAllClear();
        Pass(8f, 0.05f);
        _title.ChangeTitleView(0);
        Assert.Equal(6, Playing(_title.skanime).Split(' ').Length);
        Assert.InRange(_title.trsMove_Allclear.LocalPosition.Y, -1100f, -25f);
        Pass(6f, 0.05f);
        Assert.False(_title.goUraTitle.Exists());
        Assert.Equal(-1125f, _title.trsMove_Allclear.LocalPosition.Y, 0.5f);
    }

    private static Puppet Figure(Node root)
    {
        var node = new Node("Figure");
        node.SetParent(root, keepWorldPlace: false);
        Puppet puppet = node.Add<Puppet>();
        puppet.Take(new Skeleton
        {
            Box = new Rect(Vector2.Zero, Vector2.One),
            Bones = [new("body", -1, Vector2.Zero)],
            Parts = [],
            Clips = [.. Clips.Select(name => new PuppetClip(name, 1f, []))],
        });
        return puppet;
    }

    private static string Playing(Puppet puppet) => string.Join(' ', Enumerable.Range(0, 6).Select(track => puppet.Current(track)?.Name).Where(name => name is not null));
}
