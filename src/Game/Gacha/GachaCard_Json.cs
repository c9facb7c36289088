using Game.Framework;

namespace Game.Gacha;

/// <summary>Which pieces of a card the player has, as it is saved.</summary>
public sealed class GachaCard_Json
{
    /// <summary>A character for each piece: '1' when he has it, else '0'.</summary>
    public string PieceList = new('0', CardPictures.PieceCount);
    public bool AllComplete;

    internal int OwnedCount => PieceList.Count(piece => piece == '1');

    /// <summary>The record of a card; one that was never asked for is made.</summary>
    public static GachaCard_Json Of(string cardId, bool sync)
    {
        string key = PPKey.json_Gacha_Card(cardId);
        if (PPManager.GetJson<GachaCard_Json>(key) is { PieceList.Length: CardPictures.PieceCount } known)
            return known;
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
