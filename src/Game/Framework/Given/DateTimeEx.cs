// These members work, but the game itself does not call them.

namespace Game.Framework;

/// <summary>A date that continues to run by the wall clock from the moment in which it was set.</summary>
public sealed class DateTimeEx
{
    private DateTime? _date;
    private double _setAt;

    public DateTime? NowTime
    {
        get => _date?.AddSeconds(Clock.RealTime - _setAt);
        set
        {
            _date = value;
            _setAt = Clock.RealTime;
        }
    }
}
