using Game.App;
using Game.Framework;
using Game.Ui;

namespace Game.Engagement;

/// <summary>Shows how long it takes until the wheel can be turned again.</summary>
public sealed class Roulette_Time : ExtendedBehaviour<SceneBaseManager>
{
    /// <summary>A margin after the end of the half day, because clocks differ slightly.</summary>
    private static readonly TimeSpan Margin = TimeSpan.FromSeconds(0.1);

    // Set by the template
    public Countdown uit = null!;
    public Countdown CoveredTime = null!;
    public Roulette_Mng RM = null!;

    private bool _isCounting;

    /// <summary>Checks whether a new half day has begun, and counts down to the next one.</summary>
    public void timeCheckPre() => CheckInternetAndNTPtime(time =>
    {
        if (time is not { } now)
            return;
        uit.End = CoveredTime.End = RouletteRecord.EndOfHalfDay(now);
        _isCounting = true;
        if (RM.IsBusy)
            return;                                     // it checks again when its popups have closed
        RouletteRecord.Check(now);
        RM._Init_RouletteData();
    });

    protected override void OnStart() => timeCheckPre();

    protected override void OnUpdate(float delta)
    {
        if (!_isCounting || !(TrustedNow.Value >= uit.End + Margin))
            return;
        _isCounting = false;
        RM.resetRoulletTimeCount0();
    }

    protected override void OnPause(bool isPaused)
    {
        if (!isPaused && !RM.IsBusy)                    // without a network yet, the question whether to try again would replace the popup with the prize
            timeCheckPre();
    }
}
