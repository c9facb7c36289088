using Game.Framework;

namespace Game.MiniGame;

public enum enumTimeJobState
{
    Standby = 0,
    Playing = 1,
    End = 2,
}

/// <summary>When a job began and how long it still takes.</summary>
public sealed partial class TimeJobTimeData
{
    public enumTimeJobState TimeJobState = enumTimeJobState.Standby;
    public DateTime? StartTime;

    /// <summary>Without the time that was saved.</summary>
    public DateTime? EndTime;
    public TimeSpan TimeSavings;
    public int SecondsPlayTime;

    public bool isPlaying => TimeJobState == enumTimeJobState.Playing;

    /// <summary>None while the time is unknown: then nobody may say that the job is over.</summary>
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
