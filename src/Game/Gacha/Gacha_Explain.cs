namespace Game.Gacha;

/// <summary>A box of cards from which pieces are drawn.</summary>
public class Gacha_Explain
{
    /// <summary>Also the name of its banner; with "logo" in place of "banner" that of its lettering.</summary>
    public string ID { get; set; } = "";

    public string Name { get; set; } = "";

    /// <summary>Coins for one piece.</summary>
    public int PaymentValue { get; set; }

    /// <summary>The ids of its cards, with "@" between them.</summary>
    public string TableData { get; set; } = "";

    /// <summary>The card that stands for the box.</summary>
    public string BackstillData { get; set; } = "";

    public string LimitedTimeOffer { get; set; } = "";

    internal bool IsComplete { get; set; }

    internal string[] CardIds => TableData.Split('@', StringSplitOptions.RemoveEmptyEntries);

    internal string LogoName => ID.Replace("banner", "logo", StringComparison.Ordinal);
}
