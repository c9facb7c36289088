using System.Collections;
using Game.Framework;

namespace Game.App;

public enum NTPStatus
{
    Waitting = 0,
    Success = 1,
    Timeout = 99,
}

/// <summary>
/// Keeps <see cref="TrustedNow"/> up to date for code that reads it without waiting: while the time is unknown, this component requests it again and again.
/// After <see cref="MAX_RETRY_COUNT"/> attempts it only takes over what other code has read.
/// </summary>
public sealed partial class NTPTime : ExtendedBehaviour
{
    public const int MAX_RETRY_COUNT = 100;

    private static readonly Singleton<NTPTime> One = new();
    private static readonly PerWorld<State> Here = new(() => new State());

    private Routine? _try;

    public static NTPStatus WaitStatus => Here.Value.Status;

    /// <summary>Discards the time, and starts counting the attempts again.</summary>
    public static void ReacquisitionOfNowTime()
    {
        TrustedNow.Keep(null);
        Here.Value.IsTrying = false;
        Here.Value.Status = NTPStatus.Waitting;
        Here.Value.Tries = 0;
    }

    protected override void OnCreated() => One.Claim(this);

    protected override void OnStart()
    {
        ReacquisitionOfNowTime();
        if (NTPTimeManager.Instance is { } manager)
            manager.ReadingStored += TakeReading;
    }

    protected override void OnDestroyed()
    {
        if (NTPTimeManager.Instance is { } manager)
            manager.ReadingStored -= TakeReading;
    }

    protected override void OnUpdate(float delta)
    {
        State here = Here.Value;
        if (TrustedNow.Value is not null || here.IsTrying)
            return;
        here.IsTrying = true;
        if (here.Tries > MAX_RETRY_COUNT)
            here.Status = NTPStatus.Timeout;
        else
            _try = Run(Try());
    }

    protected override void OnPause(bool isPaused)
    {
        if (!isPaused)
            return;
        _try?.Stop();
        ReacquisitionOfNowTime();
    }

    /// <summary>Takes over every new reading of the time, even if other code has requested it.</summary>
    private static void TakeReading()
    {
        TrustedNow.Keep(NTPTimeManager.Instance!.Date);
        Here.Value.Status = NTPStatus.Success;
    }

    private static IEnumerator Try()
    {
        yield return null;
        State here = Here.Value;
        if (NTPTimeManager.Instance is { } manager)
            manager.GetNow(Take, forceGet: false);
        else
            Take(null);

        void Take(DateTime? time)
        {
            if (time is not null)
            {
                TrustedNow.Keep(time);
                here.Status = NTPStatus.Success;
            }
            here.IsTrying = false;
            here.Tries++;
        }
    }

    private sealed class State
    {
        public NTPStatus Status { get; set; }

        public bool IsTrying { get; set; }

        public int Tries { get; set; }
    }
}
