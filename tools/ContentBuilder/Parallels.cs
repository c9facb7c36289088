namespace ContentBuilder;

internal static class Parallels
{
    /// <summary>
    /// Runs a Select on all free processors. The calling thread takes part: files are already built in parallel, and if each of their threads only waited for
    /// its parts, soon all threads would be waiting.
    /// </summary>
    public static TResult[] SelectInParallel<T, TResult>(this IReadOnlyList<T> items, Func<T, TResult> make)
    {
        var made = new TResult[items.Count];
        Parallel.For(0, made.Length, i => made[i] = make(items[i]));
        return made;
    }
}
