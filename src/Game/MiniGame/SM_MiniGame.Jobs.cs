using System.Globalization;
using Game.Engagement;
using Game.Framework;
using Game.Shop;

namespace Game.MiniGame;

/// <summary>The saved shifts, which follow each other, and the four places at which the crew works.</summary>
public sealed partial class SM_MiniGame
{
    private const int JobsAreDone = 4;

    /// <summary>What can be found at each place, by its name.</summary>
    public Dictionary<string, List<TimeJobGame_CollectionData>> CSV_CollectionData { get; private set; } = [];

    /// <summary>What can happen at each place, by its name.</summary>
    public Dictionary<string, List<TimeJobGame_ArchiveData>> CSV_ArchiveData { get; private set; } = [];

    /// <summary>How often each thing is found, by its id.</summary>
    public Dictionary<string, int> CSV_DropTable01 { get; private set; } = [];

    /// <summary>What a renovation costs. The row at a place's level is the way to the next one.</summary>
    public List<SpotRenovation> CSV_SpotRenovation { get; private set; } = [];

    public void LoadItemData()
    {
        CSV_CollectionData = BySpot<TimeJobGame_CollectionData>("TimeJobGame_CollectionData");
        CSV_ArchiveData = BySpot<TimeJobGame_ArchiveData>("TimeJobGame_ArchiveData");
        CSV_DropTable01 = TextLoader.LoadToDictionaryInt("minigame", "TimeJobGame_DropTable01");
        CSV_SpotRenovation = TableAsset.Load<SODB_TimeJobGame_SpotRenovation>("SODB_TimeJobGame_SpotRenovation")?.SODataBase ?? [];
    }

    /// <summary>The scene's words of this key, as they are read.</summary>
    public string Words(string key)
    {
        if (CSV_UI.TryGetValue(key, out string? text))
            return text.Replace('@', '\n');
        TextLoader.ReportMissing("minigame/MiniGame_UI", key);
        return "";
    }

    /// <summary>"前廳 Lv.4"</summary>
    public string NameOf(string spotName, int level) => string.Create(CultureInfo.InvariantCulture, $"{Words(spotName)} Lv.{level}");

    /// <summary>A job needs both of its records.</summary>
    public static TimeJobStatus? GetTimeJobStatus(int slot)
    {
        if (PPManager.GetJson<Json_TimeJob_Playing>(PPKey.Json_TimeJob_Playing(slot)) is not { } playing
            || PPManager.GetJson<Json_TimeJob_Reward>(PPKey.json_TimeJob_Reward(slot)) is not { } reward)
            return null;
        return new TimeJobStatus { PPKeyIndex = slot, DataCreateTime = playing.DataCreateTime, PlayingData = playing, RewardData = reward };
    }

    /// <summary>The jobs in the order in which they were taken.</summary>
    public static List<TimeJobStatus> GetTimeJobStatusList() =>
        [.. Enumerable.Range(0, MaxShiftCount).Select(GetTimeJobStatus).OfType<TimeJobStatus>().OrderBy(job => job.PlayingData.Created)];

    /// <summary>The same, and nothing for each shift that is free: always <see cref="MaxShiftCount"/>.</summary>
    public static List<TimeJobStatus?> GetTimeJobStatusList(bool addEmpty)
    {
        List<TimeJobStatus?> jobs = [.. GetTimeJobStatusList()];
        while (addEmpty && jobs.Count < MaxShiftCount)
            jobs.Add(null);
        return jobs;
    }

    /// <summary>Those that are not done yet; without a time all of them.</summary>
    public static List<TimeJobStatus> GetTimePlayingJobStatusList(DateTime? now = null) =>
        GetTimeJobStatusList().FindAll(job => now is null || job.PlayingData.End >= now);

    public static int GetKeyValueCount() => Enumerable.Range(0, MaxShiftCount).Count(IsTaken);

    /// <summary>The first free shift, or -1.</summary>
    public static int GetEmptyKeyIndex()
    {
        for (int slot = 0; slot < MaxShiftCount; slot++)
        {
            if (!IsTaken(slot))
                return slot;
        }
        return -1;
    }

    public static string[] GetTimeJob_ShiftList() =>
        PPManager.GetString(PPKey.string_TimeJob_Shift) is { Length: > 0 } shifts ? shifts.Split(',') : [",", ",", ",", ","];

    /// <summary>After a change in the queue: each job begins when the one before it ends.</summary>
    public static void Update_TimeJobEndTime(DateTime now)
    {
        List<TimeJobStatus> jobs = GetTimePlayingJobStatusList(now);
        DateTime? free = null;
        foreach (TimeJobStatus job in jobs)
        {
            Json_TimeJob_Playing playing = job.PlayingData;
            if (free is not null || playing.Start >= now)
                playing.Start = free ?? now;
            free = playing.FreeFrom;
            PPManager.SetJson(PPKey.Json_TimeJob_Playing(job.PPKeyIndex), playing);
        }
        TimeJobNotifications(now);
    }

    /// <summary>The player is told when the last job is done.</summary>
    public static void TimeJobNotifications(DateTime now)
    {
        if (GetTimeJobStatusList() is [.., { PlayingData.End: { } end }] && end > now)
            NotificationsManager.SetNotification(JobsAreDone, end);
        else
            NotificationsManager.CancelNotification(JobsAreDone);
    }

    /// <summary>What the player has of a place, with a digit for each thing that can be found there by now.</summary>
    public json_TimeJob_SpotData LoadSpotSaveData(string spotName)
    {
        json_TimeJob_SpotData record = PPManager.GetJson<json_TimeJob_SpotData>(PPKey.json_TimeJob_SpotData(spotName), isCreateNewInstance: true)!;
        record.Collection = record.Collection.PadRight(CSV_CollectionData.GetValueOrDefault(spotName)?.Count ?? 0, '0');
        record.Archive = record.Archive.PadRight(CSV_ArchiveData.GetValueOrDefault(spotName)?.Count ?? 0, '0');
        return record;
    }

    public json_TimeJob_SpotData LoadSpotSaveData(JobSpot spot) => LoadSpotSaveData(SM_MiniGameEx.ToStringFromEnum(spot));

    public static void SaveSpotSaveData(string spotName, json_TimeJob_SpotData record, bool isSpotLvUp, bool sync)
    {
        PPManager.SetJson(PPKey.json_TimeJob_SpotData(spotName), record, autoSync: sync);
        if (isSpotLvUp)
            PurchaseManager.Instance?.SetAllAchieveLvDateTime();
    }

    public CollectionSpotData GetCollectionSpotData(string spotName)
    {
        ILookup<string, string> ids = CSV_CollectionData[spotName].ToLookup(piece => piece.Rarity, piece => piece.ID);
        return new CollectionSpotData { Rarity_3 = [.. ids["3"]], Rarity_2 = [.. ids["2"]], Rarity_1 = [.. ids["1"]] };
    }

    private static bool IsTaken(int slot) => PPManager.HasKey(PPKey.Json_TimeJob_Playing(slot));

    private static Dictionary<string, List<T>> BySpot<T>(string sheet) where T : TimeJobGame_ID, new()
    {
        List<T> rows = TextLoader.Load<T>("minigame", sheet);
        return SM_MiniGameEx.Spots.Select(SM_MiniGameEx.ToStringFromEnum).ToDictionary(spot => spot, spot => rows.FindAll(row => row.ID.StartsWith(spot, StringComparison.Ordinal)));
    }
}
