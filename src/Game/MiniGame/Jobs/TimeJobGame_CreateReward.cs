using Game.App;
using Game.Backend;
using Game.Framework;
using Game.Framework.Util;

namespace Game.MiniGame;

/// <summary>Starts a job: adds it to the end of the queue, and draws its rewards.</summary>
public sealed class TimeJobGame_CreateReward : ExtendedBehaviour<SM_MiniGame>
{
    /// <summary>Returns false, without starting anything, if there is no free slot.</summary>
    public bool CreateTimeJobReward(DateTime now, JobSpot spot, bool isDebug = false)
    {
        int slot = Shifts.FreeSlot;
        if (slot < 0)
            return false;
        json_TimeJob_SpotData record = SceneManager.LoadSpotSaveData(spot);
        Json_TimeJob_Playing job = CreateTimeData(now, spot, record);
        Json_TimeJob_Reward reward = Draw(spot, record, job.SecondsPlayTime).CreateDropData();
        SaveRewardData(slot, job, reward);
        Shifts.PlanReminder(now);
        return true;
    }

    /// <summary>Uploads the changes to the queue, which until now are only on this device.</summary>
    protected override void OnDestroyed()
    {
        string[] keys = [.. Enumerable.Range(0, Shifts.Most)
            .SelectMany(slot => (string[])[PPKey.Json_TimeJob_Playing(slot), PPKey.json_TimeJob_Reward(slot)]).Where(PPManager.HasKey)];
        if (keys.Length == 0 || AWS_APIManager.AWS_APIManagerInstance is not { } backend)
            return;
        IDisposable taps = Taps.Block();
        backend.UpdateMultiple(_ => taps.Dispose(), keys);
    }

    private static void SaveRewardData(int slot, Json_TimeJob_Playing job, Json_TimeJob_Reward reward) => PPManager.Together(() =>
    {
        PPManager.SetJson(PPKey.Json_TimeJob_Playing(slot), job);
        PPManager.SetJson(PPKey.json_TimeJob_Reward(slot), reward);
    });

    /// <summary>The job starts when the last one in the queue ends, or now.</summary>
    private Json_TimeJob_Playing CreateTimeData(DateTime now, JobSpot spot, json_TimeJob_SpotData record)
    {
        DateTime? free = Shifts.All.LastOrDefault()?.PlayingData.FreeFrom;
        return new Json_TimeJob_Playing
        {
            SpotLv = record.Lv,
            SpotName = SM_MiniGameEx.ToStringFromEnum(spot),
            DataCreateTime = now.ToStringFormat(PPManager.DateText),
            Start = free > now ? free : now,
            SecondsPlayTime = TimeJobGame_MainManager.GetConvertedSecondsJobTime(TimeJobGame_MainManager.DropDataList[record.Lv - 1].JobTime, record),
        };
    }

    private JobDraw Draw(JobSpot spot, json_TimeJob_SpotData record, int seconds)
    {
        string name = SM_MiniGameEx.ToStringFromEnum(spot);
        double luck = UserInfoManager.UserInfoTable[UserInfoManager.GetUserInfo.Lv].ItemDropUp;
        return new JobDraw(TimeJobGame_MainManager.DropDataList[record.Lv - 1], record, name, seconds, luck, SceneManager.GetCollectionSpotData(name),
            SceneManager.CSV_DropTable01, World.Current.Chance);
    }
}
