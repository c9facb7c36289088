using Game.App;
using Game.Gacha;

namespace Game.Gallery;

/// <summary>A card in full screen: the player's pieces, and gaps that only show that there is light. A complete card has its caption below.</summary>
public sealed class SP_Still_Fullview : ExtendedBehaviour
{
    // Set by the template
    public Image ImageBase = null!;
    public PieceGrid CardPieces = null!;
    public Node Caption = null!;
    public Text Text_Name = null!;
    public Text Text_Caption = null!;

    public Gacha_CardData? _CardData { get; private set; }

    public static IEnumerable<string> BundlesOf(string card)
    {
        yield return CardPictures.EmptyBundle(card);
        yield return CardPictures.PieceBundle(card);
        if (GachaCard_Json.Of(card, sync: true).AllComplete)
            yield return card;
    }

    /// <param name="completion">Called when the card is on screen.</param>
    public void SetGacha_CardDatas(Gacha_CardData card, Action? completion)
    {
        _CardData = card;
        bool isWhole = GachaCard_Json.Of(card.ID, sync: true).AllComplete;
        Node.GetOrAdd<ButtonAssetBundle>().AddLoadingAssetBundle(() =>
        {
            ImageBase.Sprite = isWhole ? CardPictures.Card(card.ID) : CardPictures.Empty(card.ID);       // the complete picture extends beyond its frame
            CardPieces.Show(card.ID);
            Caption.Active = isWhole;
            Text_Name.Value = card.Detail[(card.Detail.IndexOf('】') + 1)..];
            Text_Caption.Value = card.Caption;
            completion?.Invoke();
        }, BundlesOf(card.ID));
    }
}
