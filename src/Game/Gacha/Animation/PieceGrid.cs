using System.Numerics;
using Game.Ui;

namespace Game.Gacha;

/// <summary>The slots for a card's pieces. Content defines the first one; the others are copies.</summary>
public sealed class PieceGrid : Component
{
    private const float FallSeconds = 0.35f;
    private const float FlashSeconds = 0.5f;

    private static readonly Vector2 PieceSize = new(300f, 240f);

    /// <summary>The starting point of a falling piece, relative to its slot, and its scale there.</summary>
    private static readonly Vector2 Above = new(-30f, 190f);
    private const float Nearer = 1.7f;

    /// <summary>In the order of the pieces' numbers, from the upper left.</summary>
    public List<Node> Places { get; } = [];

    /// <summary>Shows the pieces that the player has; the others remain gaps. A complete card has no seams.</summary>
    /// <param name="coming">The numbers of pieces that <see cref="Lay"/> will add.</param>
    public void Show(string cardId, IReadOnlyCollection<int>? coming = null)
    {
        GachaCard_Json record = GachaCard_Json.Of(cardId, sync: true);
        for (int i = 0; i < Places.Count; i++)
        {
            bool isThere = record.Has(i + 1) && coming?.Contains(i + 1) != true;
            Image piece = Places[i].Part<Image>("Img");
            Tween.KillAllOf(piece.Node);
            (piece.Node.AnchoredPosition, piece.Node.Scale, piece.Alpha, piece.White) = (default, Vector2.One, 1f, 0f);
            piece.Sprite = CardPictures.Piece(CardPictures.PieceId(cardId, i + 1));
            piece.Node.Active = isThere;
            Places[i].Part("Gap").Active = !isThere;
            Places[i].Part("Seam").Active = isThere && !record.AllComplete;
        }
    }

    /// <summary>Drops a piece into its gap.</summary>
    public void Lay(int number)
    {
        Node place = Places[number - 1];
        place.Index = Places.Count - 1;                 // in front of the other pieces
        Image piece = place.Part<Image>("Img");
        piece.Node.Active = true;
        piece.FadeTo(1f, FallSeconds).From(0f);
        piece.Node.ScaleTo(1f, FallSeconds, Ease.InQuad).From(new Vector2(Nearer));
        piece.Node.MoveTo(default, FallSeconds, Ease.InQuad).From(Above).OnDone(() =>
        {
            AudioExtentions.Play("ui/gear_kati");
            place.Part("Gap").Active = false;
            place.Part("Seam").Active = true;
            Tween.To(piece.Node, () => piece.White, white => piece.White = white, 0f, FlashSeconds).From(0.8f);
        });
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
