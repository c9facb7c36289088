using Game.Backend;
using Game.Framework;
using Game.Home;

namespace Tests;

/// <summary>Which news is new to the player.</summary>
public sealed class NewsTests : InterfaceTest
{
    [Theory]
    [InlineData("3,5", "3:1 5:4 7:1", 1)]
    [InlineData("", "7:1 3:4", 2)]                      // trouble comes first, wherever it is in the list
    [InlineData("3,5", "3:4 5:1", 0)]
    [InlineData("13", "3:1", 1)]
    public void TroubleIsToldFirst(string read, string news, int expected)
    {
        PPManager.SetString("string_ReadNews", read);
        Assert.Equal(expected, Home_NewsChecker.CheckReadNews([.. news.Split(' ').Select(item => News(item.Split(':')))]));
    }

    [Theory]
    [InlineData("1", true)]
    [InlineData("4", true)]
    [InlineData("0", false)]
    [InlineData("5", false)]
    [InlineData("-1", false)]
    [InlineData("goose", false)]
    public void AnUnknownKindHasNoPicture(string tag, bool isShown)
    {
        var marks = new Node("Marks").Add<NewsMarks>();
        marks._TagImages = [.. Enumerable.Repeat(Assets.Sprite("ui/lantern"), 4)];
        var mark = new Node("Mark").Add<Image>();
        marks.SetMarkImage(mark, News("1", tag));
        Assert.Equal(isShown, mark.Node.Active);
    }

    /// <summary>Otherwise he would never see the others.</summary>
    [Fact]
    public void OnlyWhatThePlayerHasSeenCountsAsRead()
    {
        PopUp_News list = Open(tab: 2, () => { }, News("3", "4"), News("7", "1"), News("8", "1"));
        Assert.Equal(("3", 1, true), (PPManager.GetString("string_ReadNews"), list.goListParent.Children.Count - 1, list._UpdateInfoBtnAttention.Active));
        Tap(list.Tabs.Tabs[0].Node);
        Pass(0.5f);
        Assert.Equal(("3,7,8", 3), (PPManager.GetString("string_ReadNews"), list.goListParent.Children.Count - 1));
    }

    /// <summary>A banner closes them without their button, and may only open a page. Then somebody in the lobby has to speak, too.</summary>
    [Fact]
    public void TheLobbyNoticesHoweverTheNewsClose()
    {
        int closings = 0;
        Open(tab: 1, () => closings++, News("3", "1"));
        Popups.PopupClose(isAll: true);
        Pass(1f);
        Assert.Equal(1, closings);
    }

    private PopUp_News Open(int tab, Action closed, params Row[] news)
    {
        AssetBundleDownloader.Instance!.DownloadAssetBundle(["news"], (_, _, _) => { });
        Pass(0.5f);
        PopUp_News list = PopUp_News.Open(news, tab, closed)!.TemplateObject!.Get<PopUp_News>()!;
        Pass(0.5f);
        return list;
    }

    private static Row News(params string[] item) => new() { ["id"] = item[0], ["tag_id"] = item[1], ["title"] = "", ["show_date"] = "" };
}
