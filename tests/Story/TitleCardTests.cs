using System.Numerics;
using Game.App;
using Game.Story;
using Game.Ui;

namespace Tests;

/// <summary>The cards at the start and end of a chapter, and after a lost stage.</summary>
public sealed class TitleCardTests() : StoryTest("gameanimation", "ui")
{
    private readonly List<string> _calls = [];

    [Fact]
    public void AChapterBeginsWithATap()
    {
        Scene.CreateGameStartAnimation("1_1", () => _calls.Add("black"), () => _calls.Add("end"));
        Pass(2.5f);
        Scene.CloseByBackKey();
        Tap(Scene.Node);                                // it is still fading in from black
        Pass(1f);
        Assert.True(Scene.goChapStart.Exists());
        Tap(Scene.Node);
        Scene.CloseByBackKey();
        Assert.Empty(_calls);
        Pass(3.1f);
        Assert.Equal(["black", "end"], _calls);
        Assert.False(Scene.goChapStart.Exists());
    }

    [Theory]
    [InlineData("1_6", "2_1", true)]
    [InlineData("1_5", "1_6", false)]
    public void AChapterEndsWithATap(string stage, string next, bool hasCard)
    {
        Scene.CreateGameClearAnimation(stage, next, () => _calls.Add("done"));
        Assert.Equal(hasCard, _calls.Count == 0);
        Pass(3.1f);
        Tap(Scene.Node);
        Pass(3.1f);
        Assert.Equal(["done"], _calls);
    }

    [Theory]
    [InlineData("2_23", "gameover", 7f, 0.3f, enumStageStatus.Clear)]
    [InlineData("8_14", "gameover", 5.7f, 3.6f, enumStageStatus.Clear)]
    [InlineData("2_23", "gameovered1", 7f, 0.3f, enumStageStatus.Lock)]
    public void ALostStageEndsWithATap(string stage, string nextTag, float untilTap, float afterTap, enumStageStatus status)
    {
        StageDataManager.SODB_StoryStatus.SODataBase.Add(new StoryStatus { StoryNo = stage });
        StageDataManager.Instance!.Init_Start();
        Scene.EndGameController_.ProcessEndGame(stage, new GameCSVData { Index_NextTag = nextTag });
        while (Scene.SceneObject.Panel_UIEffect!.Children.Count == 0)
            Pass(0.1f);
        Puppet ship = Scene.SceneObject.Panel_UIEffect.GetBelow<Puppet>()!;
        Pass(1.3f);
        Vector2 begin = ship.PlaceOf("ship").Position;
        Pass(0.4f);
        Assert.InRange(Vector2.Distance(begin, ship.PlaceOf("ship").Position), 1f, 120f);      // it starts from the position at which it was visible
        Assert.Equal(stage == "8_14" ? 0.8f : 0.4f, AudioManager.AudioManagerInstance!.PlayingSounds.Single(sound => sound.AudioID.Contains("gameover")).VolumeItem);
        untilTap -= 1.7f;
        Pass(untilTap - 0.5f);
        Tap(Scene.Node);                                // there is nothing to tap yet
        Pass(0.6f);
        Assert.False(SceneLoadManager.Instance!.isSceneLoading);
        Scene.CloseByBackKey();
        Pass(afterTap);
        Assert.Equal((true, SceneName.StorySelect), (SceneLoadManager.Instance.isSceneLoading, SceneLoadManager.Instance.GetNextSceneName()));
        Assert.Equal(status, StageDataManager.Instance.GetStatusOfStage(stage));
    }
}
