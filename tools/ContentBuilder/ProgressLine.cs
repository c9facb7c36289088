namespace ContentBuilder;

/// <summary>Shows the progress on a terminal. Work that is done at once shows nothing.</summary>
internal static class ProgressLine
{
    private static readonly TimeSpan Pause = TimeSpan.FromSeconds(1);

    /// <summary>Waits until the work is done.</summary>
    /// <param name="done">From 0 to 1.</param>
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
