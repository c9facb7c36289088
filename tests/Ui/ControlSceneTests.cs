using Game.Ui;

namespace Tests;

/// <summary>The scene that shows all controls.</summary>
public sealed class ControlSceneTests() : WorldTest(OpenGame("Controls"))
{
    [Fact]
    public void EverythingMovesWithoutAnError() => Pass(8f);

    [Fact]
    public void WhatContentHasBoundTogetherWorksTogether()
    {
        Pass(0.2f);
        Node sheet = Tree.Find("CanvasUI/Sheet")!;
        Tree.Find("CanvasUI")!.Get<ScrollView>()!.Position = new(0f, 1000f);

        Node cards = sheet.Part("Second/Cards");
        Tap(cards.Part("Card_3"));
        Tap(cards.Part("Card_2"));
        Assert.Equal("Card_3 Card_1 Card_2", string.Join(' ', cards.Children.ToArray().Select(card => card.Name)));      // the selected one is in front
        Assert.Equal([false, true, false], Enumerable.Range(1, 3).Select(i => sheet.Part($"Second/Words_{i}").Active));

        sheet.Part<Slider>("Second/Wick").Value = 0.75f;
        Pass(0.05f);
        Assert.Equal("75%", sheet.Part<Text>("Second/Light/Share").Value);

        Node lightning = Tree.Find("UI_EffectCanvas/Lightning")!;
        Tap(sheet.Part("Second/Sender"));
        Pass(0.3f);
        Assert.False(lightning.Active);
        Pass(0.3f);
        Assert.True(lightning.Active);
        Pass(1f);
        Assert.False(lightning.Active);

        Tap(sheet.Part("Second/Lock"));
        Assert.False(sheet.Part<BtnMng>("Second/Sender").IsInteractable);
    }

    private void Tap(Node node)
    {
        Input.Press(0, node.WorldPosition);
        Pass(0.05f);
        Input.Release(0);
        Pass(0.1f);
    }
}
