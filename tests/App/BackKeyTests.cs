using Game.App;
using Game.Framework;
using Game.Story;

namespace Tests;

public sealed class BackKeyTests : GameOnServers
{
    private const int NoLesson = 99;

    public BackKeyTests()
    {
        NewPlayer();
        ReadAllNews();
        GoToTitle();
    }

    /// <summary>If nothing is open, the key goes back, or asks whether to quit the game. Only the lesson on the stage chart cannot be left with it.</summary>
    [Theory]
    [InlineData(SceneName.Title, NoLesson, "quits")]
    [InlineData(SceneName.Title, 10, "quits")]
    [InlineData(SceneName.Home, NoLesson, "quits")]
    [InlineData(SceneName.Shop, 50, "Home")]
    [InlineData(SceneName.Gallery, NoLesson, "Home")]
    [InlineData(SceneName.Mission, 40, "Home")]
    [InlineData(SceneName.StorySelect, 20, "Home")]
    [InlineData(SceneName.StorySelect, 21, "stays")]
    [InlineData(SceneName.MiniGame, NoLesson, "Home")]
    [InlineData(SceneName.MiniGame, 40, "Home")]
    public void TheKeyGoesBackWhereTheSceneDoes(SceneName scene, int lesson, string result)
    {
        PPManager.SetInt(PPKey.int_Tutorial_StorySelect, lesson);
        SceneLoadManager.Instance!.LoadScene(scene);
        Until(() => Scenes.Active == scene.ToString() && Taps.Enabled);
        Wait(1);
        Press();
        if (result == "quits")
        {
            Assert.Equal("stays", Result());
            AppScene.Popup!.GetShowPopupObjct()!.Get<PopUpManager>()!.Btn_Click_Event((int)PopupBtnIndex.Btn1);
            Wait(0.5);
        }
        Assert.Equal(result, Result());
    }

    [Fact]
    public void TheKeyClosesThePopupThenTheSceneThenTheFullScreen()
    {
        SceneLoadManager.Instance!.LoadScene(SceneName.Shop);
        Until(() => Scenes.Active == "Shop" && Taps.Enabled);
        FullScreen.IsOn = true;
        AppScene.Popup!.ShowPopupText(Popup.S, "", "", "btn_close");
        Wait(0.5);
        Press();
        Wait(0.5);
        Assert.Equal((false, true), (AppScene.Popup.isHavePopupShowing, Device.Current.IsFullScreen));
        for (int i = 0; i < 10; i++)
            Press();                                    // some players press it until they are in the lobby, and a few times more
        Assert.Equal(("Home", false, true), (Scenes.Active, AppScene.Popup.isHavePopupShowing, Device.Current.IsFullScreen));
        Wait(1);
        Press();
        Assert.Equal((false, false), (AppScene.Popup.isHavePopupShowing, Device.Current.IsFullScreen));
    }

    /// <summary>The player keeps pressing the key until the next scene is there, and for half a second longer.</summary>
    [Fact]
    public void WhileASceneChangesTheKeyDoesNothing()
    {
        SceneLoadManager.Instance!.LoadScene(SceneName.Home);
        Until(() => Scenes.Active == "Home" && Taps.Enabled);
        Wait(1);
        SceneLoadManager.Instance.LoadScene(SceneName.Shop);
        Until(() =>
        {
            Input.Key("Escape", isDown: Clock.Frame % 2 == 0);
            return Scenes.Active == "Shop" && !SceneLoadManager.Instance.IsOnTheWay;
        });
        Assert.Equal("stays", Result());
    }

    /// <summary>The loading scene can only be left through its popups.</summary>
    [Fact]
    public void BetweenTwoScenesTheKeyOnlyAnswersPopups()
    {
        SceneLoadManager.Instance!.LoadScene(SceneName.Home);
        Until(() => Scenes.Active == "Home" && Taps.Enabled);
        Network.IsCut = true;
        SceneLoadManager.Instance.LoadScene(SceneName.Shop);
        Until(() => Scenes.Active == "Load");
        Press();
        Assert.Equal("Shop", Result());
        Until(() => AppScene.Popup!.isHavePopupShowing);
        Wait(0.5);
        Press();
        Press();
        Until(() => Scenes.Active == "Title");
        Assert.False(Device.Current.IsQuitting);
    }

    /// <summary>
    /// In the middle of a stage, closing the window asks first. It closes at once if the player clicks again, if he could not answer, or if the stage is over.
    /// </summary>
    [Theory]
    [InlineData(SceneName.StoryGame, true, 2)]
    [InlineData(SceneName.StoryGame, false, 1)]
    [InlineData(SceneName.StoryGame, true, 1, true)]
    [InlineData(SceneName.Home, true, 1)]
    public void TheWindowCloses(SceneName scene, bool canAnswer, int clicks, bool isOver = false)
    {
        SceneLoadManager.Instance!.LoadScene(scene);
        Until(() => Scenes.Active == scene.ToString() && Taps.Enabled);
        Tree.Find("SceneManager")?.Get<SM_StoryGame>()?.IsOver = isOver;
        Wait(1);
        using IDisposable? block = canAnswer ? null : Taps.Block();
        for (int i = 1; i <= clicks; i++)
        {
            Assert.False(Device.Current.IsQuitting);
            Device.Current.Close();
            Wait(0.5);
        }
        Assert.True(Device.Current.IsQuitting);
    }

    private static string Result()
    {
        if (Device.Current.IsQuitting)
            return "quits";
        SceneName next = SceneLoadManager.Instance!.GetNextSceneName();
        return next == SceneName.None ? "stays" : next.ToString();
    }

    private void Press()
    {
        Input.Key("Escape", isDown: true);
        Wait(0.3);
        Input.Key("Escape", isDown: false);
    }
}
