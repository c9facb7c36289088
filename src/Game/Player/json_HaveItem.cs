namespace Game.Player;

/// <summary>The saved stock of one item: how many were given, and how many were bought.</summary>
public sealed class json_HaveItem
{
    public int StockFree;
    public int _StockPurchase;
    public int StockPurchaseAndroid;
    public int StockPurchaseiOS;

    internal int Total => StockFree + StockPurchaseAndroid;
}
