using Game.App;
using Game.Gacha;

namespace Game.Gallery;

/// <summary>
/// A card as large as the screen: the pieces that the player has, and where he has none only that there is light. Under a whole one stands its caption.
/// </summary>
public sealed class SP_Still_Fullview : ExtendedBehaviour
{
    // Set by the template
    public Image ImageBase = null!;

    /// <summary>Holds the first piece; all others are its copies.</summary>
    public Node Pieces = null!;
    public Node Caption = null!;
    public Text Text_Name = null!;
    public Text Text_Caption = null!;

    public Gacha_CardData? _CardData { get; private set; }

    private Image[] CardPieces { get; set; } = [];

    /// <param name="completion">Comes once the card is on screen.</param>
    public void SetGacha_CardDatas(Gacha_CardData card, Action? completion)
    {
        _CardData = card;
        bool isWhole = GachaCard_Json.Of(card.ID, sync: true).AllComplete;
        string[] bundles = [CardPictures.EmptyBundle(card.ID), CardPictures.PieceBundle(card.ID), .. isWhole ? [card.ID] : Array.Empty<string>()];
        Node.GetOrAdd<ButtonAssetBundle>().AddLoadingAssetBundle(() =>
        {
            TapEnable();
            ImageBase.Sprite = isWhole ? CardPictures.Card(card.ID) : CardPictures.Empty(card.ID);       // the whole one goes on beyond its frame
            SetCardPiece(card);
            Caption.Active = isWhole;
            Text_Name.Value = card.Detail[(card.Detail.IndexOf('】') + 1)..];
            Text_Caption.Value = card.Caption;
            completion?.Invoke();
        }, bundles);
    }

    protected override void OnCreated()
    {
        for (int i = 1; i < CardPictures.PieceCount; i++)
            Pieces.Children[0].Copy(Pieces);
        CardPieces = [.. Pieces.Children.Select(piece => piece.Get<Image>()!)];
    }

    private void SetCardPiece(Gacha_CardData card)
    {
        GachaCard_Json record = GachaCard_Json.Of(card.ID, sync: true);
        for (int i = 0; i < CardPieces.Length; i++)
        {
            CardPieces[i].Sprite = CardPictures.Piece(CardPictures.PieceId(card.ID, i + 1));
            CardPieces[i].Alpha = record.Has(i + 1) ? 1f : 0f;
        }
    }
}
