using System.Globalization;

namespace Game.Gacha;

/// <summary>The chances of the rarities, as a list of a hundred entries of which one is picked at random. The player sees the same numbers.</summary>
public sealed class classRandomSlectRate
{
    /// <summary>By rarity.</summary>
    public static readonly string[] RateKeys = ["Rate_R", "Rate_SR", "Rate_SSR"];

    /// <summary>The table from which the lists were created.</summary>
    public IReadOnlyDictionary<string, string>? ThisTable { get; private set; }

    public List<int> Range_Rarity_R { get; private set; } = [];

    /// <summary>The same with SR in place of R.</summary>
    public List<int> Range_Rarity_SR { get; private set; } = [];

    public void ClassInit()
    {
        Range_Rarity_R = [];
        Range_Rarity_SR = [];
    }

    public void SetRandomSlectRate(IReadOnlyDictionary<string, string> rates)
    {
        if (ThisTable == rates)
            return;
        ThisTable = rates;
        ClassInit();
        for (int rarity = 0; rarity < RateKeys.Length; rarity++)
        {
            int share = int.Parse(rates[RateKeys[rarity]], CultureInfo.InvariantCulture);
            Range_Rarity_R.AddRange(Enumerable.Repeat(rarity, share));
            Range_Rarity_SR.AddRange(Enumerable.Repeat(Math.Max(rarity, 1), share));
        }
    }
}
