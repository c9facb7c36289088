using System.Numerics;

namespace Game.Gacha;

/// <summary>The places of a card's pieces. Content gives the first one; all others are its copies.</summary>
public sealed class PieceGrid : Component
{
    private static readonly Vector2 PieceSize = new(300f, 240f);

    /// <summary>In the order of the pieces' numbers, from the upper left.</summary>
    public List<Node> Places { get; } = [];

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
