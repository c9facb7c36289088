// These members work, but the game itself does not call them.

using System.Collections;

namespace Game.Framework.Util;

public static class IEnumerableExtensions
{
    public static void Each<T>(this IEnumerable<T> iterable, Action<T> callback)
    {
        foreach (T item in iterable)
            callback(item);
    }

    public static void EachWithIndex<T>(this IEnumerable<T> iterable, Action<T, int> callback)
    {
        int index = 0;
        foreach (T item in iterable)
            callback(item, index++);
    }

    public static void EachIndex<T>(this IEnumerable<T> iterable, Action<int> callback) =>
        iterable.EachWithIndex((_, index) => callback(index));

    /// <summary>Goes through both sequences in parallel and stops at the end of the shorter one.</summary>
    public static void Zip<T1, T2>(this IEnumerable<T1> iterable1, IEnumerable<T2> iterable2, Action<T1, T2> callback)
    {
        foreach ((T1 first, T2 second) in iterable1.Zip(iterable2))
            callback(first, second);
    }

    /// <summary>The same for sequences of equal length. Throws if one is longer.</summary>
    public static void InParallelWith<T1, T2>(this IEnumerable<T1> iterable1, IEnumerable<T2> iterable2, Action<T1, T2> callback)
    {
        (int length1, int length2) = (iterable1.Count(), iterable2.Count());
        if (length1 != length2)
            throw new ArgumentException($"Both IEnumerables must be the same length, iterable1: {length1}, iterable2: {length2}");
        iterable1.Zip(iterable2, callback);
    }

    public static bool IsEmpty<T>(this IEnumerable<T> iterable) => !iterable.Any();

    public static bool IsNotEmpty<T>(this IEnumerable<T> iterable) => iterable.Any();

    public static IEnumerable<T> ExceptWhere<T>(this IEnumerable<T> iterable, Func<T, bool> condition) => iterable.Where(item => !condition(item));

    /// <summary>True if both contain the same elements, equally often, in any order.</summary>
    public static bool Contains<T>(this IEnumerable<T> source, IEnumerable<T> other)
    {
        List<T> rest = [.. other];
        return source.All(rest.Remove) && rest.Count == 0;
    }

    // The same for untyped sequences. Throws if an element has another type.

    public static void Each<T>(this IEnumerable iterable, Action<T> callback) => iterable.Cast<T>().Each(callback);

    public static void EachWithIndex<T>(this IEnumerable iterable, Action<T, int> callback) => iterable.Cast<T>().EachWithIndex(callback);

    public static void EachIndex(this IEnumerable iterable, Action<int> callback) => iterable.Cast<object?>().EachIndex(callback);

    public static void Zip<T1, T2>(this IEnumerable iterable1, IEnumerable iterable2, Action<T1, T2> callback) =>
        iterable1.Cast<T1>().Zip(iterable2.Cast<T2>(), callback);

    public static void InParallelWith<T1, T2>(this IEnumerable iterable1, IEnumerable iterable2, Action<T1, T2> callback) =>
        iterable1.Cast<T1>().InParallelWith(iterable2.Cast<T2>(), callback);

    public static bool IsEmpty(this IEnumerable iterable) => iterable.Cast<object?>().IsEmpty();

    public static bool IsNotEmpty(this IEnumerable iterable) => !iterable.IsEmpty();
}
