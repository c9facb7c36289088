namespace Engine;

/// <summary>
/// Jobs for other threads: files, decoding, requests. A routine waits for the task and takes the result to the tree.
/// A fast clock stands still while any of them is under way, so that a play ends the same on every machine.
/// </summary>
public static class Work
{
    private static readonly PerWorld<Counter> Here = new(() => new Counter());

    /// <summary>How many jobs of this world are under way.</summary>
    public static int Pending => Volatile.Read(ref Here.Value.Count);

    public static Task<T> Run<T>(Func<T> job) => Track(Task.Run(job));

    public static Task<T> Run<T>(Func<Task<T>> job) => Track(Task.Run(job));

    public static Task Run(Func<Task> job) => Track(Task.Run(job));

    public static Task Run(Action job) => Track(Task.Run(job));

    /// <summary>Counts a task that somebody else has started.</summary>
    public static TTask Track<TTask>(TTask task) where TTask : Task
    {
        Counter counter = Here.Value;
        Interlocked.Increment(ref counter.Count);
        task.ContinueWith(_ => Interlocked.Decrement(ref counter.Count), TaskScheduler.Default);
        return task;
    }

    private sealed class Counter
    {
        public int Count;
    }
}
