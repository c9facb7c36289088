using Game.Framework;

namespace Game.MiniGame;

/// <summary>An item in the list of what a job has paid.</summary>
/// <param name="ID">"TimeCoin", "BonusCoin", or what was found.</param>
/// <param name="Value">The number; for a find that the player already had, the coins he gets for it.</param>
public sealed record RewardIconData(string ID, int Value, string Rarity, bool isNewGet);

/// <summary>Calculates what a job pays, on a copy of the workplace's record. Nothing counts until that is saved.</summary>
/// <param name="levels">The levels of a workplace.</param>
/// <param name="pieces">The things that can be found there, in the order of the record's digits.</param>
/// <param name="scenes">The scenes that can happen there, in the same order.</param>
public sealed class JobWages(Json_TimeJob_Playing job, Json_TimeJob_Reward reward, json_TimeJob_SpotData spot, IReadOnlyList<TimeJobGame_DropData> levels,
    IReadOnlyList<TimeJobGame_ID> pieces, IReadOnlyList<TimeJobGame_ID> scenes)
{
    /// <summary>For the working time, and for taps during it. An advert multiplies only these.</summary>
    public int TimeCoin { get; private set; }

    /// <summary>Coins that were found, and those in place of finds that the player already had.</summary>
    public int BonusCoin { get; private set; }

    public Dictionary<string, int> AppItemDropData { get; } = new(StringComparer.Ordinal);

    public List<RewardIconData> Icons { get; } = [];

    /// <summary>New finds, with their numbers at this workplace.</summary>
    public List<(string ID, int Number)> NewFinds { get; } = [];

    /// <summary>The record with all changes by this job.</summary>
    public json_TimeJob_SpotData Spot => spot;

    public void WorkOut()
    {
        SetSpotLvAndExp();
        SetDropData();
    }

    /// <summary>Adds the job's experience, up to the end of the level's gauge. The level itself rises only by a renovation.</summary>
    private void SetSpotLvAndExp()
    {
        if (spot.Lv >= TimeJobGame_MainManager.MaxSpotLv)
            return;
        int last = levels[TimeJobGame_MainManager.MaxSpotLv - 2].SpotRequiredExp;
        spot.Exp += levels[job.SpotLv - 1].SpotAddExp;
        spot.Exp = spot.Exp < last ? Math.Min(spot.Exp, levels[spot.Lv - 1].SpotRequiredExp) : last;
    }

    private void SetDropData()
    {
        TimeCoin = reward.CoinReward + job.ManualAssistCoin;
        Icons.Add(new RewardIconData("TimeCoin", TimeCoin, "", isNewGet: true));
        BonusCoin = reward.CoinBonus.Sum(bonus => bonus.Reward);
        if (BonusCoin > 0)
            Icons.Add(new RewardIconData("BonusCoin", BonusCoin, "", isNewGet: true));
        spot.Collection = Find(reward.Collection, pieces, spot.Collection);
        spot.Archive = Find(reward.Archive, scenes, spot.Archive);
        foreach (Json_TimeJob_AddReward<string> item in reward.Item)
            AppItemDropData[item.Reward] = AppItemDropData.GetValueOrDefault(item.Reward) + 1;
        Icons.AddRange(AppItemDropData.Select(item => new RewardIconData(item.Key, item.Value, "", isNewGet: true)));
    }

    /// <summary>Returns the digits, including everything new. Things that the player already has, or gets twice, are converted to coins.</summary>
    private string Find(List<Json_TimeJob_AddReward<string>> finds, IReadOnlyList<TimeJobGame_ID> all, string digits)
    {
        foreach (Json_TimeJob_AddReward<string> find in finds)
        {
            int index = all.TakeWhile(row => row.ID != find.Reward).Count();
            if (index == all.Count)
                continue;
            bool isNew = digits.StatusAt(index) == StatusDigitString.None;
            int coins = isNew ? 0 : CoinsFor(all[index].Rarity);
            if (isNew)
            {
                digits = digits.WithStatus(index, 1);
                NewFinds.Add((find.Reward, index + 1));
            }
            BonusCoin += coins;
            Icons.Add(new RewardIconData(find.Reward, coins, all[index].Rarity, isNew));
        }
        return digits;
    }

    private static int CoinsFor(string rarity) => rarity switch
    {
        "1" => MiniGameEx.TIMEGAME_CONVERT_COIN_1,
        "2" => MiniGameEx.TIMEGAME_CONVERT_COIN_2,
        "3" => MiniGameEx.TIMEGAME_CONVERT_COIN_3,
        _ => 0,
    };
}
