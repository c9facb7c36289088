using Game.Engagement;
using Game.Framework;

namespace Game.MiniGame;

/// <summary>The queue of jobs on board, as it is saved: each begins when the one before it ends.</summary>
public static class Shifts
{
    public const int Most = 4;
    private const int JobsAreDone = 4;

    /// <summary>The jobs in the order in which they were added, including finished ones that have not been paid.</summary>
    public static List<TimeJobStatus> All => [.. Enumerable.Range(0, Most).Select(At).OfType<TimeJobStatus>().OrderBy(job => job.PlayingData.Created)];

    public static int Taken => Enumerable.Range(0, Most).Count(IsTaken);

    /// <summary>The first free slot of the save, or -1.</summary>
    public static int FreeSlot => Enumerable.Range(0, Most).FirstOrDefault(slot => !IsTaken(slot), -1);

    /// <summary>The job in this slot of the save. It needs both of its records.</summary>
    public static TimeJobStatus? At(int slot)
    {
        if (PPManager.GetJson<Json_TimeJob_Playing>(PPKey.Json_TimeJob_Playing(slot)) is not { } playing
            || PPManager.GetJson<Json_TimeJob_Reward>(PPKey.json_TimeJob_Reward(slot)) is not { } reward)
            return null;
        return new TimeJobStatus { PPKeyIndex = slot, DataCreateTime = playing.DataCreateTime, PlayingData = playing, RewardData = reward };
    }

    /// <summary>Call it after a change in the queue: the next jobs move up, and the first one starts if nobody is working.</summary>
    public static void MoveUp(DateTime now)
    {
        DateTime? free = null;
        foreach (TimeJobStatus job in All.FindAll(job => job.PlayingData.End >= now))
        {
            Json_TimeJob_Playing playing = job.PlayingData;
            if (free is not null || playing.Start >= now)
                playing.Start = free ?? now;
            free = playing.FreeFrom;
            PPManager.SetJson(job.PPkey_Playing, playing);
        }
        PlanReminder(now);
    }

    /// <summary>Schedules the reminder for the end of the last job.</summary>
    public static void PlanReminder(DateTime now)
    {
        if (All is [.., { PlayingData.End: { } end }] && end > now)
            NotificationsManager.SetNotification(JobsAreDone, end);
        else
            NotificationsManager.CancelNotification(JobsAreDone);
    }

    private static bool IsTaken(int slot) => PPManager.HasKey(PPKey.Json_TimeJob_Playing(slot));
}
