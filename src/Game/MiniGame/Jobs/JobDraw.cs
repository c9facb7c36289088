using Game.Framework;

namespace Game.MiniGame;

/// <summary>What a job will bring. All of it is drawn at the moment when it begins.</summary>
/// <param name="row">The level of the place.</param>
/// <param name="seconds">How long this one takes.</param>
/// <param name="bonusDropRate">How lucky the player's rank makes him; 1 is no luck.</param>
/// <param name="items">What a guest may have lost, each with its weight.</param>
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

    /// <summary>The scenes that can still happen: their numbers, counted from 1.</summary>
    private readonly List<int> ArchiveNo = [.. Enumerable.Range(1, MaxCount_Archive(spot)).Where(number => spot.Archive.StatusAt(number - 1) == 0)];

    /// <summary>Each level of a place opens two scenes.</summary>
    public static int MaxCount_Archive(json_TimeJob_SpotData spot) => 2 * spot.Lv;

    public Json_TimeJob_Reward CreateDropData() => new()
    {
        RunCount = 1,
        CoinReward = (int)(row.Drop_1minCoin * row.JobTime),            // who works faster earns no less
        CoinBonus = DropCheck(row.CoinBonus_MaxDropCount, row.CoinBonus_DropRate, Drop_CoinBonus),
        Collection = DropCheck(row.Collection_MaxDropCount, row.Collection_DropRate, Drop_Collection),
        Archive = DropCheck(row.Archive_MaxDropCount, row.Archive_DropRate, Drop_Archive),
        Item = DropCheck(row.Item_MaxDropCount, row.Item_DropRate, Drop_Item),
    };

    private int GetDropRandomRange() => chance.Next(1, DROPRANGE_INTEGER_RANDOMRANGE);

    /// <summary>This many tries, each at this rate. What has no value is not found.</summary>
    private List<Json_TimeJob_AddReward<T>> DropCheck<T>(int tries, double rate, Func<T?> draw)
    {
        double threshold = Math.Round(rate * bonusDropRate * DROPRANGE_INTEGER);
        int minutes = seconds / 60;
        var found = new List<Json_TimeJob_AddReward<T>>();
        for (int i = 0; i < tries; i++)
        {
            GetDropRandomRange();                       // the first throw never counts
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
        ArchiveNo.RemoveAt(at);                         // it happens once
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
