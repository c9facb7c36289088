// Nothing in the game calls these: its classes offer them to whoever builds on them, and they work.

namespace Game.Framework.Util;

/// <summary>Draws in which some results are more likely than others.</summary>
public static class WeightedRandom
{
    /// <summary>One of the keys, each as likely as its weight, which is answered with it.</summary>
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

    /// <summary>All keys; the heavier one is, the earlier it tends to come. Those without weight come last.</summary>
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

    /// <summary>The place of one of the weights, each as likely as it is heavy.</summary>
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
