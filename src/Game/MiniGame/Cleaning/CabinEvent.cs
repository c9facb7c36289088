namespace Game.MiniGame;

/// <summary>What goes on in the cabin. Much of it can go on at once.</summary>
[Flags]
public enum CabinState
{
    Idle = 0,
    Cleaning = 1,

    /// <summary>At least two pieces wait.</summary>
    Busy = 2,
    Break = 4,
    Fever = 8,
    Bell = 16,
    Auto = 32,

    /// <summary>A new rank is about to be told.</summary>
    RankUp = 64,
    Popup = 128,

    /// <summary>A feature's own screen, as that of a new rank.</summary>
    Screen = 256,
    CoinBox = 512,
    Leaving = 1024,
    Lesson = 2048,
}

/// <summary>What can happen there.</summary>
public enum CabinEvent
{
    /// <summary>A finger takes a piece.</summary>
    TakeTrash,

    /// <summary>She sits down and talks.</summary>
    BeginBreak,

    /// <summary>The buttons can be used again.</summary>
    Unlock,

    /// <summary>A new rank is told now. Popups close for it.</summary>
    TellRank,

    /// <summary>An item is used.</summary>
    UseItem,

    /// <summary>The time to the next lunch from the kitchen passes.</summary>
    CountToPresent,

    /// <summary>She takes the door to the other job, or the player the bar at the top.</summary>
    Leave,
}

/// <summary>What excludes what: for each event the states in which it does not happen.</summary>
public static class CabinRules
{
    private static readonly Dictionary<CabinEvent, CabinState> Not = new()
    {
        [CabinEvent.TakeTrash] = CabinState.Auto | CabinState.Bell,
        [CabinEvent.BeginBreak] = CabinState.Cleaning | CabinState.Busy | CabinState.Break | CabinState.Fever | CabinState.Bell | CabinState.Auto,
        [CabinEvent.Unlock] = CabinState.Fever,
        [CabinEvent.TellRank] = CabinState.Cleaning | CabinState.Fever | CabinState.Bell | CabinState.Auto | CabinState.Screen | CabinState.CoinBox
            | CabinState.Leaving,
        [CabinEvent.UseItem] = CabinState.RankUp,
        [CabinEvent.CountToPresent] = CabinState.Fever | CabinState.Bell | CabinState.Auto | CabinState.Lesson,
        [CabinEvent.Leave] = CabinState.Fever | CabinState.Bell | CabinState.Lesson,
    };

    public static bool Allow(CabinEvent what, CabinState now) => (Not[what] & now) == 0;
}
