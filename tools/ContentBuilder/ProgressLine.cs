namespace ContentBuilder;

/// <summary>Shows the progress in a terminal. Nothing is shown if the work is finished at once.</summary>
internal static class ProgressLine
{
    private static readonly TimeSpan Pause = TimeSpan.FromSeconds(1);

    /// <summary>Waits until the work is finished.</summary>
    /// <param name="done">Returns the progress, from 0 to 1.</param>
    public static void Follow(Task work, Func<float> done)
    {
        bool isSeen = !Console.IsOutputRedirected;
        while (!work.Wait(Pause))
        {
            if (isSeen)
                Console.Write($"\r{(int)(100f * done())} %");
        }
        if (isSeen)
            Console.Write("\r     \r");
    }
}
