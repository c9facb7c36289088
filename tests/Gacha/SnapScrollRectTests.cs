using System.Numerics;
using Game.Gacha;

namespace Tests.Gacha;

public sealed class SnapScrollRectTests : InterfaceTest
{
    private const float PageWidth = 600f;

    [Theory]
    [InlineData(3, 0, 0.05f, 0)]                         // slips back
    [InlineData(3, 0, 0.15f, 1)]
    [InlineData(3, 1, -0.15f, 0)]
    [InlineData(3, 2, 0.15f, 2)]                         // there is none after the last
    [InlineData(1, 0, 0.3f, 0)]
    [InlineData(0, 0, 0.3f, 0)]
    public void ATenthOfAPageTurnsIt(int pages, int from, float pulled, int to)
    {
        SnapScrollRect book = Open(pages);
        book.ScrollTo(from, 0);
        Pass(2f);
        Input.Press(0, Vector2.Zero);
        Pass(0.1f);
        for (int step = 1; step <= 10; step++)
        {
            Input.Move(0, new Vector2(-pulled * PageWidth * step / 10f, 0f));
            Pass(0.02f);
        }
        Pass(0.3f);
        Input.Release(0);
        Pass(2f);
        Assert.Equal(to, book.GetIndex);
        Assert.Equal(to * PageWidth, book.View.Position.X, 0.5f);
    }

    private SnapScrollRect Open(int pages)
    {
        var window = new Node("Window") { Parent = Canvas, Size = new Vector2(PageWidth, 300f) };
        var content = new Node("Content") { Parent = window, Size = new Vector2(PageWidth * Math.Max(1, pages), 300f) };
        content.LocalPosition = new Vector2((content.Size.X - PageWidth) / 2f, 0f);
        window.Add<TapArea>();
        ScrollView view = window.Add<ScrollView>(made => (made.Content, made.Axis) = (content, ScrollAxis.Horizontal));
        SnapScrollRect book = window.Add<SnapScrollRect>(made => made.View = view);
        book.SetPageNum_h(pages);
        return book;
    }
}
