namespace Game.Gacha;

public enum EnumEmissionsRarity
{
    All = 0,
    Over_SR = 1,
    Over_SSR = 2,
}

/// <summary>The rules for drawing pieces. It works on copies of the player's records: changes only count when they are saved.</summary>
/// <param name="recordOf">Returns a copy of the player's record of a card.</param>
public sealed class GachaDraw(ClassGacha_CardLists box, classRandomSlectRate rates, GachaGauge gauge, Func<string, GachaCard_Json> recordOf, Random chance)
{
    private static readonly int[] Medals = [1, 5, 10];          // for a duplicate, by rarity

    private readonly Dictionary<string, GachaCard_Json> _records = new(StringComparer.Ordinal);

    /// <summary>The pieces of this box that the player does not have.</summary>
    public List<ClassGacha_CardPiece> UnobtainableList { get; private set; } = [];

    public GachaGauge Gauge => gauge;

    /// <summary>The records that the draw has read or changed, by card. Those of all drawn pieces are among them.</summary>
    public IReadOnlyDictionary<string, GachaCard_Json> Records => _records;

    /// <summary>Draws pieces. Guaranteed ones come first, as many as the gauge had at the beginning; what duplicates add counts from the next draw.</summary>
    public ClassGacha_CardPiece[] Draw(int count)
    {
        var pieces = new ClassGacha_CardPiece[count];
        int sure = gauge.Get_Guaranteed_Gacha_Num;
        for (int i = 0; i < count; i++)
        {
            if (i < sure)
                Create_UnobtainablePiece_List();
            pieces[i] = i < sure && UnobtainableList.Count > 0 ? Guaranteed_Gacha() : GachaRandomSlect(EnumEmissionsRarity.All);
        }
        return pieces;
    }

    public ClassGacha_CardPiece GachaRandomSlect(EnumEmissionsRarity kind)
    {
        int rarity = kind switch
        {
            EnumEmissionsRarity.Over_SSR => 2,
            EnumEmissionsRarity.Over_SR => OneOf(rates.Range_Rarity_SR),
            _ => OneOf(rates.Range_Rarity_R),
        };
        ClassGacha_CardPiece piece = Copy(PiecesFor(rarity));
        if (piece.ID == "")
            return piece;
        if (!RecordOf(piece).Has(CardPictures.NumberOf(piece.ID)))
            return Unlock(piece);
        piece.IsObtained = true;
        piece.GetMedalValue = Medals[piece.Rarity];
        gauge.UpdateGaugeValue_UP(piece.Rarity);
        return piece;
    }

    public void Create_UnobtainablePiece_List() => UnobtainableList =
    [
        .. from card in box.Group_ALLCardList
           let record = RecordOf(card.ID)
           from number in Enumerable.Range(1, CardPictures.PieceCount)
           where !record.Has(number)
           select card.Piece(number),
    ];

    public ClassGacha_CardPiece Guaranteed_Gacha()
    {
        gauge.UpdateGaugeValue_Down();
        return Unlock(Copy(UnobtainableList));
    }

    /// <summary>If the box has no piece of a rarity, the next lower one is used, and then any.</summary>
    private List<ClassGacha_CardPiece> PiecesFor(int rarity)
    {
        for (int lower = rarity; lower >= 0; lower--)
        {
            if (box.PiecesOf(lower) is { Count: > 0 } pieces)
                return pieces;
        }
        return box.CardPieceList_SR.Count > 0 ? box.CardPieceList_SR : box.CardPieceList_SSR;
    }

    /// <summary>Returns a piece without an id if there is none.</summary>
    private ClassGacha_CardPiece Copy(List<ClassGacha_CardPiece> pieces)
    {
        if (pieces.Count == 0)
            return new ClassGacha_CardPiece();
        ClassGacha_CardPiece piece = OneOf(pieces);
        return new ClassGacha_CardPiece { ID = piece.ID, Rarity = piece.Rarity, Name = piece.Name };
    }

    private ClassGacha_CardPiece Unlock(ClassGacha_CardPiece piece)
    {
        GachaCard_Json record = RecordOf(piece);
        record.Set(CardPictures.NumberOf(piece.ID), CardPiece_Status.Unlock);
        piece.IsLastPiece = record.AllComplete;
        return piece;
    }

    private T OneOf<T>(List<T> list) => list[chance.Next(list.Count)];

    private GachaCard_Json RecordOf(ClassGacha_CardPiece piece) => RecordOf(CardPictures.CardOf(piece.ID));

    private GachaCard_Json RecordOf(string cardId)
    {
        if (!_records.TryGetValue(cardId, out GachaCard_Json? record))
            _records.Add(cardId, record = recordOf(cardId));
        return record;
    }
}
