using System.Globalization;

namespace Game.Engagement;

/// <summary>The set of prizes on the wheel, and the one that wins. Both are drawn before the wheel turns.</summary>
public readonly record struct RouletteDraw(int Set, int Slot)
{
    private const int Sets = 5;
    private const int NotYet = 99;

    public static readonly RouletteDraw None = new(NotYet, NotYet);

    /// <summary>Returns the prizes of a set, in the order of the slots. Those for which there is no slot are left out.</summary>
    public static Roulette_Mng.RewardListValue[] PrizesOf(IEnumerable<Roulette_Mng.RewardListValue> rows, int set, int slots) =>
        [.. rows.Where(row => row.Index.StartsWith((char)('0' + set))).Take(slots)];

    /// <summary>Draws what has not been drawn yet.</summary>
    public RouletteDraw Complete(IReadOnlyList<Roulette_Mng.RewardListValue> rows, int slots, Random chance)
    {
        int set = Set is >= 1 and <= Sets ? Set : chance.Next(1, Sets + 1);
        return new RouletteDraw(set, Slot >= 0 && Slot < slots ? Slot : OneOf(PrizesOf(rows, set, slots), chance));
    }

    private static int OneOf(Roulette_Mng.RewardListValue[] prizes, Random chance)
    {
        int[] entries = [.. prizes.Select(prize => int.Parse(prize.Reward_Chance, CultureInfo.InvariantCulture))];
        int drawn = chance.Next(entries.Sum());
        int slot = 0;
        while (drawn >= entries[slot])
            drawn -= entries[slot++];
        return slot;
    }
}
