using System.Globalization;
using Game.App;

namespace Game.Story;

/// <summary>Counts down while something has to be found in time. It slides in from the upper edge first, and back there when the time is over.</summary>
public sealed class TimeLimit_Mng : ExtendedBehaviour
{
    private const float MoveSeconds = 1f;
    private const float ShownAt = -105f;
    private const float HiddenAt = 16.29f;
    private const float BlinkSeconds = 0.5f;
    private const float Over = 0.001f;

    // Set by the template
    public Text timerText = null!;
    public Node rtMove = null!;
    public Image imgTimelimit_Frame = null!;

    /// <summary>Seconds that are left.</summary>
    public float totalTime = 60f;

    private Tween? _blink;

    public bool IsTimerStart { get; private set; }

    /// <summary>It does not count any more: the time is over, or it was stopped.</summary>
    public bool IsTimerEnd { get; set; }

    public bool IsTimeZero { get; private set; }

    public Action? TimeOverAction { get; set; }

    /// <summary>Writes seconds, with small hundredths, so that nobody takes them for hours and minutes.</summary>
    public static string Write(float seconds)
    {
        float left = seconds < Over ? 0f : seconds;
        return string.Create(CultureInfo.InvariantCulture, $"{(int)left:00}<size=42>:{(int)(left % 1f * 100f):00}</size>");
    }

    protected override void OnStart()
    {
        timerText.Value = Write(totalTime);
        _blink = imgTimelimit_Frame.FadeTo(0.2f, BlinkSeconds, Ease.OutCubic).Loops(Tween.Forever, LoopKind.BackAndForth);
        rtMove.Fade(0f, 1f, MoveSeconds);
        rtMove.MoveYTo(ShownAt, MoveSeconds, Ease.OutCubic).OnDone(() => IsTimerStart = true);
    }

    protected override void OnUpdate(float delta)
    {
        if (!IsTimerStart || IsTimerEnd)
            return;
        totalTime -= delta;
        timerText.Value = Write(totalTime);
        if (totalTime < Over)
            End();
    }

    private void End()
    {
        IsTimerEnd = IsTimeZero = true;
        _blink?.Kill();
        rtMove.FadeTo(0f, MoveSeconds);
        rtMove.MoveYTo(HiddenAt, MoveSeconds, Ease.OutCubic).OnDone(() =>
        {
            TimeOverAction?.Invoke();
            Node.Destroy();
        });
    }
}
