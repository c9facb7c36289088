using System.Collections;
using Game.Framework;

namespace Game.Backend;

/// <summary>
/// News, their captions, the banners of the lobby, and their pictures. They are cached once they have been read; a failure changes nothing.
/// </summary>
public sealed partial class AWS_APIManager
{
    private List<Row> dicNewsData = [];
    private List<Row> dicNewsCaption = [];
    private List<Row> dicNewsBanner = [];
    private int _GotNewsCaption;
    private Dictionary<string, Sprite> NewsBannerCash = [];

    /// <summary>The news that have been read so far.</summary>
    public IReadOnlyList<Row> KnownNews => dicNewsData;

    public IReadOnlyList<Row> KnownNewsBanner => dicNewsBanner;

    /// <summary>The captions of this piece of news; empty if they have not been read.</summary>
    public IReadOnlyList<Row> KnownNewsCaption(int newsId) => newsId == _GotNewsCaption ? dicNewsCaption : [];

    public IEnumerator IEnumerator_GetNews() =>
        dicNewsData.Count > 0 ? Nothing() : Load("get-news", new ClassNewsData(), news => dicNewsData = news);

    public IEnumerator IEnumerator_GetNewsBanner() =>
        dicNewsBanner.Count > 0 ? Nothing() : Load("get-news-banner", new ClassNewsData(), banners => dicNewsBanner = banners);

    public IEnumerator IEnumerator_GetNewsCaption(int newsId) =>
        dicNewsCaption.Count > 0 && newsId == _GotNewsCaption ? Nothing() : Load("get-news-caption", new ClassNewsCaption(newsId), captions =>
        {
            dicNewsCaption = captions;
            _GotNewsCaption = newsId;
        });

    /// <summary>Shows a picture from the content host. If it cannot be loaded, the image is hidden.</summary>
    public IEnumerator GetTexture(string imageName, Image baseImage, bool setNativeSize)
    {
        if (NewsBannerCash.TryGetValue(imageName, out Sprite? cached))
        {
            baseImage.Sprite = cached;
            yield break;
        }
        WebRequest request = WebRequest.Get(ServerAddresses.Current.ContentHost + imageName);
        yield return request;
        Task<Sprite?> decoding = Work.Run(() => request.Error is null ? PictureFile.Decode(imageName, request.Data) : null);
        yield return decoding;
        if (decoding.Result is { } picture)
            NewsBannerCash.TryAdd(imageName, picture);
        if (!baseImage.Exists())
            yield break;
        if (decoding.Result is null)
        {
            baseImage.Node.Active = false;
            yield break;
        }
        baseImage.Sprite = decoding.Result;
        if (setNativeSize)
            baseImage.FitNative();
    }

    private static IEnumerator Nothing()
    {
        yield break;
    }

    private IEnumerator Load(string endpoint, object record, Action<List<Row>> keep)
    {
        yield return PostToTables(endpoint, record);
        if (isSuccess && jsonText != "")
            keep(Row.All(jsonText));
    }
}

/// <summary>A request for news or banners in the game's language.</summary>
public sealed record ClassNewsData
{
    public string appLanguage = "TC";
    public int dev;
    public int dummy;
}

public sealed record ClassNewsCaption(int NewsId)
{
    public int dev;
    public int dummy;
}
