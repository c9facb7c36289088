using Game.App;
using Game.Framework;

namespace Game.Debug;

/// <summary>Ten minutes, counted by the second. A text that only shows a countdown needs no more than <c>&lt;Countdown/></c>.</summary>
public sealed class AppSamle_EasyTimer : ExtendedBehaviour<SM_AppSamle>
{
    private const double Minutes = 10;

    public Text Shown = null!;                          // set by the scene file

    private readonly DateTimeEx _DateTimeEx = new();
    private EasyTimer? Timer;
    private DateTime? EndTime;

    private TimeSpan? TimeRemaining => EndTime - _DateTimeEx.NowTime;

    [FromContent]
    public void TimeCheck() => CheckInternetAndNTPtime(now =>
    {
        _DateTimeEx.NowTime = now;
        EndTime = now?.AddMinutes(Minutes);
        Timer = new EasyTimer(1f, UpdateTimer);
        Timer.PlayAction();
    });

    protected override void OnUpdate(float delta) => Timer?.Update_RealTime();

    private void UpdateTimer(float seconds)
    {
        if (TimeRemaining is not { } left)
            return;
        if (left <= TimeSpan.Zero)
        {
            Timer = null;
            EndTime = null;
            DebugEx.Log("UpdateTimer 終了 ");
        }
        Shown.Value = left > TimeSpan.Zero ? left.ToString("hh\\:mm\\:ss") : "";
    }
}
