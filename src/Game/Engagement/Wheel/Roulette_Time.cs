using Game.App;

namespace Game.Engagement;

/// <summary>Knows when the wheel may be turned again, and shows how long that takes.</summary>
public sealed class Roulette_Time : ExtendedBehaviour<SceneBaseManager>
{
    /// <summary>So long after the end of the half day everybody agrees that it is over.</summary>
    private const double MarginSeconds = 0.1;

    // Set by the template
    public Text uit = null!;
    public Text CoveredTime = null!;
    public Roulette_Mng RM = null!;

    private bool bInvokeOn;
    private double _end;
    private int _shownSeconds = -1;

    /// <summary>Time left until the half day ends.</summary>
    private TimeSpan ts => TimeSpan.FromSeconds(Math.Max(0.0, _end - Clock.RealTime));

    /// <summary>Looks whether a new half day has begun, and counts down to the next.</summary>
    public void timeCheckPre() => CheckInternetAndNTPtime(time =>
    {
        if (time is not { } now)
            return;
        _end = Clock.RealTime + (RouletteRecord.EndOfHalfDay(now) - now).TotalSeconds;
        bInvokeOn = true;
        if (RM.IsBusy)
            return;                                     // it asks again when its windows have closed
        RouletteRecord.Check(now);
        RM._Init_RouletteData();
    });

    protected override void OnStart() => timeCheckPre();

    protected override void OnUpdate(float delta)
    {
        if (!bInvokeOn)
            return;
        int seconds = (int)Math.Ceiling(ts.TotalSeconds);
        if (seconds != _shownSeconds)
        {
            _shownSeconds = seconds;
            uit.Value = CoveredTime.Value = $@"{TimeSpan.FromSeconds(seconds):hh\:mm\:ss}";
        }
        if (Clock.RealTime < _end + MarginSeconds)
            return;
        bInvokeOn = false;
        RM.resetRoulletTimeCount0();
    }

    protected override void OnPause(bool isPaused)
    {
        if (!isPaused)
            timeCheckPre();
    }
}
