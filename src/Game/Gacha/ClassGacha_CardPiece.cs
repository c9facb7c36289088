namespace Game.Gacha;

/// <summary>A piece that was drawn.</summary>
public sealed class ClassGacha_CardPiece
{
    /// <summary>The name of a piece is that of its card, followed by this.</summary>
    public const string NameEnding = "的拼圖";

    /// <summary>As in "card_10_07".</summary>
    public string ID = "";

    /// <summary>The card's rarity: 0 R, 1 SR, 2 SSR.</summary>
    public int Rarity;

    public string Name = "";

    /// <summary>True if the player already had it.</summary>
    public bool IsObtained;

    /// <summary>Medals in exchange for a duplicate.</summary>
    public int GetMedalValue;

    /// <summary>True if it completes the card.</summary>
    public bool IsLastPiece;
}
