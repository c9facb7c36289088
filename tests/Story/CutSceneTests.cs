using System.Globalization;
using System.Numerics;
using Game.Story;

namespace Tests;

/// <summary>Moving pictures with a course of their own: a finger that is held skips them, and they end once.</summary>
public sealed class CutSceneTests() : StoryTest("still_1_1")
{
    private readonly List<string> _ends = [];

    /// <summary>Two seconds long. The finger is down from one time to another.</summary>
    [Theory]
    [InlineData(9f, 9f, "2.0")]
    [InlineData(0.1f, 1.2f, "2.0")]         // what begins before the scene can be skipped does not count
    [InlineData(0.6f, 1.5f, "2.0")]         // not held long enough
    [InlineData(0.6f, 3f, "1.6")]
    [InlineData(0.97f, 3f, "2.0")]          // both in one moment
    public void AFingerThatIsHeldEndsItOnce(float down, float up, string end)
    {
        Scene.MainController.ChangeUIMode(GameMainController.GameUIMode.FullScreenUI);
        var scene = new TwoSeconds();
        double start = Clock.Time;
        scene.Ended = () => _ends.Add((Clock.Time - start).ToString("0.0", CultureInfo.InvariantCulture));
        new Node("Still") { Parent = Scene.StillController.StillPanel }.Add(scene);
        for (float time = 0f; time < 4f; time += 1 / 60f)
        {
            if (MathF.Abs(time - down) < 0.008f)
                Input.Press(0, Vector2.Zero);
            if (MathF.Abs(time - up) < 0.008f)
                Input.Release(0);
            Pass(1 / 60f);
        }
        Assert.Equal([end], _ends);
        Assert.Null(Scene.StillController.StillPanel.Get<InvisibleGraphic>());
        Assert.Empty(Scene.SceneObject.Panel_UIFront!.Children);
    }

    [Fact]
    public void WhatTheSceneHasPutUpGoesWithIt()
    {
        Node menu = Scene.SceneObject.CanvasUI!.Part("SideMenu");
        Node still = Scene.StillController.InitSpine("still_1_1")!;
        Pass(1f);
        Assert.False(menu.Active);
        Assert.NotEmpty(Scene.SceneObject.Panel_UIFront!.Children);
        still.Destroy();
        Pass(0.1f);
        Assert.True(menu.Active);
        Assert.DoesNotContain(Scene.SceneObject.Panel_UIFront!.Children, child => child.Active && child.Find("Set") is not null);
    }

    private sealed class TwoSeconds : GameSpineAnimationBase
    {
        public Action Ended { get; set; } = () => { };

        protected override void OnStart() => Wait(2f, Finish);

        protected override void EndAnimation() => Ended();
    }
}
