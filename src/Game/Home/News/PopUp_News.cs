using System.Numerics;
using Game.App;
using Game.Backend;
using Game.Framework;

namespace Game.Home;

/// <summary>The list of news: everything, or only problems. What is listed counts as read.</summary>
public sealed partial class PopUp_News : ExtendedBehaviour
{
    private const string Bundle = "news";
    private const float WidthOfBanners = 516f;

    // Set by the template
    public PopupTabs Tabs = null!;
    public Node goListParent = null!;               // its first child is the template for a row
    public Node goNoNewsText = null!;
    public ScrollView ScrollRect = null!;
    public Node _UpdateInfoBtnAttention = null!;
    public Node _BugInfoBtnAttention = null!;
    public NewsBannerManager BannerManager = null!;

    private IReadOnlyList<Row> _news = [];

    private static string Heading => TextLoader.LoadText("home", "Zuv_Home_UIText", "home_Info_Title");

    /// <summary>1 for everything, 2 for problems.</summary>
    public int _NowNewsType { get; private set; } = 1;

    /// <summary>Returns null if the bundle is not available: the game continues without news.</summary>
    /// <param name="closed">Called however it closes: a banner closes it, too.</param>
    public static PopUp_Common? Open(IReadOnlyList<Row> news, int tab, Action closed)
    {
        if (AssetBundleLoader.Load<Template>(Bundle, "news/PopUp_NewsList") is not { } body)
            return null;
        PopUp_Common window = GC_PopupController.ShowPopupTemplate(Popup.L, Heading, body, "btn_close", PopupCloseMode.AutoSingle);
        window.DestroyPopupCallback = closed;
        window.TemplateObject!.Get<PopUp_News>()!.SetUpNews(news, tab);
        return window;
    }

    public void SetUpNews(IReadOnlyList<Row> news, int tab)
    {
        _news = news;
        _NowNewsType = tab;
        Tabs.Open(tab - 1, index => ChangeNewsList(index + 1));
        if (AWS_APIManager.AWS_APIManagerInstance!.KnownNewsBanner.Count > 0)
            BannerManager.SetupNewsBanner();
        else
            ScrollRect.Node.Size += new Vector2(WidthOfBanners, 0f);
        ShowList();
    }

    public void ChangeNewsList(int tab)
    {
        if (_NowNewsType == tab)
            return;
        _NowNewsType = tab;
        ShowList();
    }

    public void ShowNewsDetail(Row news)
    {
        if (AssetBundleLoader.Load<Template>(Bundle, "news/NewsDetail") is { } body)
            GC_PopupController.ShowPopupTemplate(Popup.L, Heading, body, "btn_back").TemplateObject!.Get<PopUp_NewsDetail>()!.SetupNewsDetail(news);
    }

    private void ShowList()
    {
        foreach (Node row in goListParent.Children.Skip(1).ToArray())
            row.Destroy();
        Node pattern = goListParent.Children[0];
        pattern.Active = false;
        Row[] shown = [.. _news.Where(news => _NowNewsType == 1 || ReadNews.IsTrouble(news))];
        foreach (Row news in shown)
        {
            Node row = pattern.Copy(goListParent);
            row.Active = true;
            row.Get<NewsRow>()!.Show(news, ShowNewsDetail);
        }
        goNoNewsText.Active = shown.Length == 0;
        ScrollRect.Position = default;
        _UpdateInfoBtnAttention.Active = ReadNews.UnreadOf(_news).Length > 0;
        _BugInfoBtnAttention.Active = ReadNews.UnreadOf(_news.Where(ReadNews.IsTrouble)).Length > 0;
        ReadNews.Add(ReadNews.UnreadOf(shown));
    }
}
