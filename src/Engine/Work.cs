namespace Engine;

/// <summary>
/// Jobs for other threads: files, decoding, requests. A routine waits for the task and takes the result to the tree.
/// A simulated clock stands still while any of them is under way, so that a play ends the same on every machine.
/// </summary>
public static class Work
{
    /// <summary>By the wall clock. A simulated clock no longer waits for a job that takes longer, so the game has to deal with it.</summary>
    private static readonly TimeSpan LongestJob = TimeSpan.FromSeconds(10);

    private static readonly PerWorld<State> Here = new(() => new State());

    /// <summary>How many jobs of this world are under way.</summary>
    public static int Pending => Volatile.Read(ref Here.Value.Pending);

    /// <summary>
    /// Set by servers that delay answers in game time. Called in each frame, it sends those that are due and returns how many are left; the clock does not wait
    /// for these.
    /// </summary>
    public static Func<int> Release { private get => Here.Value.Release; set => Here.Value.Release = value; }

    public static Task<T> Run<T>(Func<T> job) => Track(Task.Run(job));

    public static Task<T> Run<T>(Func<Task<T>> job) => Track(Task.Run(job));

    public static Task Run(Func<Task> job) => Track(Task.Run(job));

    /// <summary>Counts a task that was started elsewhere.</summary>
    public static TTask Track<TTask>(TTask task) where TTask : Task
    {
        State here = Here.Value;
        Interlocked.Increment(ref here.Pending);
        task.ContinueWith(_ => Interlocked.Decrement(ref here.Pending), TaskContinuationOptions.ExecuteSynchronously);
        return task;
    }

    /// <summary>
    /// Lets a moment pass within a frame, for a caller that blocks until the job is done. A manual clock only moves when all that is left is waiting for it.
    /// </summary>
    public static void Linger(Task job)
    {
        if (World.Current.Clock.Source is ManualTime time && Pending <= Here.Value.Release())
            time.Advance(TimeSpan.FromSeconds(Clock.LongestFrame));
        else
            job.Wait(1);
    }

    /// <summary>The clock has moved.</summary>
    internal static void Step() => Release();

    /// <summary>Waits for all jobs but those that wait for the clock themselves, and those that have been waited for long enough.</summary>
    internal static void Finish()
    {
        State here = Here.Value;
        here.Hanging = Math.Min(here.Hanging, Pending);
        if (!SpinWait.SpinUntil(() => Volatile.Read(ref here.Pending) <= here.Hanging + here.Release(), LongestJob))
            here.Hanging = Pending;
    }

    private sealed class State
    {
        public int Pending;
        public int Hanging;
        public Func<int> Release = static () => 0;
    }
}
