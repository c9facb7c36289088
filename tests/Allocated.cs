namespace Tests;

internal static class Allocated
{
    /// <summary>
    /// The number of bytes that an action allocates on this thread. If another test causes a garbage collection meanwhile, the rest of a memory block counts as
    /// allocated, too; so the lowest of several measurements is the right one.
    /// </summary>
    public static long By(Action action) => Enumerable.Range(0, 4).Min(_ =>
    {
        long before = GC.GetAllocatedBytesForCurrentThread();
        action();
        return GC.GetAllocatedBytesForCurrentThread() - before;
    });
}
