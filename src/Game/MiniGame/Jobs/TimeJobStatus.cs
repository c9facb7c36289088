using Game.Backend;
using Game.Framework;

namespace Game.MiniGame;

/// <summary>One of the four places in the queue, with the job that stands there.</summary>
public sealed class TimeJobStatus
{
    public int PPKeyIndex { get; set; }

    public string DataCreateTime = "";

    public Json_TimeJob_Playing PlayingData { get; set; } = null!;

    public Json_TimeJob_Reward RewardData { get; set; } = null!;

    public string PPkey_Playing => PPKey.Json_TimeJob_Playing(PPKeyIndex);

    public string PPkey_Reward => PPKey.json_TimeJob_Reward(PPKeyIndex);

    /// <summary>Frees the place. The server is told, but nobody waits for it.</summary>
    public void DeleteData()
    {
        PPManager.Together(() =>
        {
            PPManager.DELETE_KEY(PPkey_Playing);
            PPManager.DELETE_KEY(PPkey_Reward);
        });
        AWS_APIManager.AWS_APIManagerInstance?.DeleteMultiple(_ => { }, PPkey_Reward, PPkey_Playing);
    }
}
