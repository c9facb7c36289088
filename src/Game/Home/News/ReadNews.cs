using Game.Backend;
using Game.Framework;

namespace Game.Home;

/// <summary>The news items that the player has read, by their ids.</summary>
internal static class ReadNews
{
    /// <summary>The kind of news about problems.</summary>
    private const string Trouble = "4";

    private static string[] Ids => PPManager.GetString(PPKey.string_ReadNews).Split(',', StringSplitOptions.RemoveEmptyEntries);

    public static bool IsTrouble(Row news) => news.Text("tag_id") == Trouble;

    public static string[] UnreadOf(IEnumerable<Row> news)
    {
        string[] read = Ids;
        return [.. news.Select(item => item.Text("id")).Where(id => !read.Contains(id))];
    }

    public static void Add(string[] ids)
    {
        if (ids.Length > 0)
            PPManager.SetString(PPKey.string_ReadNews, string.Join(',', Ids.Union(ids)), autoSync: true);
    }
}
