namespace Game.MiniGame;

public sealed partial class GA_dining
{
    private const int MostFreeTables = 5;

    private static readonly string[] MenLooks = ["mob_02", "mob_05", "mob_06"];
    private static readonly string[] WomenLooks = ["mob1_front", "mob3_front", "mob4_front"];
    private static readonly string[] PairClips = ["_a", "_b", "_c", "_d", "_e"];

    /// <summary>At 1, 3 and 5 somebody sits alone: in which order, and how often a man or a woman drinks there.</summary>
    private static readonly Dictionary<int, (int Order, float Man, float Woman)> Drinkers = new()
    {
        [1] = (5, 0.2f, 0.2f),
        [3] = (13, 0.2f, 0.2f),
        [5] = (15, 0.6f, 0.7f),
    };

    /// <summary>At 2, 4 and 6 there are two: the orders of whoever sits in front, and opposite.</summary>
    private static readonly Dictionary<int, (int Front, int Back)> Pairs = new()
    {
        [2] = (15, 3),
        [4] = (87, 86),
        [6] = (19, 18),
    };

    private int _table;

    /// <summary>One table is kept for those who come and go. Some evenings nobody sits at any other.</summary>
    private void SeatGuests()
    {
        _table = Chance.Next(2, 5);
        int[] tables = [1, 2, 3, 4, 5, 6];
        Chance.Shuffle(tables);
        List<int> taken = [.. tables];
        taken.Remove(_table);
        int free = Chance.Next(MostFreeTables + 1);
        for (int i = 0; i < free && i < taken.Count; i++)
            taken.RemoveAt(i);
        foreach (int table in taken)
        {
            if (Drinkers.ContainsKey(table))
                SeatDrinker(table);
            else if (Happens(0.5f))
                SeatPair(table);
            else
                return;
        }
    }

    private void SeatDrinker(int table)
    {
        bool isMan = Happens(0.5f);
        (int order, float man, float woman) = Drinkers[table];
        Puppet guest = Seat(table, isMan, order);
        Drink(guest, $"table{table:00}", isMan ? man : woman, "_stop");
    }

    private void Drink(Puppet guest, string table, float thirst, string clip) =>
        Play(guest, table + clip, () => Drink(guest, table, thirst, Happens(thirst) ? "_drink" : "_stop"));

    private void SeatPair(int table)
    {
        bool isManInFront = Happens(0.5f);
        string pattern = OneOf(PairClips);
        (int front, int back) = Pairs[table];
        Seat(table, isManInFront, front).Play($"table{table:00}_front{pattern}", loops: true);
        Seat(table, !isManInFront, back).Play($"table{table:00}_back{pattern}", loops: true);
    }

    private Puppet Seat(int table, bool isMan, int order)
    {
        Puppet guest = (isMan ? skaMobu_man_Table : skaMobu_women_Table)[table - 1];
        (isMan ? MRMob_man_Table : MRMob_women_Table)[table - 1].Order = order;
        Dress(guest, isMan);
        return guest;
    }

    /// <summary>As somebody whom the fewest at the other tables look like.</summary>
    private void Dress(Puppet guest, bool isMan)
    {
        string[] looks = isMan ? MenLooks : WomenLooks;
        Puppet[] others = [.. isMan ? [skaMobu_man, .. skaMobu_man_Table] : skaMobu_women_Table];
        guest.Skin = OneOf([.. looks.GroupBy(look => others.Count(other => other.Skin == look && other.Current() is { Name: not "empty" })).MinBy(group => group.Key)!]);
    }
}
