using Game;
using Game.Ui;

namespace Tests;

/// <summary>The scenes in which all controls and effects can be seen.</summary>
public sealed class ControlSceneTests
{
    [Theory]
    [InlineData("Controls")]
    [InlineData("Effects")]
    public void EverythingMovesWithoutAnError(string scene)
    {
        using World world = Open(scene);
        Pass(world, 8f);
        Assert.Empty(world.Log.Errors);
    }

    [Fact]
    public void WhatContentHasBoundTogetherWorksTogether()
    {
        using World world = Open("Controls");
        Pass(world, 0.2f);
        Node sheet = Tree.Find("CanvasUI/Sheet")!;
        Tree.Find("CanvasUI")!.Get<ScrollView>()!.Position = new(0f, 1000f);

        Node cards = sheet.Part("Second/Cards");
        Tap(world, cards.Part("Card_3"));
        Tap(world, cards.Part("Card_2"));
        Assert.Equal("Card_3 Card_1 Card_2", string.Join(' ', cards.Children.ToArray().Select(card => card.Name)));      // the chosen one in front
        Assert.Equal([false, true, false], Enumerable.Range(1, 3).Select(i => sheet.Part($"Second/Words_{i}").Active));

        sheet.Part<Slider>("Second/Wick").Value = 0.75f;
        Pass(world, 0.05f);
        Assert.Equal("75%", sheet.Part<Text>("Second/Light/Share").Value);

        Node lightning = Tree.Find("UI_EffectCanvas/Lightning")!;
        Tap(world, sheet.Part("Second/Sender"));
        Pass(world, 0.3f);
        Assert.False(lightning.Active);
        Pass(world, 0.3f);
        Assert.True(lightning.Active);
        Pass(world, 1f);
        Assert.False(lightning.Active);

        Tap(world, sheet.Part("Second/Lock"));
        Assert.False(sheet.Part<BtnMng>("Second/Sender").IsInteractable);
        Assert.Empty(world.Log.Errors);
    }

    private static World Open(string scene)
    {
        Assert.Empty(WholeContent.Problems);
        return GameStart.Begin(new PlayOptions { Headless = true, Show = scene });
    }

    private static void Tap(World world, Node node)
    {
        Input.Press(0, node.WorldPosition);
        Pass(world, 0.05f);
        Input.Release(0);
        Pass(world, 0.1f);
    }

    private static void Pass(World world, float seconds)
    {
        for (float passed = 0f; passed < seconds - 0.001f; passed += 0.02f)
            world.Frame(0.02f);
    }
}
