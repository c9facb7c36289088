using System.Numerics;
using Game.Ui;

namespace Tests;

public sealed class EffectTests : WorldTest
{
    [Theory]
    [InlineData(true, false, 0.1f)]         // the alpha of all three levels, multiplied by that of the picture
    [InlineData(false, false, 0.2f)]        // without the level in the middle
    [InlineData(true, true, 0.8f)]          // only the picture's own alpha
    public void FadeGroupsAreMultiplied(bool isMiddleOn, bool isExcluded, float seen)
    {
        Node outer = Group(null, 0.5f);
        Node middle = Group(outer, 0.5f);
        Node inner = Group(middle, 0.5f);
        middle.Get<SpriteRendererGroup>()!.Enabled = isMiddleOn;
        var picture = new Node("Picture") { Parent = inner };
        picture.Add<WorldSprite>(sprite => (sprite.Sprite, sprite.Alpha) = (Named("dot"), 0.8f));
        picture.Add<NestedFadeGroupSpriteRenderer>(fade => fade.Exclude = isExcluded);
        Frame(0f);
        Assert.Equal(seen, (World.Renderer.List.Vertices[0].Color >> 24) / 255f, 0.01f);
        Assert.Equal(seen, picture.Get<NestedFadeGroupSpriteRenderer>()!.AlphaTotal, 0.001f);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]                      // interrupted: there is no callback, but taps are unblocked
    public void TapsRestWhileSomethingFades(bool isCutShort)
    {
        Node node = new Node("Fades").AddToScene();
        node.Add<Group>();
        var fade = node.Add<DOTw_ObjectFade>();
        string told = "";
        fade.AlphaFadeOut(() => told = $"shown {node.Active}, taps {Taps.Enabled}");
        Play(0.3f);
        Assert.False(Taps.Enabled);
        if (isCutShort)
            fade.SequenceKill();
        else
            Play(0.3f);
        Assert.True(Taps.Enabled);
        Assert.Equal((isCutShort ? "" : "shown True, taps False", isCutShort), (told, node.Active));
    }

    [Fact]
    public void PartsComeOneAfterAnother()
    {
        Node[] parts = [.. Enumerable.Range(0, 3).Select(i => new Node($"Part{i}").AddToScene())];
        foreach (Node part in parts)
            part.Add<Group>();
        float seconds = new Node("Animations").AddToScene().Add<DOTw_CommonAnimations>().DoInAnimation_Horizontal(parts);
        Assert.Equal(0.6f, seconds, 0.001f);
        Assert.All(parts, part => Assert.Equal((0f, -60f), (part.Get<Group>()!.Alpha, part.AnchoredPosition.Y)));
        Play(0.3f);
        Assert.True(parts[0].Get<Group>()!.Alpha > parts[1].Get<Group>()!.Alpha && parts[1].AnchoredPosition.Y > parts[2].AnchoredPosition.Y);
        Play(0.35f);
        Assert.All(parts, part => Assert.Equal((1f, 0f), (part.Get<Group>()!.Alpha, part.AnchoredPosition.Y)));
    }

    [Fact]
    public void AnObjectThatIsShownByAFadeIsThereAtOnceAndOneThatIsHiddenUntilTheEnd()
    {
        Node node = new Node("Fades").AddToScene();
        var told = new List<bool>();
        MyExDOTween.SetActiveAndFade(node, true, 0.2f, () => told.Add(true));          // it is already visible
        MyExDOTween.SetActiveAndFade(node, false, 0.2f, () => told.Add(node.Active));
        Play(0.1f);
        Assert.True(node.Active);
        Play(0.2f);
        MyExDOTween.SetActiveAndFade(node, true, 0.2f);
        Assert.Equal((true, 0f), (node.Active, node.Get<Group>()!.Alpha));
        Play(0.3f);
        Assert.Equal([false], told);
        Assert.Equal(1f, node.Get<Group>()!.Alpha);
    }

    [Theory]
    [InlineData(true, "new", 1f)]
    [InlineData(false, "old", 0.25f)]               // it keeps the picture that it had when the crossfade was interrupted
    public void APicturePassesIntoAnother(bool isWhole, string picture, float alpha)
    {
        WorldSprite image = Picture("old", Color.White);
        Tween change = ImageDOCrossfade.DOFadeImage(image, Named("new"), 0.2f);
        Play(0.1f);
        Assert.Equal(("old", "new"), (image.Sprite!.Name, image.Node.Children[0].Get<WorldSprite>()!.Sprite!.Name));
        if (isWhole)
            Play(0.2f);
        else
            change.Kill();
        Frame(0f);
        Assert.Equal(picture, image.Sprite.Name);
        Assert.Equal(alpha, image.Alpha, 0.01f);
        Assert.Empty(image.Node.Children.ToArray());
    }

    [Theory]
    [InlineData(true, "0011220011")]
    [InlineData(false, "0011220000")]
    public void AFlickBookBeginsAgainOrStopsAtItsFirstPage(bool repeats, string pages)
    {
        WorldSprite image = Picture("?", Color.White);
        var book = image.Node.Add<UI_SpriteAnimationForSprite>(own => (own.framerate, own.loop, own.frames) = (4.5f, repeats, [Named("0"), Named("1"), Named("2")]));
        Frame(0f);
        string seen = "";
        for (int i = 0; i < pages.Length; i++)
        {
            seen += image.Sprite!.Name;
            Frame(0.05f);
        }
        Assert.Equal(pages, seen);
        Assert.Equal(repeats, book.isPlaying);
    }

    /// <summary>Each badge waits a second before its first pulse, but not between the following ones.</summary>
    [Theory]
    [InlineData(false, 0.9f, 0f, 1f)]
    [InlineData(false, 1.98f, 0.8f, 1.3f)]
    [InlineData(false, 2.98f, 0.8f, 1.3f)]
    [InlineData(true, 0.9f, 1f, 1f)]
    [InlineData(true, 1.68f, 0f, 1.8f)]
    [InlineData(true, 2.38f, 0f, 1.8f)]
    public void ABadgePulses(bool isMission, float seconds, float alpha, float scale)
    {
        Node badge = new Node("Badge").AddToScene();
        Ring ring = badge.Add<Ring>();
        badge.Add(isMission ? new MissionRingAttentionPoint() : new AttentionPoint());
        Frame(0f);
        Play(seconds);
        Assert.Equal((alpha, scale), (MathF.Round(ring.Alpha, 1), MathF.Round(badge.Scale.X, 1)));
        Assert.Equal(1f, ring.Color.R);
    }

    [Fact]
    public void PicturesOfAGroupAreFadedInTheirOwnColoursOrPaintedInOne()
    {
        WorldSprite red = Picture("red", new Color(1f, 0f, 0f));
        WorldSprite blue = Picture("blue", new Color(0f, 0f, 1f, 0.5f));
        blue.Node.SetParent(red.Node, keepWorldPlace: false);
        var group = red.Node.Add<UI_SpriteGroup>();
        group.Color32Alpha = 51;
        Assert.Equal([new Color(1f, 0f, 0f, 0.2f), new Color(0f, 0f, 1f, 0.2f)], [red.Color, blue.Color]);
        group.ColorChange = Color.White;
        Assert.Equal([Color.White, Color.White], [red.Color, blue.Color]);
        red.Node.Add<UI_ImageGroup>().Color32Brightness = 51;
        Assert.Equal([new Color(0.2f, 0.2f, 0.2f), new Color(0.2f, 0.2f, 0.2f)], [red.Color, blue.Color]);
    }

    [Theory]
    [InlineData("ArrowTopLeft", 0f, 40f)]       // the first direction in the name is used
    [InlineData("Left", -40f, 0f)]
    [InlineData("Right(Clone)", 40f, 0f)]
    [InlineData("Bottom", 0f, 0f)]
    public void AnArrowNudgesWhereItsNameSays(string name, float x, float y)
    {
        Node arrow = new Node(name).AddToScene();
        arrow.Add<LoopArrow>();
        Play(1.5f);
        Assert.True(Vector2.Distance(new Vector2(x, y), arrow.AnchoredPosition) < 1f, $"{arrow.AnchoredPosition}");
    }

    private static WorldSprite Picture(string name, Color color) =>
        new Node(name).AddToScene().Add<WorldSprite>(own => (own.Sprite, own.Color) = (Named(name), color));

    private static Sprite Named(string name) => new(name, new Texture(1, 1), Vector2.One);

    private static Node Group(Node? parent, float alpha)
    {
        var node = new Node("Group");
        node.Add<SpriteRendererGroup>(group => group.AlphaSelf = alpha);
        node.SetParent(parent, keepWorldPlace: false);
        return node;
    }

    private void Play(float seconds)
    {
        for (float time = 0f; time < seconds - 0.001f; time += 0.02f)
            Frame(0.02f);
    }
}
