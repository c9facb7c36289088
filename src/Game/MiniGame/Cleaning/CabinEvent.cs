namespace Game.MiniGame;

/// <summary>What is going on in the cabin. Several states can be active at once.</summary>
[Flags]
public enum CabinState
{
    Idle = 0,
    Cleaning = 1,

    /// <summary>At least two pieces are waiting.</summary>
    Busy = 2,
    Break = 4,
    Fever = 8,
    Bell = 16,
    Auto = 32,

    /// <summary>A new rank is about to be announced.</summary>
    RankUp = 64,
    Popup = 128,

    /// <summary>A feature's own screen is open, such as the one for a new rank.</summary>
    Screen = 256,
    CoinBox = 512,
    Leaving = 1024,
    Lesson = 2048,
}

/// <summary>What can happen in the cabin.</summary>
public enum CabinEvent
{
    /// <summary>The player taps or touches a piece of dirt.</summary>
    TakeTrash,

    /// <summary>She sits down and talks.</summary>
    BeginBreak,

    /// <summary>The buttons become usable again.</summary>
    Unlock,

    /// <summary>A new rank is announced. Popups close for it.</summary>
    AnnounceRank,

    /// <summary>An item is used.</summary>
    UseItem,

    /// <summary>The time until the next lunch from the kitchen counts down.</summary>
    CountToPresent,

    /// <summary>The player leaves by the door to the other job, or by the bar at the top.</summary>
    Leave,
}

/// <summary>For each event, the states in which it cannot happen.</summary>
public static class CabinRules
{
    private static readonly Dictionary<CabinEvent, CabinState> Not = new()
    {
        [CabinEvent.TakeTrash] = CabinState.Auto | CabinState.Bell,
        [CabinEvent.BeginBreak] = CabinState.Cleaning | CabinState.Busy | CabinState.Break | CabinState.Fever | CabinState.Bell | CabinState.Auto,
        [CabinEvent.Unlock] = CabinState.Fever,
        [CabinEvent.AnnounceRank] = CabinState.Cleaning | CabinState.Fever | CabinState.Bell | CabinState.Auto | CabinState.Screen | CabinState.CoinBox
            | CabinState.Leaving,
        [CabinEvent.UseItem] = CabinState.RankUp,
        [CabinEvent.CountToPresent] = CabinState.Fever | CabinState.Bell | CabinState.Auto | CabinState.Lesson,
        [CabinEvent.Leave] = CabinState.Fever | CabinState.Bell | CabinState.Lesson,
    };

    public static bool Allow(CabinEvent what, CabinState now) => (Not[what] & now) == 0;
}
