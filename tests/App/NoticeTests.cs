using System.Numerics;
using Game.App;
using Game.Framework;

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

    [Fact]
    public void AShortNoticeGivesWayToANewerOneAndFades()
    {
        AppScene.instance!.ShowOverflowNotice("一");
        Pass(1f);
        AppScene.instance.ShowOverflowNotice("二");
        Pass(1.3f);
        Assert.Equal("二", Assert.Single(Notices()));
        Pass(0.2f);
        Assert.Empty(Notices());

        static string[] Notices() => [.. AppScene.instance!.goCanvasPopup.GetAllBelow<OverflowNotice>().Select(notice => notice._UIText.Value)];
    }

    [Fact]
    public void AButtonOfTheContentOpensItsTextAndClosesIt()
    {
        var manager = new Node("SceneManager") { Tag = GlobalData.Tag_SceneManager }.AddToScene();
        manager.Add<SceneOfNotices>(own => own.SceneObject = manager.Add<SceneMainObject>()).Set_UIText(new() { ["rules"] = "本名留在碼頭。" });
        Node button = Template.Of("ui/Button").Create(Canvas);
        button.Add<UIButtonShowPopup>(own => (own.Body_UIText_Key, own.IsCloseAll) = ("rules", true));
        Pass(0.1f);
        Tap(button);
        Pass(0.5f);
        Assert.Equal("本名留在碼頭。", Shown);
        Tap(Popups.GetShowPopupObjct()!.Get<PopUp_Common>()!.GetUIButton(PopupBtnIndex.BtnClose).Node);
        Pass(1f);
        Assert.False(Popups.isPopupShowing);
    }

    [Fact]
    public void AMissingTextIsReportedWithItsSheet()
    {
        foreach ((string tag, string sheet) in new[] { ("appcommon", "AppCommon_UIText"), ("home", "Home_Guide") })
            CachesText.CachesText_Add(tag, sheet, new Grid([["key", "text"], ["known", "一"]], 2));
        GlobalText.InitDictionary_DictText_Commons();
        var scene = new Node("SceneManager").AddToScene().Add<SceneOfNotices>();
        scene.Set_UIText_Via_Tag("storyselect", "StorySelect_PopupUI");
        Assert.Equal(("UIText Dictionary", "Common None", ""),
            (scene.Get_UIText("a"), GlobalText.Get_Common("b"), TextLoader.LoadText("home", "Home_Guide", "c")));
        Assert.Equal(
        [
            "InitApp: storyselect/StorySelect_PopupUI: there is no text \"a\"",
            "appcommon/AppCommon_Button, AppCommon_UIText, AppCommon_DBError: there is no text \"b\"",
            "home/Home_Guide: there is no text \"c\"",
        ], World.Log.Errors.Select(error => error.Text));
        World.Log.Clear();
    }

    [Fact]
    public void APanelGoesByItsBackButtonOnce()
    {
        var panel = new Node("Panel") { Parent = Canvas, SizeDelta = new Vector2(800f) };
        Group group = panel.Add<Group>();
        Template.Of("ui/Button").Create(panel).Name = "btn_back";
        _ = new Node("LineTop") { Parent = panel };
        _ = new Node("LineButtom") { Parent = panel };
        var controller = Canvas.Add<PanelPopupUIController>(own => own.cgPanel_PopupUI = group);
        int backs = 0;
        controller.PopupUIButton_Enable(true, () =>
        {
            backs++;
            controller.PopupUIButton_Enable(false);
        });
        Tap(panel);                                     // too early: it is still appearing
        Pass(0.5f);
        for (int i = 0; i < 5; i++)
            Tap(panel);
        Assert.True(panel.Active);
        Pass(0.5f);
        Assert.Equal((1, false), (backs, panel.Active));
    }

    [Theory]
    [InlineData("沒有圖", new[] { "沒有圖" })]
    [InlineData("前@[image]x[/image]@中@[image]y[/image]@後", new[] { "前", "[image]x[/image]", "中", "[image]y[/image]", "後" })]
    [InlineData("前@[image]x[/image]@[image]y[/image]@後@二@", new[] { "前", "[image]x[/image]", "[image]y[/image]", "後@二" })]
    [InlineData("[image]x[/image]@後", new[] { "[image]x[/image]@後" })]
    public void PicturesOfATextStandBetweenItsLines(string text, string[] pieces) =>
        Assert.Equal(pieces, Popup_ImageTag.ConvertStringWithImageTag(text));

    private string[] Bars() => [.. Canvas.GetAllBelow<AnimatioNoticebar>().Select(bar => bar.Node.Part<Text>("TextField/text").Letters)];
}

public sealed class SceneOfNotices : SceneBaseManager;
