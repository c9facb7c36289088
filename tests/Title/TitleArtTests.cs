using Game.Framework;
using Game.Story;
using Game.Title;

namespace Tests;

/// <summary>What the title shows at each point of the story.</summary>
public sealed class TitleArtTests() : WorldTest(OpenGame("TitleUI"))
{
    private static readonly string[] People = ["andou", "atori", "kiriko", "konomi", "kyoko", "manager", "menou", "osoto", "ruri", "toru", "hisane"];

    private static TitleAnimation Art => Tree.All<TitleAnimation>().Single();

    /// <summary>Faces: 0 hidden, 1 known, 2 known and marked, 3 the last one.</summary>
    [Theory]
    [InlineData(-1, "00000000000", "manager neko")]
    [InlineData(0, "00000000000", "manager neko")]
    [InlineData(1, "01000100000", "atori neko")]
    [InlineData(2, "11000110100", "osoto neko")]
    [InlineData(3, "11100111100", "ruri neko")]
    [InlineData(4, "11101111110", "menou neko")]
    [InlineData(5, "11111111110", "kiriko neko")]
    [InlineData(6, "11111111110", "osoto neko")]
    [InlineData(7, "12111112110", "center")]
    [InlineData(8, "11113111110", "")]
    public void PortholesFillAndThePairChanges(int title, string faces, string figures)
    {
        Art.ChangeTitle(title);
        Assert.Equal((faces, figures), (string.Concat(People.Select(FaceOf)), Figures()));
        Assert.Equal((title == 7, title == 8), (Art.Node.Part("SpotLight").Active, Art.Node.Part("Flames/mv_flame_neko").Active));
    }

    [Fact]
    public void TheLastPortholeBelongsToTheExtraChapter()
    {
        new Node("Progress").AddToScene().Add<StageDataManager>();
        PPManager.SetJson(PPKey.json_StoryNormalStage("shuttle_7"), new StoryNormalStage_Json { Release = StageReleaseLevel.Cleared });
        Art.ChangeTitle(4);
        Assert.Equal('0', FaceOf("hisane"));
        Art.ChangeTitle(5);
        Assert.Equal('1', FaceOf("hisane"));
    }

    private static char FaceOf(string person)
    {
        Node frame = Art.Node.Part($"Flames/mv_flame_{person}");
        return frame.Get<Image>()!.Sprite!.Name.Split('_')[^1] switch
        {
            "no" => '0',
            "clear" => '3',
            _ => frame.Find("after_blood") is { Active: true } ? '2' : '1',
        };
    }

    private static string Figures() => Art.Node.Part("Charas/center").Active
        ? "center"
        : string.Join(' ', ((string[])["right", "left"]).Select(side => Art.Node.Part($"Charas/{side}")).Where(side => side.Active)
            .Select(side => side.Children[^1].Get<Puppet>()!.Skeleton));
}
