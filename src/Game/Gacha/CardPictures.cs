using System.Globalization;
using Game.Framework;

namespace Game.Gacha;

/// <summary>
/// The names of a card and its pictures. Each card is drawn once; its whole picture, its 30 pieces, its shadow and the empty card are in separate bundles.
/// </summary>
public static class CardPictures
{
    public const int Columns = 6;
    public const int Rows = 5;
    public const int PieceCount = Columns * Rows;

    private const string CardList = "Gacha/Gacha_Card/_CardList/";

    /// <summary>"card_10_01" is the upper left piece of "card_10".</summary>
    public static string PieceId(string cardId, int number) => $"{cardId}_{number:00}";

    public static string CardOf(string pieceId) => pieceId[..pieceId.LastIndexOf('_')];

    /// <summary>From 1 to 30.</summary>
    public static int NumberOf(string pieceId) => int.Parse(pieceId[(pieceId.LastIndexOf('_') + 1)..], CultureInfo.InvariantCulture);

    public static string PieceBundle(string cardId) => cardId.Replace("card_", "cardpiece_", StringComparison.Ordinal);

    public static string BackgroundBundle(string cardId) => $"{cardId}_bg";

    public static string EmptyBundle(string cardId) => $"{cardId}_none";

    /// <summary>The folder of a card's pieces; a piece's picture has its id.</summary>
    public static string AtlasPath(string cardId) => $"Gacha/Gacha_Card/{PieceBundle(cardId)}/Atlas_{cardId}";

    public static string CardPath(string cardId) => CardList + cardId;

    public static string BackgroundPath(string cardId) => $"{CardList}{cardId}_bg";

    public static string EmptyPath(string cardId) => $"{CardList}card_piece_none/{cardId}_none";

    // Null while the bundle is not loaded

    public static Sprite? Piece(string pieceId) =>
        AssetBundleLoader.Load<Sprite>(PieceBundle(CardOf(pieceId)), $"{AtlasPath(CardOf(pieceId))}/{pieceId}");

    /// <summary>The whole picture. It extends beyond its box, so that it fills any screen.</summary>
    public static Sprite? Card(string cardId) => AssetBundleLoader.Load<Sprite>(cardId, CardPath(cardId));

    /// <summary>What is visible around the pieces and through the gaps: the shadow of the whole card.</summary>
    public static Sprite? Background(string cardId) => AssetBundleLoader.Load<Sprite>(BackgroundBundle(cardId), BackgroundPath(cardId));

    /// <summary>The background for an incomplete card in full screen: it only shows that there is light somewhere.</summary>
    public static Sprite? Empty(string cardId) => AssetBundleLoader.Load<Sprite>(EmptyBundle(cardId), EmptyPath(cardId));
}
