using Game.Framework;

namespace Game.MiniGame;

public enum enumTimeJobState
{
    Standby = 0,
    Playing = 1,
    End = 2,
}

/// <summary>The start of a job and its remaining time.</summary>
public sealed partial class TimeJobTimeData
{
    public enumTimeJobState TimeJobState = enumTimeJobState.Standby;
    public DateTime? StartTime;

    /// <summary>Does not include saved minutes.</summary>
    public DateTime? EndTime;
    public TimeSpan TimeSavings;
    public int SecondsPlayTime;

    public bool isPlaying => TimeJobState == enumTimeJobState.Playing;

    /// <summary>Null while the trusted time is unknown: then the job must not be treated as finished.</summary>
    public TimeSpan? TimeRemaining => EndTime - TrustedNow.Value - TimeSavings;

    public TimeSpan? ElapsedTime => TrustedNow.Value + TimeSavings - StartTime;

    public void SetJobTimes(Json_TimeJob_Playing job)
    {
        SecondsPlayTime = job.SecondsPlayTime;
        StartTime = job.Start;
        EndTime = StartTime?.AddSeconds(SecondsPlayTime);
        TimeSavings = TimeSpan.FromMinutes(job.ShortenedMinutesTime);
    }
}
