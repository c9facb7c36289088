namespace Game.Framework;

/// <summary>
/// Waits for a condition, with a timeout by the device's clock. After a timeout it calls an action, and the routine continues as after a success; callers tell
/// the two apart by their own flags.
/// </summary>
public sealed class _WaitUntil(Func<bool> condition, Action onTimeout, double seconds) : IWait
{
    private readonly DateTime _limit = Clock.Date.AddSeconds(seconds);

    public bool IsOver
    {
        get
        {
            if (condition())
                return true;
            if (Clock.Date <= _limit)
                return false;
            onTimeout();
            return true;
        }
    }
}
