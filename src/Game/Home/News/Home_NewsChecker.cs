using Game.Backend;

namespace Game.Home;

/// <summary>The mark on the news button.</summary>
public sealed class Home_NewsChecker : Component
{
    public Node _NewsAttention = null!;             // set by the scene file

    /// <summary>0 if everything has been read, 2 if there is unread news about a problem, otherwise 1.</summary>
    public static int CheckReadNews(IReadOnlyList<Row> news) =>
        ReadNews.UnreadOf(news.Where(ReadNews.IsTrouble)).Length > 0 ? 2 : ReadNews.UnreadOf(news).Length > 0 ? 1 : 0;

    public void ChangeAttention(IReadOnlyList<Row> news) => ChangeAttention(CheckReadNews(news) != 0);

    public void ChangeAttention(bool isShown) => _NewsAttention.Active = isShown;
}
