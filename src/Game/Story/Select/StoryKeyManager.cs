using Game.Backend;
using Game.Engagement;
using Game.Framework;
using Game.Framework.Util;

namespace Game.Story;

/// <summary>Gives and takes the keys that open stages. What would leave the bounds changes nothing.</summary>
public static class StoryKeyManager
{
    public const int MAX_POSSESSION = 999;

    /// <summary>The message that all time keys are back.</summary>
    private const int AllBack = 1;

    private static readonly PerWorld<bool> ExecSync = new(() => true);

    public enum CheckMode
    {
        /// <summary>Found and bought ones together.</summary>
        NoTarget = 0,
        Free = 1,
        Purchase = 2,
    }

    public static int GetMinutesToRecovery => (int)KeyRefill.Each.TotalMinutes;

    public static json_StoryKey GetStoryKey => PPManager.GetJson<json_StoryKey>(PPKey.json_StoryKey, isCreateNewInstance: true)!;

    /// <summary>Whether the server learns of changes. The last update of the free stock has decided it for all that follow.</summary>
    private static bool _ExecSync { get => ExecSync.Value; set => ExecSync.Value = value; }

    public static void SetStoryKey(json_StoryKey keys) => PPManager.SetJson(PPKey.json_StoryKey, keys, autoSave: true, autoSync: _ExecSync);

    /// <summary>Whether the stock stays possible with this change.</summary>
    public static bool CheckMinOrMaxOverPossession(int count, CheckMode mode)
    {
        json_StoryKey keys = GetStoryKey;
        return MinOrMaxOverPossession(count + mode switch
        {
            CheckMode.Free => keys.StockFree,
            CheckMode.Purchase => keys.StockPurchase,
            _ => keys.Stock,
        });
    }

    public static bool MinOrMaxOverPossession(int value) => value is >= 0 and <= MAX_POSSESSION;

    public static void StoryKeyUpdate_Free(int count, bool sync)
    {
        _ExecSync = sync;
        json_StoryKey keys = GetStoryKey;
        keys.StockFree += count;
        if (IsPossible(MinOrMaxOverPossession(keys.StockFree), keys.StockFree))
            Save(keys, sync ? count : 0, TicketKind.FreeTicket);
    }

    /// <param name="report">Whether the back end lists what was gained.</param>
    public static void StoryKeyUpdate_Purchase(int count, bool report)
    {
        json_StoryKey keys = GetStoryKey;
        keys.StockPurchase += count;
        if (IsPossible(MinOrMaxOverPossession(keys.StockPurchase), keys.StockPurchase))
            Save(keys, report ? count : 0, TicketKind.PurchaseTicket);
    }

    /// <summary>Adds what has come back by now, and takes what is spent.</summary>
    /// <param name="count">0, or less for keys that are spent.</param>
    public static void StoryKeyUpdate_Time(DateTime now, int count, bool report)
    {
        json_StoryKey keys = GetStoryKey;
        int left = Math.Min(keys.TimeKey, KeyRefill.Most) + count;
        if (!IsPossible(count <= 0 && left >= 0, left))
            return;
        KeyRefill refill = new KeyRefill(left, keys.TimeCount.ToDateTimeFormat(PPManager.DateText)).At(now);
        keys.TimeKey = refill.Keys;
        keys.TimeCount = refill.Began?.ToStringFormat(PPManager.DateText) ?? "";
        if (refill.Keys == KeyRefill.Most)
            NotificationsManager.CancelNotification(AllBack);
        else
            NotificationsManager.SetNotification(AllBack, now + (KeyRefill.Most - refill.Keys) * KeyRefill.Each);
        Save(keys, report ? count : 0, TicketKind.TimeTicket);
    }

    /// <summary>A new player has all of them.</summary>
    public static void StoryKeyInit_Time()
    {
        json_StoryKey keys = GetStoryKey;
        if (keys is not { TimeKey: 0, TimeCount: "" })
            return;
        keys.TimeKey = KeyRefill.Most;
        Save(keys, KeyRefill.Most, TicketKind.TimeTicket);
    }

    private static bool IsPossible(bool isPossible, int count)
    {
        if (!isPossible)
            Log.Error(new ArgumentOutOfRangeException(nameof(count), count, "Nobody can hold so many."), "Story keys");
        return isPossible;
    }

    private static void Save(json_StoryKey keys, int gained, TicketKind kind)
    {
        SetStoryKey(keys);
        if (gained > 0 && PPManager.isALLSyncFlg)
            AWS_APIManager.AWS_APIManagerInstance?.CreateTicketGetHistory(gained, kind, null);
    }
}
