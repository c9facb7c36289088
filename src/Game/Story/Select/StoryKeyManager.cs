using Game.Framework;

namespace Game.Story;

/// <summary>The keys that open stages.</summary>
public static class StoryKeyManager
{
    public static json_StoryKey GetStoryKey => PPManager.GetJson<json_StoryKey>(PPKey.json_StoryKey, isCreateNewInstance: true)!;
}

public sealed class json_StoryKey
{
    /// <summary>Keys that come back by themselves, 0 to 5.</summary>
    public int TimeKey;

    /// <summary>When the present wait for the next one began; empty while none is missing.</summary>
    public string TimeCount = "";
    public int StockFree;
    public int _StockPurchase;
    public int StockPurchaseAndroid;
    public int StockPurchaseiOS;

    internal int StockPurchase { get => StockPurchaseAndroid; set => StockPurchaseAndroid = value; }
}
