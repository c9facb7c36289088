using Game.Framework;
using Game.Framework.Util;

namespace Game.Player;

/// <summary>Gives and takes the keys that open stages. A change that leads outside the limits is ignored.</summary>
public static partial class StoryKeyManager
{
    public const int MAX_POSSESSION = 999;

    private static readonly PerWorld<bool> ExecSync = new(() => true);
    private static readonly PerWorld<Action<int, TicketKind>?> GainListeners = new();
    private static readonly PerWorld<Action<DateTime>?> RefillListeners = new();

    /// <summary>Raised with the number of new keys, for the list that the server keeps.</summary>
    public static event Action<int, TicketKind>? Gained { add => GainListeners.Value += value; remove => GainListeners.Value -= value; }

    /// <summary>Raised with the time at which all time keys will be refilled. When the last one has come, this is now.</summary>
    public static event Action<DateTime>? RefillChanged { add => RefillListeners.Value += value; remove => RefillListeners.Value -= value; }

    public static json_StoryKey GetStoryKey => PPManager.GetJson<json_StoryKey>(PPKey.json_StoryKey, isCreateNewInstance: true)!;

    /// <summary>Whether changes are sent to the server. The last update of the free stock decides this for all later ones.</summary>
    private static bool _ExecSync { get => ExecSync.Value; set => ExecSync.Value = value; }

    public static void SetStoryKey(json_StoryKey keys) => PPManager.SetJson(PPKey.json_StoryKey, keys, autoSave: true, autoSync: _ExecSync);

    public static bool MinOrMaxOverPossession(int value) => value is >= 0 and <= MAX_POSSESSION;

    public static void StoryKeyUpdate_Free(int count, bool sync)
    {
        _ExecSync = sync;
        json_StoryKey keys = GetStoryKey;
        keys.StockFree += count;
        if (IsPossible(MinOrMaxOverPossession(keys.StockFree), keys.StockFree))
            Save(keys, sync ? count : 0, TicketKind.FreeTicket);
    }

    /// <param name="report">Whether the back end records new keys in its list.</param>
    public static void StoryKeyUpdate_Purchase(int count, bool report)
    {
        json_StoryKey keys = GetStoryKey;
        keys.StockPurchase += count;
        if (IsPossible(MinOrMaxOverPossession(keys.StockPurchase), keys.StockPurchase))
            Save(keys, report ? count : 0, TicketKind.PurchaseTicket);
    }

    /// <summary>Changes both stocks. The free one must be updated first, even by 0, because that decides whether both are sent to the server.</summary>
    public static void Change(int free, int bought, bool sync)
    {
        StoryKeyUpdate_Free(free, sync);
        if (bought != 0)
            StoryKeyUpdate_Purchase(bought, report: sync);
    }

    /// <summary>Adds the keys that have been refilled by now, and takes those that are spent.</summary>
    /// <param name="count">Minus the number of keys that are spent, or 0.</param>
    public static void StoryKeyUpdate_Time(DateTime now, int count, bool report)
    {
        json_StoryKey keys = GetStoryKey;
        int left = Math.Min(keys.TimeKey, KeyRefill.Most) + count;
        if (!IsPossible(count <= 0 && left >= 0, left))
            return;
        KeyRefill refill = new KeyRefill(left, keys.TimeCount.ToDateTimeFormat(PPManager.DateText)).At(now);
        keys.TimeKey = refill.Keys;
        keys.TimeCount = refill.Began?.ToStringFormat(PPManager.DateText) ?? "";
        RefillListeners.Value?.Invoke(now + (KeyRefill.Most - refill.Keys) * KeyRefill.Each);
        Save(keys, report ? count : 0, TicketKind.TimeTicket);
    }

    /// <summary>Gives a new player all time keys.</summary>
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
            Log.Error(new ArgumentOutOfRangeException(nameof(count), count, "The player cannot have this many."), "Story keys");
        return isPossible;
    }

    private static void Save(json_StoryKey keys, int gained, TicketKind kind)
    {
        SetStoryKey(keys);
        if (gained > 0 && PPManager.isALLSyncFlg)
            GainListeners.Value?.Invoke(gained, kind);
    }
}

/// <summary>The kinds of story keys, by their numbers on the server.</summary>
public enum TicketKind
{
    TimeTicket = 1,
    FreeTicket = 2,
    PurchaseTicket = 3,
}
