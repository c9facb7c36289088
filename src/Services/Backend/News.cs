using System.Text.Json.Nodes;

namespace Services;

/// <summary>News, their captions, and the banners of the lobby: lists of rows that editors write in the folder "News".</summary>
internal sealed class News(string folder)
{
    public JsonArray Items() => Rows("News");

    public JsonArray Banners() => Rows("Banners");

    public JsonArray Captions(int newsId) => [.. Rows("Captions").Where(row => (int?)row?["news_id"] == newsId).Select(row => row!.DeepClone())];

    private JsonArray Rows(string name)
    {
        string path = Path.Combine(folder, "News", name + ".json");
        return File.Exists(path) ? JsonNode.Parse(File.ReadAllText(path))!.AsArray() : [];
    }
}
