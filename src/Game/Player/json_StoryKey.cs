namespace Game.Player;

/// <summary>The keys that open stages: those that are refilled over time, and those in stock.</summary>
public sealed class json_StoryKey
{
    /// <summary>From 0 to 5.</summary>
    public int TimeKey;

    /// <summary>When the wait for the next one began; empty if none is missing.</summary>
    public string TimeCount = "";
    public int StockFree;
    public int _StockPurchase;
    public int StockPurchaseAndroid;
    public int StockPurchaseiOS;

    internal int StockPurchase { get => StockPurchaseAndroid; set => StockPurchaseAndroid = value; }

    internal int Stock => StockFree + StockPurchase;
}
