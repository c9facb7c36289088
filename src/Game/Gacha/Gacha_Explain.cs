namespace Game.Gacha;

/// <summary>A box of cards from which pieces are drawn.</summary>
public class Gacha_Explain
{
    /// <summary>Also the name of its banner; its logo has "logo" in place of "banner".</summary>
    public string ID { get; set; } = "";

    public string Name { get; set; } = "";

    /// <summary>The price of one piece in coins.</summary>
    public int PaymentValue { get; set; }

    /// <summary>The ids of its cards, separated by "@".</summary>
    public string TableData { get; set; } = "";

    /// <summary>The card that represents the box.</summary>
    public string BackstillData { get; set; } = "";

    public string LimitedTimeOffer { get; set; } = "";

    internal bool IsComplete { get; set; }

    internal string[] CardIds => TableData.Split('@', StringSplitOptions.RemoveEmptyEntries);

    internal string LogoName => ID.Replace("banner", "logo", StringComparison.Ordinal);
}
