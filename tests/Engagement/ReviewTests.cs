using Game.App;
using Game.Engagement;
using Game.Framework;

namespace Tests;

/// <summary>The visitors' book that is held out at the end of some chapters.</summary>
public sealed class ReviewTests() : StoryTest("gameanimation", "ui")
{
    private int _ends;

    private ReviewPopup_Mng? Prompt => Scene.SceneObject.Panel_UIEffect!.GetBelow<ReviewPopup_Mng>();

    [Theory]
    [InlineData("2_20", "3_1", "", true)]
    [InlineData("2_20", "3_1", "3", true)]
    [InlineData("2_20", "3_1", "4", false)]             // has written
    [InlineData("1_6", "2_1", "", false)]
    public void SomeChaptersEndWithAQuestion(string stage, string next, string answer, bool isAsked)
    {
        EndChapter(stage, next, answer);
        Assert.Equal(isAsked, Prompt is not null);
        Pass(3.1f);
        Assert.Equal(isAsked ? 0 : 1, _ends);
    }

    [Theory]
    [InlineData("", "")]
    [InlineData("0", "1")]
    [InlineData("2", "3")]
    [InlineData("3", "3")]
    public void WhoPutsItOffGoesOn(string answer, string expected)
    {
        EndChapter("2_20", "3_1", answer);
        Pass(2f);
        Tap(Prompt!.uibBtn_L.Node);
        Pass(2.4f);
        Assert.Equal(expected, PPManager.GetString(PPKey.string_Game_Review));
        Assert.Equal((true, SceneName.StorySelect), (SceneLoadManager.Instance!.isSceneLoading, SceneLoadManager.Instance.GetNextSceneName()));
    }

    [Theory]
    [InlineData(0)]                                     // the page never came before the game
    [InlineData(1)]
    [InlineData(2)]
    public void WhoWritesIsThankedAndTheChapterEnds(int journeys)
    {
        EndChapter("2_20", "3_1", "1");
        Pass(2f);
        Tap(Prompt!.uibBtn_R.Node);
        Assert.Equal("4", PPManager.GetString(PPKey.string_Game_Review));
        for (int i = 0; i < journeys; i++)
        {
            World.Focus(false);
            Pass(8f);
            Assert.Equal(i > 0, Prompt.CG.Interactable);
            World.Focus(true);
            Pass(1f);
        }
        Pass(3.5f);
        Assert.False(Prompt.uibBtn_R.Node.Active);
        Tap(Prompt.uibBtn_L.Node);
        World.Focus(false);
        World.Focus(true);
        Pass(3f);
        Assert.Null(Prompt);
        Tap(Scene.Node);
        Pass(3.1f);
        Assert.Equal((1, (ReviewPopup_Mng?)null), (_ends, Prompt));
    }

    private void EndChapter(string stage, string next, string answer)
    {
        PPManager.SetString(PPKey.string_Game_Review, answer);
        Scene.CreateGameClearAnimation(stage, next, () => _ends++);
        Pass(3.1f);
        Tap(Scene.Node);
        Pass(0.1f);
    }
}
