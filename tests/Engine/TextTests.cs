using System.Numerics;

namespace Tests;

public sealed class TextTests : WorldTest
{
    private const float Size = 40f;

    [Theory]
    [InlineData("一二三四五六七", "一二三四五|六七")]
    [InlineData("一二三四五，六", "一二三四|五，六")]
    [InlineData("一二三四」。五", "一二三|四」。五")]
    [InlineData("一二三四「五」", "一二三四|「五」")]
    [InlineData("一二三四——五", "一二三四|——五")]
    [InlineData("一二三四……五", "一二三四|……五")]
    [InlineData("ありがとキャッチャー", "ありがと|キャッ|チャー")]
    [InlineData("一二三 words 四", "一二三 |words 四")]
    [InlineData("一二\n三四五六七八\n", "一二\n|三四五六七|八\n")]
    [InlineData("一二三四五 六", "一二三四五 |六")]
    [InlineData("一二三四\u00A0五六", "一二三|四\u00A0五六")]
    [InlineData("<size=80>一二</size>三四", "一二三|四")]
    public void LinesBreakAsInPrint(string value, string expected)
    {
        Text text = Add(value, width: 5 * Size);
        var lines = new System.Text.StringBuilder();
        for (int i = 0; i < text.Letters.Length; i++)
        {
            if (i > 0 && text.LetterPlace(i).Min.X < text.LetterPlace(i - 1).Min.X)
                lines.Append('|');
            lines.Append(text.Letters[i]);
        }
        Assert.Equal(expected, lines.ToString());
    }

    [Fact]
    public void AWordLongerThanTheLineIsBrokenSomewhere()
    {
        Text text = Add("incomprehensibilities", width: 3 * Size);
        Assert.True(text.PreferredHeight(3 * Size) > text.PreferredHeight(99 * Size) * 2.5f);
    }

    [Theory]
    [InlineData("一<b>二</b>三", "一二三", new[] { 40f, 40f, 40f })]
    [InlineData("<size=80>一<size=\"60\">二</size>三</size>四", "一二三四", new[] { 80f, 60f, 80f, 40f })]
    [InlineData("<size=80>一<i>二</size>三</i>四", "一二三四", new[] { 80f, 80f, 40f, 40f })]       // closed in the wrong order
    [InlineData("<size=80>一\n二", "一\n二", new[] { 80f, 80f, 80f })]                             // never closed
    [InlineData("</b><u>一<size=x>", "</b><u>一<size=x>", null)]                                    // not valid markup
    public void MarksAreNoLetters(string value, string letters, float[]? sizes)
    {
        Text text = Add(value, width: 999f);
        Assert.Equal(letters, text.Letters);
        for (int i = 0; i < sizes?.Length; i++)
            Assert.Equal(sizes[i], text.LetterPlace(i).Height, 0.01f);
    }

    [Fact]
    public void AMarkedPartHasItsColorAndTheRestTheTextsOwn()
    {
        Text text = Add("一<color=#FF0000>二<color=#0000FF80>三</color></color>四", width: 999f);
        text.Color = new Color(0f, 1f, 0f, 0.5f);
        Frame(0.02f);
        Assert.Equal([0x80008000, 0x80000080, 0x40400000, 0x80008000], Quads().Select(quad => quad[0].Color));
    }

    [Theory]
    [InlineData(1389, 642)]
    [InlineData(1920, 1080)]
    [InlineData(1024, 768)]
    [InlineData(2560, 1440)]
    public void GlyphsStandOnWholePixelsInTheirOwnSizeInEveryWindow(int width, int height)
    {
        Screen.Resize(width, height);
        Screen.Fit();
        Text text = Add("霧中的鐘 Bell 12,480", width: 777f);
        text.Align = TextAlign.Center;
        text.Node.AnchoredPosition = new Vector2(33.3f, -71.7f);
        text.Node.Scale = new Vector2(1.3f);
        Frame(0.02f);
        Frame(0.02f);
        foreach (Vertex[] quad in Quads())
        {
            Vector2 corner = InPixels(quad[3]);
            Vector2 size = InPixels(quad[1]) - corner;
            Vector2 drawn = (quad[1].Uv - quad[3].Uv) * World.Renderer.List.Commands[0].Texture!.Width;
            Assert.True(Vector2.Distance(corner, Vector2.Round(corner)) < 0.01f, $"corner at {corner}");
            Assert.True(Vector2.Distance(size, drawn) < 0.01f, $"{drawn} shown as {size}");
        }

        static Vector2 InPixels(Vertex vertex) =>
            new Vector2(vertex.Position.X + Screen.Size.X / 2, Screen.Size.Y / 2 - vertex.Position.Y) * Screen.PixelsPerUnit;
    }

    [Fact]
    public void WhileATextGrowsItsGlyphsAreOnlyStretched()
    {
        Text text = Add("霧中的鐘", width: 999f);
        var drawings = new HashSet<int>();
        for (int i = 0; i <= 21; i++)
        {
            text.Node.Scale = new Vector2(MathF.Min(1f, i / 20f));
            Frame(0.02f);
            Assert.Equal(i == 0 ? 0 : 4, Quads().Count());
            Assert.All(Quads(), quad => Assert.True(float.IsFinite(quad[0].Position.X)));
            if (i > 0)
                drawings.Add(World.Renderer.List.Commands[0].Texture!.Version);
        }
        Assert.Single(drawings);
    }

    [Fact]
    public void EveryAlignmentFollowsTheRectangle()
    {
        Text text = Add("鐘", width: 200f, height: 100f);
        foreach (TextAlign align in Enum.GetValues<TextAlign>())
        {
            foreach (Vector2 pivot in (Vector2[])[Vector2.Zero, new Vector2(0.5f), Vector2.One])
            {
                text.Align = align;
                text.Node.Pivot = pivot;
                Vector2 letter = text.LetterPlace(0).Center - text.Node.Rect.Center;
                string name = (letter.Y > 1f ? "Top" : letter.Y < -1f ? "Bottom" : "") + (letter.X < -1f ? "Left" : letter.X > 1f ? "Right" : "");
                Assert.Equal($"{align}", name == "" ? "Center" : name);
            }
        }
    }

    [Fact]
    public void TheLargestSizeThatFitsIsTaken()
    {
        Text text = Add("這一句話太長，所以字會變小，直到放得下為止。", width: 400f, height: 130f);
        text.FontSize = 90f;
        Assert.True(text.Overflows);
        text.BestFit = true;
        Assert.False(text.Overflows);
        float fitting = text.LetterPlace(0).Height;
        Assert.InRange(fitting, 20f, 89f);
        text.BestFit = false;
        text.FontSize = fitting + 1f;
        Assert.True(text.Overflows);
        text.Node.Size = new Vector2(400f, text.PreferredHeight(400f));
        Assert.False(text.Overflows);
    }

    [Fact]
    public void ALineTypesItselfWithoutMovingOrAllocating()
    {
        Text text = Add("滿廳四十雙眼睛，<b>都看見</b>我坐在幕後縫衣。", width: 500f);
        Frame(0.02f);
        Vertex[][] whole = [.. Quads()];
        text.ShownLetters = 0;
        Frame(0.02f);
        Assert.Empty(Quads());
        int[] corners = new int[text.Letters.Length];
        Assert.Equal(0, Allocated.By(() =>
        {
            for (int i = 0; i < corners.Length; i++)
            {
                text.ShownLetters = i + 1;
                Frame(0.02f);
                corners[i] = World.Renderer.List.Vertices.Length;
            }
        }));
        Assert.Equal(Enumerable.Range(1, corners.Length).Select(letter => letter * 4), corners);
        Assert.Equal(whole.SelectMany(quad => quad), Quads().SelectMany(quad => quad));
    }

    [Fact]
    public void ALinkIsFoundUnderItsLettersAlsoOnATurnedNodeAndOverALineBreak()
    {
        Text text = Add("一二三<link=door>四五六七</link>八", width: 5 * Size);
        text.Node.Rotation = 90f;
        text.Node.Scale = new Vector2(0.5f);
        IEnumerable<string?> found = [.. Enumerable.Range(0, text.Letters.Length)
            .Select(i => text.LinkAt(Vector2.Transform(text.LetterPlace(i).Center, text.Node.ToWorld)))];
        Assert.Equal("- - - door door door door -", string.Join(" ", found.Select(name => name ?? "-")));
    }

    [Fact]
    public void ATextKeepsItsGlyphsWhenTheAtlasHasForgottenThem()
    {
        Text kept = Add("霧中的鐘", width: 500f);
        Frame(0.02f);
        byte[][] drawn = [.. Quads().Select(Ink)];
        kept.Node.Active = false;
        Text other = Add("", width: 999f);
        for (int i = 0; i < 60; i++)
        {
            other.Value = string.Concat(Enumerable.Range(0, 8).Select(letter => (char)('一' + i * 8 + letter)));
            other.FontSize = 500f;
            Frame(0.02f);
        }
        other.Node.Destroy();
        kept.Node.Active = true;
        Frame(0.02f);
        Assert.Equal(drawn, Quads().Select(Ink));

        byte[] Ink(Vertex[] quad)
        {
            Texture page = World.Renderer.List.Commands[0].Texture!;
            Vector2 min = quad[3].Uv * page.Width;
            Vector2 max = quad[1].Uv * page.Width;
            return [.. Enumerable.Range((int)min.Y, (int)(max.Y - min.Y))
                .SelectMany(y => page.Pixels.Slice((y * page.Width + (int)min.X) * 4, (int)(max.X - min.X) * 4).ToArray())];
        }
    }

    private IEnumerable<Vertex[]> Quads() => World.Renderer.List.Vertices.ToArray().Chunk(4);

    private Text Add(string value, float width, float height = 1000f)
    {
        var node = new Node("Text") { SizeDelta = new Vector2(width, height) };
        Text text = node.Add<Text>(added =>
        {
            added.Value = value;
            added.FontSize = Size;
            added.Align = TextAlign.TopLeft;
        });
        node.AddToScene();
        return text;
    }
}
