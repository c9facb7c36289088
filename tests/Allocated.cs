namespace Tests;

internal static class Allocated
{
    /// <summary>
    /// The bytes that something takes on this thread each time. When another test brings about a collection meanwhile, what was left of a
    /// block counts as taken, so the least of some tries is the truth.
    /// </summary>
    public static long By(Action action) => Enumerable.Range(0, 4).Min(_ =>
    {
        long before = GC.GetAllocatedBytesForCurrentThread();
        action();
        return GC.GetAllocatedBytesForCurrentThread() - before;
    });
}
