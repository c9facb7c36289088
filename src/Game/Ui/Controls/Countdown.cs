using Game.Framework;
using Game.Framework.Util;

namespace Game.Ui;

/// <summary>Counts the text of its node down to a moment of the trusted time: "01:04:59".</summary>
public sealed class Countdown : Component
{
    public string Words = "%A";                         // set by the template; %A is the time

    private long _shown = -1;

    /// <summary>The time to count down to. Without one the text is empty.</summary>
    public DateTime? End
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            Show();
        }
    }

    /// <summary>Never below zero; null while the time is unknown.</summary>
    public TimeSpan? Left => End - TrustedNow.Value is { } left ? TimeSpan.FromTicks(Math.Max(0, left.Ticks)) : null;

    protected override void OnCreated() => Get<Text>()!.Value = "";

    protected override void OnUpdate(float delta) => Show();

    private void Show()
    {
        long seconds = End is null ? -1 : Left is { } left ? (long)Math.Ceiling(left.TotalSeconds) : _shown;
        if (seconds == _shown)
            return;
        _shown = seconds;
        Get<Text>()!.Value = seconds < 0 ? "" : Words.Replace("%A", TimeSpan.FromSeconds(seconds).ToStringFrom_Over24Hours(), StringComparison.Ordinal);
    }
}
