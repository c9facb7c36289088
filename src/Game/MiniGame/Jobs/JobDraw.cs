using Game.Framework;

namespace Game.MiniGame;

/// <summary>The rewards of a job, drawn at random when it starts.</summary>
/// <param name="row">The row for the workplace's level.</param>
/// <param name="seconds">The length of this job.</param>
/// <param name="bonusDropRate">Luck by the player's rank; 1 for none.</param>
/// <param name="items">What a guest may have lost, with weights.</param>
public sealed class JobDraw(TimeJobGame_DropData row, json_TimeJob_SpotData spot, string spotName, int seconds, double bonusDropRate,
    CollectionSpotData pieces, IReadOnlyDictionary<string, int> items, Random chance)
{
    public const int DROPRANGE_INTEGER = 10000;
    public const int DROPRANGE_INTEGER_RANDOMRANGE = DROPRANGE_INTEGER + 1;

    /// <summary>Nothing is found before this minute.</summary>
    private const int FirstMinute = 5;

    // Of a hundred pieces
    private const int Rare = 10;
    private const int Uncommon = 25;

    /// <summary>Scenes that can still happen, by their numbers, starting with 1.</summary>
    private readonly List<int> ArchiveNo = [.. Enumerable.Range(1, MaxCount_Archive(spot)).Where(number => spot.Archive.StatusAt(number - 1) == 0)];

    /// <summary>Each level of a workplace unlocks two scenes.</summary>
    public static int MaxCount_Archive(json_TimeJob_SpotData spot) => 2 * spot.Lv;

    public Json_TimeJob_Reward CreateDropData() => new()
    {
        RunCount = 1,
        CoinReward = (int)(row.Drop_1minCoin * row.JobTime),            // faster work does not pay less
        CoinBonus = DropCheck(row.CoinBonus_MaxDropCount, row.CoinBonus_DropRate, Drop_CoinBonus),
        Collection = DropCheck(row.Collection_MaxDropCount, row.Collection_DropRate, Drop_Collection),
        Archive = DropCheck(row.Archive_MaxDropCount, row.Archive_DropRate, Drop_Archive),
        Item = DropCheck(row.Item_MaxDropCount, row.Item_DropRate, Drop_Item),
    };

    private int GetDropRandomRange() => chance.Next(1, DROPRANGE_INTEGER_RANDOMRANGE);

    /// <summary>Makes a number of tries at a certain rate. Null results are left out.</summary>
    private List<Json_TimeJob_AddReward<T>> DropCheck<T>(int tries, double rate, Func<T?> draw)
    {
        double threshold = Math.Round(rate * bonusDropRate * DROPRANGE_INTEGER);
        int minutes = seconds / 60;
        var found = new List<Json_TimeJob_AddReward<T>>();
        for (int i = 0; i < tries; i++)
        {
            GetDropRandomRange();                       // the first random number is never used
            if (GetDropRandomRange() > threshold)
                continue;
            int minute = Math.Min(chance.Next(FirstMinute, Math.Max(minutes, FirstMinute + 1)), minutes);
            if (draw() is { } reward and not "")
                found.Add(new Json_TimeJob_AddReward<T> { Minutes = minute, Reward = reward });
        }
        return [.. found.OrderBy(drop => drop.Minutes)];
    }

    private int Drop_CoinBonus() => chance.Next(row.Drop_MinBonusCoin, Math.Max(row.Drop_MinBonusCoin, row.Drop_MaxBonusCoin));

    private string? Drop_Collection()
    {
        string[] kind = chance.Next(100) switch
        {
            < Rare => pieces.Rarity_3,
            < Rare + Uncommon => pieces.Rarity_2,
            _ => pieces.Rarity_1,
        };
        return kind.Length == 0 ? null : kind[chance.Next(kind.Length)];
    }

    private string? Drop_Archive()
    {
        if (ArchiveNo.Count == 0)
            return null;
        int at = chance.Next(ArchiveNo.Count);
        int number = ArchiveNo[at];
        ArchiveNo.RemoveAt(at);                         // each scene happens only once
        return $"{spotName}_Archive{number:00}";
    }

    private string? Drop_Item()
    {
        int draw = chance.Next(1, Math.Max(1, items.Values.Sum()) + 1);
        int sum = 0;
        foreach ((string item, int weight) in items)
        {
            sum += Math.Max(0, weight);
            if (weight > 0 && sum >= draw)
                return item;
        }
        return null;
    }
}
