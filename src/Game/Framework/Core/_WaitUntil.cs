namespace Game.Framework;

/// <summary>
/// Waits for a condition, with a timeout by the device's clock: then it runs an action, and the routine goes on as after a success. Callers tell the two apart
/// by their own flags.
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
