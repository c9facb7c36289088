namespace Game.Gacha;

/// <summary>A piece that was drawn.</summary>
public sealed class ClassGacha_CardPiece
{
    /// <summary>What a piece's name has after that of its card.</summary>
    public const string NameEnding = "的拼圖";

    /// <summary>As in "card_10_07".</summary>
    public string ID = "";

    /// <summary>That of its card: 0 R, 1 SR, 2 SSR.</summary>
    public int Rarity;

    public string Name = "";

    /// <summary>The player had it already.</summary>
    public bool IsObtained;

    /// <summary>Medals for a piece that he had.</summary>
    public int GetMedalValue;

    /// <summary>With it the card is complete.</summary>
    public bool IsLastPiece;
}
