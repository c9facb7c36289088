using Game.Story;

namespace Tests;

/// <summary>Pictures over the stage, and what happens if one is missing.</summary>
public sealed class StillTests() : StoryTest("insert", "shadow_play")
{
    private GameStillController Stills => Scene.StillController;

    [Fact]
    public void OnePictureTakesThePlaceOfAnother()
    {
        Stills.InitStill("insert_tag_1");
        Pass(0.6f);
        Node tag = Assert.Single(Shown());
        Stills.InitStill("insert_tag_1");
        Stills.InitStill("insert_wick_1-insert_lost");
        Pass(0.25f);
        Assert.Equal([tag.Name, "insert_wick_1-insert_lost"], Shown().Select(still => still.Name));
        Assert.True(Shown()[1].Find("Text") is { Active: true, Index: var notice } && notice == Shown()[1].Children.Count - 1);       // it is in front
        Pass(0.3f);
        Assert.Equal([0f, 1f], Shown().Select(still => still.Get<Group>()!.Alpha));
        Stills.InitStill("");
        Pass(0.1f);
        Assert.Empty(Shown());
        World.Log.Clear();

        Node[] Shown() => [.. Stills.InsertPanel.Children];
    }

    [Theory]
    [InlineData(0f)]
    [InlineData(0.5f)]
    public void AfterATalkThePictureHidesWhoLeavesBehindIt(float secondsToNextTalk)
    {
        Stills.InitStill("insert_tag_1");
        Pass(0.6f);
        Node tag = Stills.InsertPanel.Children[0];
        Stills.FadeAway();
        Pass(0.15f);
        Assert.InRange(tag.Get<Group>()!.Alpha, 0.8f, 0.99f);
        Pass(secondsToNextTalk);
        Stills.InitStill("insert_wick_1");
        Pass(0.6f);
        Assert.Equal(("insert_wick_1", 1f), (Assert.Single(Stills.InsertPanel.Children.ToArray()).Name, Stills.InsertPanel.Children[0].Get<Group>()!.Alpha));
    }

    /// <summary>A small picture is shown on black, a wide one fills the whole place.</summary>
    [Theory]
    [InlineData("insert_tag_1", "Background")]
    [InlineData("insert_opposite_1", "insert_opposite_1")]
    public void NothingIsSeenBesideAPicture(string picture, string cover)
    {
        Stills.InitStill(picture);
        foreach ((int width, int height) in (ReadOnlySpan<(int, int)>)[(1024, 768), (1600, 1000), (1389, 642)])
        {
            Screen.Resize(width, height);
            Pass(0.1f);
            Node node = Stills.InsertPanel.Children[0].Part(cover);
            Rect seen = node.Rect.Transform(node.ToWorld);
            Assert.True(seen.Contains(Screen.Size / 2f) && seen.Contains(-Screen.Size / 2f), $"{width} x {height}: {seen} does not cover {Screen.Size}");
        }
    }

    [Fact]
    public void AMovingPictureGoesWhenItHasPlayed()
    {
        bool isOver = false;
        Node still = Stills.InitSpine("shadow_play", "play", () => isOver = true)!;
        Group place = Scene.SceneObjects.goPanel_Background.Get<Group>()!;
        Assert.Equal((true, false, 0f), (Stills.BlackPanel.Active, isOver, place.Alpha));
        Pass(12.5f);
        Assert.Equal((true, false, 1f), (Stills.BlackPanel.Active, isOver, place.Alpha));       // the place is back before the film ends, so that its pictures can be loaded
        Pass(1f);
        Assert.Equal((true, false, false), (isOver, still.Exists(), Stills.BlackPanel.Active));
    }

    /// <summary>The first film exists, but does not have this movement; the other one does not exist.</summary>
    [Theory]
    [InlineData("shadow_play", "fly")]
    [InlineData("shadow_play", "")]
    [InlineData("shadow_play", null)]
    [InlineData("lost_play", "play")]
    [InlineData("lost_play", null)]
    public void WhatCannotBePlayedCountsAsPlayed(string name, string? animation)
    {
        int ends = 0;
        Assert.Null(animation is null ? Stills.InitSpine(name, () => ends++) : Stills.InitSpine(name, animation, () => ends++));
        Pass(0.1f);
        Assert.Equal((1, false, 0), (ends, Stills.BlackPanel.Active, Stills.StillPanel.Children.Count));
        Assert.NotEmpty(World.Log.Errors);
        World.Log.Clear();
    }

    [Theory]
    [InlineData("zinmon")]
    [InlineData("miss")]
    public void NobodyWaitsForAnEffectThatHasNotCome(string effect)
    {
        int ends = 0;
        Scene.EffectController.setDispEffect(effect, () => ends++);
        Pass(1.5f);
        Assert.Equal((1, true, false), (ends, Taps.Enabled, Scene.EffectController.bFastLock));
        World.Log.Clear();
    }
}
