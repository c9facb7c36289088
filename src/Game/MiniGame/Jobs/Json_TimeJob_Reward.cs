namespace Game.MiniGame;

/// <summary>All that a job will pay. It was drawn when the job began.</summary>
public sealed class Json_TimeJob_Reward
{
    public int RunCount;
    public int CoinReward;
    public List<Json_TimeJob_AddReward<int>> CoinBonus = [];
    public List<Json_TimeJob_AddReward<string>> Collection = [];
    public List<Json_TimeJob_AddReward<string>> Archive = [];
    public List<Json_TimeJob_AddReward<string>> Item = [];
}

/// <summary>Something that is found after so many minutes of work.</summary>
public sealed class Json_TimeJob_AddReward<T>
{
    public int Minutes;
    public T Reward = default!;
}
