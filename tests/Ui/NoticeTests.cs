using Game.Framework;
using Game.Ui;

namespace Tests;

public sealed class NoticeTests : InterfaceTest
{
    [Fact]
    public void NoticesComeOneAfterTheOther()
    {
        var manager = new Node("SceneManager") { Tag = GlobalData.Tag_SceneManager }.AddToScene();
        var objects = manager.Add<SceneMainObject>();
        var scene = manager.Add<SceneOfNotices>(own => own.SceneObject = objects);
        scene.ShowNoticebar("一", "小字");
        scene.ShowNoticebar("二", "小字");
        Pass(1.2f);
        Assert.Equal(["一\n小字"], Bars());
        Pass(2.3f);
        Assert.Equal(["二\n小字"], Bars());
        Pass(2.5f);
        Assert.Empty(Bars());
        Assert.True(Taps.Enabled);
    }

    [Theory]
    [InlineData("沒有圖", new[] { "沒有圖" })]
    [InlineData("前@[image]x[/image]@中@[image]y[/image]@後", new[] { "前", "[image]x[/image]", "中", "[image]y[/image]", "後" })]
    [InlineData("前@[image]x[/image]@[image]y[/image]@後@二@", new[] { "前", "[image]x[/image]", "[image]y[/image]", "後@二" })]
    [InlineData("[image]x[/image]@後", new[] { "[image]x[/image]@後" })]
    public void PicturesOfATextStandBetweenItsLines(string text, string[] pieces) =>
        Assert.Equal(pieces, Popup_ImageTag.ConvertStringWithImageTag(text));

    private string[] Bars() => [.. Canvas.GetAllBelow<AnimatioNoticebar>().Select(bar => bar.Node.Find("TextField/text")!.Get<Text>()!.Letters)];
}

public sealed class SceneOfNotices : SceneBaseManager;
