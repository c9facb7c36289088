namespace Game.MiniGame;

public sealed partial class GA_dining
{
    private const int MostFreeTables = 5;

    private static readonly string[] MenLooks = ["mob_02", "mob_05", "mob_06"];
    private static readonly string[] WomenLooks = ["mob1_front", "mob3_front", "mob4_front"];
    private static readonly string[] PairClips = ["_a", "_b", "_c", "_d", "_e"];

    /// <summary>Tables 1, 3 and 5 have a single guest: sorting order, and how often a man or a woman drinks.</summary>
    private static readonly Dictionary<int, (int Order, float Man, float Woman)> Drinkers = new()
    {
        [1] = (5, 0.2f, 0.2f),
        [3] = (13, 0.2f, 0.2f),
        [5] = (15, 0.6f, 0.7f),
    };

    /// <summary>Tables 2, 4 and 6 have two guests: sorting orders of the one in front and the one opposite.</summary>
    private static readonly Dictionary<int, (int Front, int Back)> Pairs = new()
    {
        [2] = (15, 3),
        [4] = (87, 86),
        [6] = (19, 18),
    };

    private int _table;

    /// <summary>One table is reserved for guests who come and go. On some evenings all others are empty.</summary>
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

    /// <summary>Dresses a guest in the look that is rarest at the other tables.</summary>
    private void Dress(Puppet guest, bool isMan)
    {
        string[] looks = isMan ? MenLooks : WomenLooks;
        Puppet[] others = [.. isMan ? [skaMobu_man, .. skaMobu_man_Table] : skaMobu_women_Table];
        guest.Skin = OneOf([.. looks.GroupBy(look => others.Count(other => other.Skin == look && other.Current() is { Name: not "empty" })).MinBy(group => group.Key)!]);
    }
}
