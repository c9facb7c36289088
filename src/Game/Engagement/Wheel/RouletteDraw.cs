using System.Globalization;

namespace Game.Engagement;

/// <summary>Which set of prizes hangs on the wheel, and which of them wins. It is drawn before anything turns.</summary>
public readonly record struct RouletteDraw(int Set, int Slot)
{
    private const int Sets = 5;
    private const int NotYet = 99;

    public static readonly RouletteDraw None = new(NotYet, NotYet);

    /// <summary>The prizes of a set, in the order of the slots. What the wheel has no room for is left out.</summary>
    public static Roulette_Mng.RewardListValue[] PrizesOf(IEnumerable<Roulette_Mng.RewardListValue> rows, int set, int slots) =>
        [.. rows.Where(row => row.Index.StartsWith((char)('0' + set))).Take(slots)];

    /// <summary>Draws what is not drawn yet.</summary>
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
