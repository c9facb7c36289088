namespace ContentBuilder;

internal static class Parallels
{
    /// <summary>
    /// Select on all free processors. The calling thread works, too: the files are built in parallel already, and if each only waited for its parts, all
    /// threads would soon be waiting.
    /// </summary>
    public static TResult[] SelectInParallel<T, TResult>(this IReadOnlyList<T> items, Func<T, TResult> make)
    {
        var made = new TResult[items.Count];
        Parallel.For(0, made.Length, i => made[i] = make(items[i]));
        return made;
    }
}
