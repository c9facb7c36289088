using Game.Framework;
using Game.Story;

namespace Tests;

/// <summary>The cards at the begin and the end of a chapter, tapped as a player does.</summary>
public sealed class TitleCardTests : InterfaceTest
{
    private readonly SM_StoryGame _scene;
    private readonly List<string> _told = [];

    public TitleCardTests()
    {
        Scenes.Open("StoryGame");
        Pass(0.1f);
        _scene = Tree.Tagged(GlobalData.Tag_SceneManager)!.Get<SM_StoryGame>()!;
    }

    [Fact]
    public void AChapterBeginsWithATap()
    {
        _scene.CreateGameStartAnimation("1_1", () => _told.Add("black"), () => _told.Add("end"));
        Pass(2.5f);
        _scene.CloseByBackKey();
        Tap(_scene.Node);                               // still out of black
        Pass(1f);
        Assert.True(_scene.goChapStart.Exists());
        Tap(_scene.Node);
        _scene.CloseByBackKey();
        Assert.Empty(_told);
        Pass(3.1f);
        Assert.Equal(["black", "end"], _told);
        Assert.False(_scene.goChapStart.Exists());
    }

    [Theory]
    [InlineData("1_6", "2_1", true)]
    [InlineData("1_5", "1_6", false)]
    public void AChapterEndsWithATap(string stage, string next, bool hasCard)
    {
        _scene.CreateGameClearAnimation(stage, next, () => _told.Add("done"));
        Assert.Equal(hasCard, _told.Count == 0);
        Pass(3.1f);
        Tap(_scene.Node);
        Pass(3.1f);
        Assert.Equal(["done"], _told);
    }
}
