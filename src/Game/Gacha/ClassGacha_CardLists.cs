namespace Game.Gacha;

/// <summary>What is in a box: its cards, and all their pieces by rarity.</summary>
public sealed class ClassGacha_CardLists
{
    public List<Gacha_CardData> Group_ALLCardList { get; private set; } = [];

    /// <summary>Every card is whole: there is nothing to draw any more.</summary>
    public bool GroupCompleteFlag { get; set; }

    public List<ClassGacha_CardPiece> CardPieceList_R { get; private set; } = [];

    public List<ClassGacha_CardPiece> CardPieceList_SR { get; private set; } = [];

    public List<ClassGacha_CardPiece> CardPieceList_SSR { get; private set; } = [];

    public void ClassInit()
    {
        Group_ALLCardList = [];
        CardPieceList_R = [];
        CardPieceList_SR = [];
        CardPieceList_SSR = [];
    }

    public void SetCardPieceListData()
    {
        foreach (Gacha_CardData card in Group_ALLCardList)
        {
            for (int number = 1; number <= CardPictures.PieceCount; number++)
                PiecesOf(card.Rank).Add(card.Piece(number));
        }
    }

    internal List<ClassGacha_CardPiece> PiecesOf(int rarity) => rarity switch
    {
        0 => CardPieceList_R,
        1 => CardPieceList_SR,
        _ => CardPieceList_SSR,
    };
}
