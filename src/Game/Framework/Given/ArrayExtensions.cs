// These members work, but the game itself does not call them.

using System.Diagnostics.CodeAnalysis;

namespace Game.Framework.Util;

public static class ArrayExtensions
{
    public static int FindIndex<T>(this T[] array, Predicate<T> match) => Array.FindIndex(array, match);

    public static int FindIndex<T>(this T[] array, int startIndex, Predicate<T> match) => Array.FindIndex(array, startIndex, match);

    public static int FindIndex<T>(this T[] array, int startIndex, int count, Predicate<T> match) => Array.FindIndex(array, startIndex, count, match);

    public static T[] FromIndexToEnd<T>(this T[] array, int start) => array[start..];

    /// <summary>True if the value is one of these.</summary>
    public static bool In<T>(this T val, params T[] vals) => Array.IndexOf(vals, val) >= 0;

    public static bool IsAllMissionComplete(this bool[] array) => Array.TrueForAll(array, isComplete => isComplete);

    /// <summary>Returns false, and no value, if the index is outside the array.</summary>
    public static bool TryGetValue<T>(this T[] array, int index, [MaybeNullWhen(false)] out T element)
    {
        bool isInside = index >= 0 && index < array.Length;
        element = isInside ? array[index] : default;
        return isInside;
    }

    public static T RandomElement<T>(this T[] array) => array.Length > 0
        ? array[World.Current.Chance.Next(array.Length)]
        : throw new ArgumentOutOfRangeException(null, "Cannot retrieve a random value from an empty array");

    /// <summary>Picks a random element; the higher its weight, the more likely it is.</summary>
    public static T RandomElement<T>(this T[] array, IReadOnlyList<float> weights)
    {
        if (array.Length == 0)
            throw new ArgumentOutOfRangeException(null, "Cannot retrieve a random value from an empty array");
        if (array.Length != weights.Count)
            throw new ArgumentOutOfRangeException(null, "array of weights must be the same size as input array");
        return array[WeightedRandom.Index(weights)];
    }
}
