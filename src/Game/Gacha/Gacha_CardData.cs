using System.Globalization;

namespace Game.Gacha;

/// <summary>A card, as listed in the sheet of all cards.</summary>
public sealed class Gacha_CardData
{
    private static readonly string[] Ranks = ["R", "SR", "SSR"];

    /// <summary>Its index in the gallery's album.</summary>
    public int Index { get; set; }

    public string ID { get; set; } = "";

    /// <summary>Written as "R", "SR" or "SSR", stored as "0", "1" or "2".</summary>
    public string Rarity
    {
        get => RarityNum;
        set
        {
            int rank = Array.IndexOf(Ranks, value);
            if (rank >= 0)
                RarityNum = rank.ToString(CultureInfo.InvariantCulture);
        }
    }

    /// <summary>The name of the box in 【】, followed by the card's title.</summary>
    public string Detail { get; set; } = "";

    /// <summary>The line under the finished card.</summary>
    public string Caption { get; set; } = "";

    public string RarityNum { get; private set; } = "";

    /// <summary>0 R, 1 SR, 2 SSR.</summary>
    internal int Rank => RarityNum == "" ? 0 : RarityNum[0] - '0';

    internal ClassGacha_CardPiece Piece(int number) =>
        new() { ID = CardPictures.PieceId(ID, number), Rarity = Rank, Name = Detail + ClassGacha_CardPiece.NameEnding };
}
