namespace Game.Gacha;

/// <summary>The contents of a box: its cards, and all their pieces by rarity.</summary>
public sealed class ClassGacha_CardLists
{
    public List<Gacha_CardData> Group_ALLCardList { get; private set; } = [];

    /// <summary>True if all cards are complete, so that there is nothing left to draw.</summary>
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
