using Game.Backend;

namespace Game.Home;

/// <summary>The icons for the kinds of news.</summary>
public sealed class NewsMarks : Component
{
    public Sprite[] _TagImages = [];                // set by the template

    /// <summary>Kinds are numbered from 1. Unknown ones have no icon.</summary>
    public void SetMarkImage(Image mark, Row news)
    {
        int kind = news.Number("tag_id");
        mark.Node.Active = kind >= 1 && kind <= _TagImages.Length;
        if (mark.Node.Active)
            mark.Sprite = _TagImages[kind - 1];
    }
}
