using System.Numerics;

namespace Game.Gacha;

/// <summary>The places of a card's pieces. Content gives the first one; all others are its copies.</summary>
public sealed class PieceGrid : Component
{
    private static readonly Vector2 PieceSize = new(300f, 240f);

    /// <summary>In the order of the pieces' numbers, from the upper left.</summary>
    public List<Node> Places { get; } = [];

    /// <summary>Lights what the player has of a card; the rest stays a gap. A whole card has no seams.</summary>
    public void Show(string cardId)
    {
        GachaCard_Json record = GachaCard_Json.Of(cardId, sync: true);
        for (int i = 0; i < Places.Count; i++)
        {
            bool isThere = record.Has(i + 1);
            Places[i].Part<Image>("Img").Sprite = CardPictures.Piece(CardPictures.PieceId(cardId, i + 1));
            Places[i].Part("Img").Active = isThere;
            Places[i].Part("Gap").Active = !isThere;
            Places[i].Part("Seam").Active = isThere && !record.AllComplete;
        }
    }

    protected override void OnCreated()
    {
        Node first = Node.Children[0];
        for (int i = 0; i < CardPictures.PieceCount; i++)
        {
            Node place = i == 0 ? first : first.Copy(Node);
            var fromCorner = new Vector2(i % CardPictures.Columns, i / CardPictures.Columns);
            var corner = new Vector2(CardPictures.Columns - 1, CardPictures.Rows - 1) / 2f;
            place.AnchoredPosition = (fromCorner - corner) * PieceSize * new Vector2(1f, -1f);
            Places.Add(place);
        }
    }
}
