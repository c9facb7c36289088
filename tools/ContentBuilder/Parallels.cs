namespace ContentBuilder;

internal static class Parallels
{
    /// <summary>
    /// Select on all processors that are free. Whoever asks works, too: the files are made side by side already, and if each waited until others make its
    /// parts, soon all would wait.
    /// </summary>
    public static TResult[] SelectInParallel<T, TResult>(this IReadOnlyList<T> items, Func<T, TResult> make)
    {
        var made = new TResult[items.Count];
        Parallel.For(0, made.Length, i => made[i] = make(items[i]));
        return made;
    }
}
