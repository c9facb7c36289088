using System.Numerics;
using Game.Backend;

namespace Game.Home;

/// <summary>A row in the list of news, with or without a picture.</summary>
public sealed class NewsRow : Component
{
    private const float PictureHeight = 260f;

    // Set by the template
    public Image NewsMark = null!;
    public Text NewsTitle = null!;
    public Text NewsDate = null!;
    public Image Banner = null!;

    private Action? _tapped;

    public void Show(Row news, Action<Row> tapped)
    {
        _tapped = () => tapped(news);
        NewsTitle.Value = news.Text("title");
        NewsDate.Value = news.Text("show_date");
        Get<NewsMarks>()!.SetMarkImage(NewsMark, news);
        string picture = news.Text("banner_name");
        Banner.Node.Active = picture != "";
        if (picture == "")
            return;
        Node.Size += new Vector2(0f, PictureHeight);
        Run(AWS_APIManager.AWS_APIManagerInstance!.GetTexture($"NewsImage/{picture}", Banner, setNativeSize: false));
    }

    [FromContent]
    public void Tap() => _tapped?.Invoke();
}
