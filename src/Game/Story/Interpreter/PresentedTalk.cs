namespace Game.Story;

/// <summary>
/// The talks that follow when the player shows somebody a thing or a portrait: "tt-", the person, "-", what is shown. Who has nothing to say about it
/// answers as he does to any wrong thing, or to any wrong portrait; and who has no answer of his own, as everybody does.
/// </summary>
public static class PresentedTalk
{
    private const string Beginning = "tt-";

    /// <summary>Single things can have talks of their own while a flag is so: "thing@flag:true@block". The last one that fits counts.</summary>
    public static string Choose(GameTalkMenuData person, string shown, Func<string, bool> flag)
    {
        string talk = $"{Beginning}{person.CharacterID}-{shown}";
        foreach (string entry in person.ListTeiji)
        {
            if (entry.Split('@') is not [var thing, var condition, var block, ..] || !condition.Contains(':'))
            {
                Log.Content($"Talk menu of {person.CharacterID}", $"\"{entry}\" is no talk about a thing that is shown.");
                continue;
            }
            (string name, bool value) = GameAutoSaveController.SplitCondition(condition, defaultValue: false);
            if (thing == shown && flag(name) == value)
                talk = block;
        }
        return talk;
    }

    /// <summary>Under which tags a talk is looked for, the best first. For all other talks that is their own tag alone.</summary>
    public static string[] Candidates(string tag)
    {
        string[] parts = tag.Split('-');
        if (!tag.StartsWith(Beginning, StringComparison.Ordinal) || parts.Length < 3)
            return [tag];
        parts[2] = parts[2].StartsWith(GameItemsController.Mark, StringComparison.Ordinal) ? "itemwrong" : "charawrong";
        return [tag, string.Join('-', parts), $"{Beginning}{parts[2]}"];
    }
}
