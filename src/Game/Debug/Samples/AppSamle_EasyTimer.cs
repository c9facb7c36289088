using Game.App;
using Game.Framework;

namespace Game.Debug;

/// <summary>Counts down ten minutes, second by second. A text that only shows a countdown needs no code, just <c>&lt;Countdown/></c>.</summary>
public sealed class AppSamle_EasyTimer : ExtendedBehaviour<SM_AppSamle>
{
    private const double Minutes = 10;

    public Text Shown = null!;                          // set by the scene file

    private readonly DateTimeEx _clock = new();
    private EasyTimer? _timer;
    private DateTime? _end;

    private TimeSpan? TimeRemaining => _end - _clock.NowTime;

    [FromContent]
    public void TimeCheck() => CheckInternetAndNTPtime(now =>
    {
        _clock.NowTime = now;
        _end = now?.AddMinutes(Minutes);
        _timer = new EasyTimer(1f, UpdateTimer);
        _timer.PlayAction();
    });

    protected override void OnUpdate(float delta) => _timer?.Update_RealTime();

    private void UpdateTimer(float seconds)
    {
        if (TimeRemaining is not { } left)
            return;
        if (left <= TimeSpan.Zero)
        {
            _timer = null;
            _end = null;
            DebugEx.Log("UpdateTimer 終了 ");
        }
        Shown.Value = left > TimeSpan.Zero ? left.ToString("hh\\:mm\\:ss") : "";
    }
}
