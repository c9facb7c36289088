// These members work, but the game itself does not call them.

namespace Game.Framework.Util;

public static class DictionaryExtensions
{
    /// <summary>Adds the pairs whose keys are new, and passes the others to <paramref name="handleDup"/>.</summary>
    public static void AddRange<TKey, TValue>(this Dictionary<TKey, TValue> source, IEnumerable<KeyValuePair<TKey, TValue>> collection,
        Action<TKey, TValue>? handleDup = null) where TKey : notnull
    {
        if (collection is null)
            throw new ArgumentException("Collection is null");
        foreach ((TKey key, TValue value) in collection)
        {
            if (!source.TryAdd(key, value))
                handleDup?.Invoke(key, value);
        }
    }

    public static void Each<TKey, TValue>(this Dictionary<TKey, TValue> dictionary, Action<TKey, TValue> callback) where TKey : notnull =>
        dictionary.Each(pair => callback(pair.Key, pair.Value));

    public static void EachWithIndex<TKey, TValue>(this Dictionary<TKey, TValue> dictionary, Action<TKey, TValue, int> callback) where TKey : notnull =>
        dictionary.EachWithIndex((pair, index) => callback(pair.Key, pair.Value, index));

    public static void RemoveAll<TKey, TValue>(this Dictionary<TKey, TValue> dictionary, Func<TKey, TValue, bool> callback) where TKey : notnull
    {
        foreach (TKey key in dictionary.Where(pair => callback(pair.Key, pair.Value)).Select(pair => pair.Key).ToList())
            dictionary.Remove(key);
    }
}
