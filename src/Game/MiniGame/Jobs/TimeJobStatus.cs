using Game.Framework;

namespace Game.MiniGame;

/// <summary>One of the four slots in the queue, with its job.</summary>
public sealed class TimeJobStatus
{
    public int PPKeyIndex { get; set; }

    public string DataCreateTime = "";

    public Json_TimeJob_Playing PlayingData { get; set; } = null!;

    public Json_TimeJob_Reward RewardData { get; set; } = null!;

    public string PPkey_Playing => PPKey.Json_TimeJob_Playing(PPKeyIndex);

    public string PPkey_Reward => PPKey.json_TimeJob_Reward(PPKeyIndex);

    /// <summary>Deletes the job, here and on the server.</summary>
    public void DeleteData() => PPManager.Together(() =>
    {
        PPManager.DELETE_KEY(PPkey_Reward, autoSync: true);
        PPManager.DELETE_KEY(PPkey_Playing, autoSync: true);
    });

    /// <summary>Deletes the job; those after it move up.</summary>
    internal void Leave(DateTime now) => PPManager.TogetherForGood(() =>
    {
        DeleteData();
        Shifts.MoveUp(now);
    });

    /// <summary>Saves a shorter time for the job; those after it move up.</summary>
    internal void Shorten(int minutes, DateTime now) => PPManager.Together(() =>
    {
        PlayingData.ShortenedMinutesTime += minutes;
        PPManager.SetJson(PPkey_Playing, PlayingData, autoSync: true);
        Shifts.MoveUp(now);
    });
}
