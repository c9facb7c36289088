namespace Game.Debug;

/// <summary>What opens the team's chat and its board. It is asked for anew in each run, and is written down nowhere.</summary>
internal static class ReportKeys
{
    private static readonly PerWorld<State> Here = new(() => new State());

    /// <summary>From the tester's own environment; empty without one.</summary>
    public static string ChatToken => Environment.GetEnvironmentVariable("REPORT_CHAT_TOKEN") ?? "";

    /// <summary>How each developer is called in the chat: "名字=&lt;@U123>,…".</summary>
    public static IReadOnlyDictionary<string, string> Mentions =>
        (Environment.GetEnvironmentVariable("REPORT_CHAT_NAMES") ?? "").Split(',').Select(pair => pair.Split('=', 2)).Where(pair => pair.Length == 2)
            .ToDictionary(pair => pair[0], pair => pair[1], StringComparer.Ordinal);

    public static string BoardKey { get => Here.Value.BoardKey; set => Here.Value.BoardKey = value; }

    /// <summary>Somebody was asked for them in this run. He may have none.</summary>
    public static bool IsBoardAskedFor { get => Here.Value.IsBoardAskedFor; set => Here.Value.IsBoardAskedFor = value; }

    public static string BoardToken { get => Here.Value.BoardToken; set => Here.Value.BoardToken = value; }

    private sealed class State
    {
        public string BoardKey { get; set; } = "";

        public bool IsBoardAskedFor { get; set; }

        public string BoardToken { get; set; } = "";
    }
}
