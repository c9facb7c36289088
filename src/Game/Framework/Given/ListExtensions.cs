// These members work, but the game itself does not call them.

namespace Game.Framework.Util;

public static class ListExtensions
{
    public static List<T> FromIndexToEnd<T>(this List<T> list, int start) => list[start..];

    /// <summary>Returns -1 if no element meets the condition.</summary>
    public static int FirstIndexMatch<T>(this IEnumerable<T> source, Func<T, bool> condition)
    {
        foreach ((int index, T item) in source.Index())
        {
            if (condition(item))
                return index;
        }
        return -1;
    }

    public static bool HasValue<T>(this List<T> self) => self.Count > 0;

    /// <summary>A new list with copies of all elements.</summary>
    public static List<T> Clone<T>(this List<T> listToClone) where T : ICloneable => listToClone.ConvertAll(item => (T)item.Clone());

    /// <summary>Returns the default value if the index is outside the list.</summary>
    public static T? GetValueAtIndex<T>(this IReadOnlyList<T> source, int i) => i >= 0 && i < source.Count ? source[i] : default;

    /// <summary>Inserts the item at the index, or at the end if there is no element at this index.</summary>
    public static void InsertOrAdd<T>(this List<T> list, int atIndex, T item) =>
        list.Insert(atIndex >= 0 && atIndex < list.Count ? atIndex : list.Count, item);

    public static T PopLast<T>(this List<T> list)
    {
        T last = list[^1];
        list.RemoveAt(list.Count - 1);
        return last;
    }

    public static IList<T> Swap<T>(this IList<T> list, int indexA, int indexB)
    {
        (list[indexA], list[indexB]) = (list[indexB], list[indexA]);
        return list;
    }

    /// <summary>Moves one element; those between the old and the new index close the gap.</summary>
    public static void ShiftElement<T>(this T[] array, int oldIndex, int newIndex)
    {
        T moved = array[oldIndex];
        _ = array[newIndex];                                // throws before anything has changed if an index is invalid
        int from = Math.Min(oldIndex, newIndex);
        int length = Math.Abs(newIndex - oldIndex);
        if (oldIndex < newIndex)
            Array.Copy(array, from + 1, array, from, length);
        else
            Array.Copy(array, from, array, from + 1, length);
        array[newIndex] = moved;
    }

    /// <summary>A copy without the element at this index.</summary>
    public static T[] RemoveAt<T>(this T[] source, int index) => [.. source[..index], .. source[(index + 1)..]];

    /// <summary>Sorts in ascending order without a second list. Elements with equal keys may change places.</summary>
    public static IList<T> InPlaceOrderBy<T, TKey>(this IList<T> list, Func<T, TKey> elementToSortValue)
    {
        for (int i = 0; i < list.Count; i++)
            list.Swap(i, Enumerable.Range(i, list.Count - i).MinBy(at => elementToSortValue(list[at])));
        return list;
    }

    /// <summary>The next element. With <paramref name="wrap"/> the last one is followed by the first.</summary>
    public static T ElementAfter<T>(this IList<T> list, T element, bool wrap)
    {
        int index = list.IndexOf(element) + 1;
        return list[wrap && index >= list.Count ? 0 : index];
    }

    public static T ElementBefore<T>(this IList<T> list, T element, bool wrap)
    {
        int index = list.IndexOf(element) - 1;
        return list[wrap && index < 0 ? list.Count - 1 : index];
    }

    public static T RandomElement<T>(this List<T> list) => list.Count > 0
        ? list[World.Current.Chance.Next(list.Count)]
        : throw new ArgumentOutOfRangeException(null, "Cannot retrieve a random value from an empty list");

    /// <summary>Picks a random element; the higher its weight, the more likely it is.</summary>
    public static T RandomElement<T>(this List<T> list, IReadOnlyList<float> weights)
    {
        if (list.Count == 0)
            throw new ArgumentOutOfRangeException(null, "Cannot retrieve a random value from an empty list");
        if (list.Count != weights.Count)
            throw new ArgumentOutOfRangeException(null, "List of weights must be the same size as input list");
        return list[WeightedRandom.Index(weights)];
    }

    /// <summary>A shuffled copy.</summary>
    public static List<T> Shuffle<T>(this List<T> list) => new List<T>(list).InPlaceShuffle();

    /// <summary>Swaps each element with a random one, so some orders are slightly more likely than others.</summary>
    public static List<T> InPlaceShuffle<T>(this List<T> list)
    {
        for (int i = 0; i < list.Count; i++)
            list.Swap(i, World.Current.Chance.Next(list.Count));
        return list;
    }
}
