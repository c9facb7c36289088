using System.Diagnostics.CodeAnalysis;

namespace Game.Framework;

public static class ArrayExtensions
{
    /// <summary>False, and no value, for an index outside the array.</summary>
    public static bool TryGetValue<T>(this T[] array, int index, [MaybeNullWhen(false)] out T element)
    {
        bool isInside = index >= 0 && index < array.Length;
        element = isInside ? array[index] : default;
        return isInside;
    }

    public static T RandomElement<T>(this T[] array) =>
        array.Length > 0 ? World.Current.Chance.GetItems(array, 1)[0] : throw new ArgumentException("Cannot retrieve a random value from an empty array");

    /// <summary>The larger its weight, the more often an element is chosen.</summary>
    public static T RandomElement<T>(this T[] array, IReadOnlyList<float> weights)
    {
        if (array.Length == 0)
            throw new ArgumentException("Cannot retrieve a random value from an empty array");
        if (array.Length != weights.Count)
            throw new ArgumentException("array of weights must be the same size as input array");
        return array[WeightedRandom.Index(weights)];
    }
}
