namespace Game.MiniGame;

/// <summary>Everything that a job will pay, drawn when it started.</summary>
public sealed class Json_TimeJob_Reward
{
    public int RunCount;
    public int CoinReward;
    public List<Json_TimeJob_AddReward<int>> CoinBonus = [];
    public List<Json_TimeJob_AddReward<string>> Collection = [];
    public List<Json_TimeJob_AddReward<string>> Archive = [];
    public List<Json_TimeJob_AddReward<string>> Item = [];
}

/// <summary>Something that is found after a certain number of minutes.</summary>
public sealed class Json_TimeJob_AddReward<T>
{
    public int Minutes;
    public T Reward = default!;
}
