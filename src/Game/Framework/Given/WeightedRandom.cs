// These members work, but the game itself does not call them.

namespace Game.Framework.Util;

/// <summary>Draws in which some results are more likely than others.</summary>
public static class WeightedRandom
{
    /// <summary>A random key, chosen by weight, and its weight.</summary>
    public static KeyValuePair<T, int> GetWeightedRandom<T>(IReadOnlyDictionary<T, int> dic)
    {
        KeyValuePair<T, int> chosen = dic.First();
        int drawn = World.Current.Chance.Next(dic.Values.Sum());
        int sum = 0;
        foreach (KeyValuePair<T, int> pair in dic)
        {
            if (drawn < sum)
                break;
            chosen = pair;
            sum += pair.Value;
        }
        return chosen;
    }

    /// <summary>All keys in random order; heavier ones tend to come earlier, those without weight come last.</summary>
    public static List<T> GetListWeightedRandom<T>(IReadOnlyDictionary<T, int> dic) where T : notnull
    {
        var rest = new Dictionary<T, int>(dic);
        var order = new List<T>(dic.Count);
        while (rest.Count > 0)
        {
            T key = GetWeightedRandom(rest).Key;
            rest.Remove(key);
            order.Add(key);
        }
        return order;
    }

    /// <summary>A random index, chosen by weight.</summary>
    internal static int Index(IReadOnlyList<float> weights)
    {
        float drawn = World.Current.Chance.NextSingle() * weights.Sum();
        float sum = 0f;
        int last = 0;
        for (int i = 0; i < weights.Count; i++)
        {
            sum += weights[i];
            if (sum >= drawn)
                return i;
            if (weights[i] > 0f)
                last = i;
        }
        return last;                                        // the sum was rounded down
    }
}
