using Game.Framework;

namespace Game.Gacha;

/// <summary>The saved pieces of a card.</summary>
public sealed class GachaCard_Json
{
    /// <summary>One character for each piece: '1' if the player has it, '0' if not.</summary>
    public string PieceList = new('0', CardPictures.PieceCount);
    public bool AllComplete;

    internal int OwnedCount => PieceList.Count(piece => piece == '1');

    /// <summary>Returns the record of a card, and creates it if necessary.</summary>
    public static GachaCard_Json Of(string cardId, bool sync)
    {
        string key = PPKey.json_Gacha_Card(cardId);
        if (PPManager.GetJson<GachaCard_Json>(key) is { PieceList.Length: CardPictures.PieceCount } saved)
            return saved;
        var fresh = new GachaCard_Json();
        PPManager.SetJson(key, fresh, autoSync: sync);
        return fresh;
    }

    internal bool Has(int number) => PieceList[number - 1] != '0';

    internal void Set(int number, CardPiece_Status status)
    {
        char[] pieces = PieceList.ToCharArray();
        pieces[number - 1] = status == CardPiece_Status.Unlock ? '1' : '0';
        PieceList = new string(pieces);
        AllComplete = OwnedCount == CardPictures.PieceCount;
    }
}

public enum CardPiece_Status
{
    Lock = 0,
    Unlock = 1,
}
