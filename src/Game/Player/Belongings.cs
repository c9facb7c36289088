namespace Game.Player;

/// <summary>
/// Everything that the player can own, by the name that content uses: "appitem_coin", "skin_03". Code that gives, sells or shows something uses this class,
/// which finds the right store.
/// </summary>
public static class Belongings
{
    /// <summary>The first kind that matches a name is used.</summary>
    private static readonly PerWorld<List<BelongingKind>> Kinds = new(() =>
    [
        new BelongingKind(AppItemKey.appitem_coin, CoinManager.MAX_POSSESSION)
        {
            Held = _ => CoinManager.GetCoinSumValue,
            Give = (_, count, _, sync) => CoinManager.CoinKeyUpdate_Free(count, sync),
            Take = (_, count, sync) => CoinManager.Pay(count, sync),
        },
        new BelongingKind(AppItemKey.appitem_storykey, StoryKeyManager.MAX_POSSESSION)
        {
            Held = _ => StoryKeyManager.GetStoryKey.Stock,
            Give = (_, count, isBought, sync) => StoryKeyManager.Change(isBought ? 0 : count, isBought ? count : 0, sync),
            Take = (_, count, sync) =>
            {
                int bought = Math.Min(StoryKeyManager.GetStoryKey.StockPurchase, count);
                StoryKeyManager.Change(bought - count, -bought, sync);
            },
        },
        new BelongingKind(AppItemKey.appitem_piece, GachaMedalManager.MAX_POSSESSION)
        {
            Held = _ => GachaMedalManager.GetGachaMedalValue,
            Give = (_, count, _, sync) => GachaMedalManager.GachaMedaUpdate(count, sync),
            Take = (_, count, sync) => GachaMedalManager.GachaMedaUpdate(-count, sync),
        },
        new BelongingKind("appitem_", AppItemMnager.MAX_POSSESSION_SYSTEM)
        {
            Exists = id => AppItemMnager.AppItemData.SODataBase.Exists(row => row.ItemID == id),
            Held = id => AppItemMnager.GetItemData(id)!.HaveValue!.Value,
            Give = (id, count, isBought, sync) => AppItemMnager.AddItemValue(id, count, sync, isBought ? enumItemPurchaseType.Purchase : enumItemPurchaseType.Free),
            Take = (id, count, sync) => AppItemMnager.RemoveItemValue(id, count, sync),
        },
    ]);

    /// <summary>Called at the start of the game by every feature that stores something for the player.</summary>
    public static void Add(BelongingKind kind) => Kinds.Value.Add(kind);

    public static bool IsKnown(string id) => KindOf(id) is not null;

    /// <summary>For a costume or a room this is 1 or 0.</summary>
    public static int Held(string id) => KindOf(id)?.Held(id) ?? 0;

    public static int Most(string id) => KindOf(id)?.Most ?? 0;

    /// <summary>True if the player can hold this many more. For things that exist only once it is always true, because a second one changes nothing.</summary>
    public static bool HasRoomFor(string id, long count) => Most(id) == 1 || Held(id) + count <= Most(id);

    /// <summary>Gives all of them, or none if the player cannot hold that many. Returns whether it has.</summary>
    /// <param name="sync">Whether they are sent to the server immediately. What is saved together is sent together.</param>
    public static bool Give(string id, int count, bool sync, bool isBought = false)
    {
        if (count < 0 || KindOf(id) is not { } kind || !HasRoomFor(id, count))
            return false;
        kind.Give(id, count, isBought, sync);
        return true;
    }

    /// <summary>Takes all of them, or none if there are too few. Returns whether it has.</summary>
    public static bool Take(string id, int count, bool sync)
    {
        if (count < 0 || KindOf(id) is not { Take: { } take } kind || kind.Held(id) < count)
            return false;
        take(id, count, sync);
        return true;
    }

    private static BelongingKind? KindOf(string id) =>
        Kinds.Value.Find(kind => id.StartsWith(kind.Start, StringComparison.Ordinal) && kind.Exists?.Invoke(id) != false);
}
