namespace Game.Debug;

/// <summary>The keys to the team's chat and board. Those of the board are typed in again in each run and never stored.</summary>
internal static class ReportKeys
{
    private static readonly PerWorld<State> Here = new(() => new State());

    /// <summary>From an environment variable; empty if that is not set.</summary>
    public static string ChatToken => Environment.GetEnvironmentVariable("REPORT_CHAT_TOKEN") ?? "";

    /// <summary>How each developer is mentioned in the chat, from an environment variable: "名字=&lt;@U123>,…".</summary>
    public static IReadOnlyDictionary<string, string> Mentions =>
        (Environment.GetEnvironmentVariable("REPORT_CHAT_NAMES") ?? "").Split(',').Select(pair => pair.Split('=', 2)).Where(pair => pair.Length == 2)
            .ToDictionary(pair => pair[0], pair => pair[1], StringComparer.Ordinal);

    public static string BoardKey { get => Here.Value.BoardKey; set => Here.Value.BoardKey = value; }

    /// <summary>True once the tester was asked for key and token in this run, even if he entered none.</summary>
    public static bool IsBoardAskedFor { get => Here.Value.IsBoardAskedFor; set => Here.Value.IsBoardAskedFor = value; }

    public static string BoardToken { get => Here.Value.BoardToken; set => Here.Value.BoardToken = value; }

    private sealed class State
    {
        public string BoardKey { get; set; } = "";

        public bool IsBoardAskedFor { get; set; }

        public string BoardToken { get; set; } = "";
    }
}
