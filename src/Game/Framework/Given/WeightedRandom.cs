// These members work, but the game itself does not call them.

namespace Game.Framework.Util;

/// <summary>Random choices by weight.</summary>
public static class WeightedRandom
{
    /// <summary>A random key and its weight. The higher the weight, the more likely the key.</summary>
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

    /// <summary>All keys in random order. Those with higher weights tend to come earlier; those with weight 0 come last.</summary>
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

    /// <summary>A random index. The higher its weight, the more likely it is.</summary>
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
        return last;                                        // the sum may have been rounded down
    }
}
