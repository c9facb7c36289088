using System.Numerics;
using Game.Ui;

namespace Tests;

public sealed class UITextTests : InterfaceTest
{
    [Theory]
    [InlineData("[a]買票(新)?<https://ship.example/buy>[/a]", "買票(新)?", "open https://ship.example/buy")]
    [InlineData("https://ship.example/news", "https://ship.example/news", "open https://ship.example/news")]
    [InlineData("<b>https://ship.example/news</b>", "https://ship.example/news", "open https://ship.example/news")]
    [InlineData("[a]開檔<file:///etc/passwd>[/a]", "開檔", null)]
    [InlineData("[a]開檔<httpfile:passwd>[/a]", "開檔", null)]
    [InlineData("[a]寫信<mailto:a@ship.example>[/a]", "寫信", null)]
    public void ALinkOpensAPageAndNothingElse(string link, string label, string? request)
    {
        UIText text = Add();
        text.SetHypertext($"前面{link}");
        text.SetHypertext($"{link} 後面");
        Pass(0.1f);
        Assert.Equal($"{label} 後面", text.Letters);
        Tap(text.LetterPlace(1).Center);
        Tap(text.LetterPlace(label.Length + 1).Center);
        Assert.Equal(request is null ? [] : [request], Device.Current.Requests.Where(asked => asked.StartsWith("open", StringComparison.Ordinal)));
    }

    [Fact]
    public void EachMarkerBecomesItsPictureInItsPlace()
    {
        UIText text = Add();
        text.Value = "[coin]\n燈油[key] [a]";
        Assert.Equal("[coin]\n燈油[key] [a]", text.Letters);
        text.EmojiMode = true;
        text = text.Node.Copy(Canvas).Get<UIText>()!;
        text.Node.Parent!.Part("Text").Destroy();
        Pass(0.1f);
        Assert.Equal("\u2001\n燈油\u2001 [a]", text.Letters);
        var pictures = World.Renderer.List.Commands.ToArray().Where(command => command.Texture == Assets.Sprite("ui/key").Texture).ToArray();
        Assert.Equal(2, pictures.Sum(command => command.QuadCount));
        Rect space = text.LetterPlace(4);
        Vector2 middle = Middle(pictures[^1].FirstQuad + pictures[^1].QuadCount - 1);
        Assert.Equal(0f, Vector2.Distance(space.Center, middle), text.FontSize / 4f);
    }

    private Vector2 Middle(int quad)
    {
        ReadOnlySpan<Vertex> corners = World.Renderer.List.Vertices.Slice(quad * 4, 4);
        return (corners[0].Position + corners[2].Position) / 2f;
    }

    private UIText Add() => new Node("Text") { Parent = Canvas, SizeDelta = new Vector2(1500f, 300f) }.Add<UIText>();
}
