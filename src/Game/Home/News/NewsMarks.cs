using Game.Backend;

namespace Game.Home;

/// <summary>A small picture for each kind of news.</summary>
public sealed class NewsMarks : Component
{
    public Sprite[] _TagImages = [];                // set by the template

    /// <summary>The server counts the kinds from 1. One that is not known here has no picture.</summary>
    public void SetMarkImage(Image mark, Row news)
    {
        int kind = news.Number("tag_id");
        mark.Node.Active = kind >= 1 && kind <= _TagImages.Length;
        if (mark.Node.Active)
            mark.Sprite = _TagImages[kind - 1];
    }
}
