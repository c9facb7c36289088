namespace Game.Player;

/// <summary>The stock of one item as it is saved: what was given, and what was bought.</summary>
public sealed class json_HaveItem
{
    public int StockFree;
    public int _StockPurchase;
    public int StockPurchaseAndroid;
    public int StockPurchaseiOS;

    internal int Total => StockFree + StockPurchaseAndroid;
}
