using System.Numerics;
using Game.Gacha;

namespace Game.Gallery;

/// <summary>A small card that shows only the pieces that the player has.</summary>
public sealed class CardMosaic : Graphic
{
    private static readonly Vector2 Pieces = new(CardPictures.Columns, CardPictures.Rows);

    /// <summary>Width to height.</summary>
    private const float CardShape = 1.5f;

    private readonly List<(Vector2 From, Sprite Picture)> _shown = [];

    public void Show(Sprite? card, GachaCard_Json record)
    {
        _shown.Clear();
        if (card is null)
            return;
        Vector2 size = new(card.Size.X, card.Size.X / CardShape);               // small pictures are cropped at the top and bottom
        Vector2 above = new(0f, (size.Y - card.Size.Y) / 2f);
        Vector2 pixels = card.Size + new Vector2(card.Overhang.X + card.Overhang.Z, card.Overhang.Y + card.Overhang.W);
        Vector2 corner = new(card.Overhang.X, card.Overhang.W);
        for (int i = 0; i < CardPictures.PieceCount; i++)
        {
            if (!record.Has(i + 1))
                continue;
            Vector2 place = new(i % CardPictures.Columns, i / CardPictures.Columns);
            Vector2 from = Vector2.Clamp(place * size / Pieces - above, Vector2.Zero, card.Size);
            Vector2 to = Vector2.Clamp((place + Vector2.One) * size / Pieces - above, Vector2.Zero, card.Size);
            _shown.Add((from / card.Size, card with
            {
                Size = (to - from) / card.Size,
                UvMin = card.UvMin + (card.UvMax - card.UvMin) * (from + corner) / pixels,
                UvMax = card.UvMin + (card.UvMax - card.UvMin) * (to + corner) / pixels,
            }));
        }
    }

    protected override void Draw(DrawList list, in DrawScope scope)
    {
        Rect box = Node.Rect;
        foreach ((Vector2 from, Sprite picture) in _shown)
        {
            var upperLeft = new Vector2(box.Min.X + from.X * box.Width, box.Max.Y - from.Y * box.Height);
            Vector2 size = picture.Size * box.Size;
            var place = new Rect(upperLeft with { Y = upperLeft.Y - size.Y }, upperLeft with { X = upperLeft.X + size.X });
            list.Add(picture, place, Node.ToWorld, Color.Premultiplied(scope.Alpha), scope);
        }
    }
}
