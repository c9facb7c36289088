namespace Game.Player;

/// <summary>The keys that open stages: those that come back by themselves, and those in stock.</summary>
public sealed class json_StoryKey
{
    /// <summary>0 to 5.</summary>
    public int TimeKey;

    /// <summary>When the present wait for the next one began; empty while none is missing.</summary>
    public string TimeCount = "";
    public int StockFree;
    public int _StockPurchase;
    public int StockPurchaseAndroid;
    public int StockPurchaseiOS;

    internal int StockPurchase { get => StockPurchaseAndroid; set => StockPurchaseAndroid = value; }

    internal int Stock => StockFree + StockPurchase;
}
