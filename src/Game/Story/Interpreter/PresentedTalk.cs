namespace Game.Story;

/// <summary>
/// The talks that follow when the player shows somebody a thing or a portrait: "tt-", the person, "-", what is shown. Who has nothing to say about it
/// answers as he does to any wrong thing, or to any wrong portrait.
/// </summary>
public static class PresentedTalk
{
    private const string Beginning = "tt-";
    private const string Item = "iteminfo_";

    public static string Tag(string person, string shown) => $"{Beginning}{person}-{shown}";

    /// <summary>Under which tags a talk is looked for, the best first. For all other talks that is their own tag alone.</summary>
    public static string[] Candidates(string tag)
    {
        string[] parts = tag.Split('-');
        if (!tag.StartsWith(Beginning, StringComparison.Ordinal) || parts.Length < 3)
            return [tag];
        parts[2] = parts[2].StartsWith(Item, StringComparison.Ordinal) ? "itemwrong" : "charawrong";
        return [tag, string.Join('-', parts)];
    }
}
