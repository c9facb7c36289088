using System.Collections;
using Game.Backend;
using Game.Ui;

namespace Game.Home;

/// <summary>A news item: a text, or questions and answers.</summary>
public sealed class PopUp_NewsDetail : Component
{
    // Set by the template
    public Image MarkImage = null!;
    public Text TitleText = null!;
    public Text DateText = null!;
    public Image Picture = null!;
    public UIText MainText = null!;
    public Node Captions = null!;                   // its first child is the template for a caption

    private static AWS_APIManager Backend => AWS_APIManager.AWS_APIManagerInstance!;

    public void SetupNewsDetail(Row news)
    {
        TitleText.Value = news.Text("title");
        DateText.Value = news.Text("show_date");
        Get<NewsMarks>()!.SetMarkImage(MarkImage, news);
        string picture = news.Text("banner_name");
        Picture.Node.Active = picture != "";
        if (picture != "")
            Run(Backend.GetTexture($"NewsImage/{picture}", Picture, setNativeSize: true));
        Captions.Children[0].Active = false;
        string text = news.Text("content");
        MainText.Node.Active = text != "";
        if (text != "")
            MainText.SetHypertext(text, GlobalColor.RedDeep);
        else
            Run(IEnumerator_GetNewsCaption(news.Number("id")));
    }

    public IEnumerator IEnumerator_GetNewsCaption(int newsId)
    {
        yield return Backend.IEnumerator_GetNewsCaption(newsId);
        foreach (Row caption in Backend.KnownNewsCaption(newsId))
        {
            Node part = Captions.Children[0].Copy(Captions);
            part.Active = true;
            part.Part<Text>("Bg/CaptionText").Value = caption.Text("caption");
            part.Part<Text>("DetailText").Value = caption.Text("detail_text");
        }
    }
}
