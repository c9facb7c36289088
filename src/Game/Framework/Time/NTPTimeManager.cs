using System.Collections;

namespace Game.Framework;

/// <summary>
/// The trusted time: that of a time server, which players cannot change, 9 hours ahead of UTC. It is read when it is first needed and then continued by the
/// wall clock; after a pause it is read again.
/// </summary>
public sealed partial class NTPTimeManager : Component
{
    /// <summary>Used in place of a server's name: the time is then taken from a web page's reply.</summary>
    public const string NTP_GOOGLE_SERVER = "https";

    private const double NTP_TIMEOUT = 3.0;
    private const double MostSecondsForACaller = 4.0;

    private static readonly Singleton<NTPTimeManager> One = new();

    /// <summary>If true, only the known time is returned, and no server is asked.</summary>
    public bool FOR_APPLE_SUBMIT;

    private TimeQuery? _query;
    private Routine? _poller;
    private DateTime? _ntpDate;
    private double _updateTime;
    private bool _isTimeInitialized;

    public static NTPTimeManager? Instance => One.Instance;

    /// <summary>The server that is asked: the first one in the settings, unless a search has found a better one.</summary>
    public string? NTP_SERVER { get; set; }

    public Action? OnTimeInitialized { get; set; }

    public Action? OnTimeRequestError { get; set; }

    /// <summary>Raised whenever a server's answer has been stored.</summary>
    public event Action? ReadingStored;

    /// <summary>Whether the device's clock may replace the server. Null unless a valid developers' file has been read.</summary>
    public bool? isUseTerminalTime { get; set; }

    public bool IsTimeInitialized
    {
        get => _isTimeInitialized;
        set
        {
            _isTimeInitialized = value;
            if (value)
                OnTimeInitialized?.Invoke();
        }
    }

    public DateTime? Date => _ntpDate?.AddSeconds(Clock.RealTime - _updateTime);

    private bool IsQuerying => _query is { Answer.IsCompleted: false };

    /// <summary>Adds the time to an address, so that the host answers and not a cache.</summary>
    public static string URLCombineTime(string url) => url.URLCombine(Instance?.Date ?? Clock.Date);

    /// <summary>
    /// Calls back with the trusted time: immediately if it is known and <paramref name="forceGet"/> is not set, otherwise after asking a server, which takes up
    /// to about four seconds. Calls back with null if that fails, or if another request is already running.
    /// </summary>
    public void GetNow(Action<DateTime?> callback, bool forceGet) => Run(FindNow(callback, forceGet));

    /// <summary>Discards the time and reads it again.</summary>
    public void Reset()
    {
        _isTimeInitialized = false;
        _ntpDate = null;
        StopQuery();
        _poller?.Stop();
        _query = new TimeQuery(NTP_SERVER ?? ServerAddresses.Current.TimeServer);
        _poller = Run(WaitForRequest(_query));
    }

    protected override void OnCreated() => One.Claim(this);

    protected override void OnPause(bool isPaused)
    {
        if (isPaused)
            _ntpDate = null;
    }

    protected override void OnDestroyed() => StopQuery();

    private void StopQuery()
    {
        _query?.Dispose();
        _query = null;
    }

    private IEnumerator FindNow(Action<DateTime?> callback, bool forceGet)
    {
        if (FOR_APPLE_SUBMIT || _ntpDate is not null && !forceGet)
        {
            callback(Date);
            yield break;
        }
        if (NTP_SERVER == NTP_GOOGLE_SERVER)
        {
            Task<DateTimeOffset?> web = Work.Track(InternetTime.GetCurrentTime());
            yield return web;
            callback(web.Result?.UtcDateTime + TrustedNow.Ahead);
            yield break;
        }
        if (IsQuerying)
        {
            callback(null);
            yield break;
        }
        Reset();
        double started = Clock.RealTime;
        while (_ntpDate is null && Clock.RealTime - started < MostSecondsForACaller)
            yield return null;
        callback(Date);
        StopQuery();
    }

    private IEnumerator WaitForRequest(TimeQuery query)
    {
        double started = Clock.RealTime;
        yield return Waits.Until(() => query.Answer.IsCompleted || Clock.RealTime - started >= NTP_TIMEOUT);
        if (query.Answer is { IsCompletedSuccessfully: true, Result: { } time })
        {
            SetTime(time + TrustedNow.Ahead);
            yield break;
        }
        yield return Waits.Until(() => isUseTerminalTime is not null);
        if (isUseTerminalTime == true)
        {
            SetTime(Clock.Date);
            yield break;
        }
        _ntpDate = null;
        OnTimeRequestError?.Invoke();
    }

    private void SetTime(DateTime time)
    {
        _updateTime = Clock.RealTime;
        _ntpDate = time;
        if (!_isTimeInitialized)
            IsTimeInitialized = true;
        ReadingStored?.Invoke();
    }
}
