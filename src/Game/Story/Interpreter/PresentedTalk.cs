namespace Game.Story;

/// <summary>
/// Finds the talk for a thing or a portrait that the player shows to somebody: "tt-", the person, "-", what is shown. If there is none for it, the person's
/// answer to any wrong thing or portrait is used; and if he has none, the answer that everybody gives.
/// </summary>
public static class PresentedTalk
{
    private const string Beginning = "tt-";

    /// <summary>A thing can have a special talk while a flag has a certain value: "thing@flag:true@block". The last match is used.</summary>
    public static string Choose(GameTalkMenuData person, string shown, Func<string, bool> flag)
    {
        string talk = $"{Beginning}{person.CharacterID}-{shown}";
        foreach (string entry in person.ListTeiji)
        {
            if (entry.Split('@') is not [var thing, var condition, var block, ..] || !condition.Contains(':'))
            {
                Log.Content($"Talk menu of {person.CharacterID}", $"\"{entry}\" should be like \"thing@flag:true@block\".");
                continue;
            }
            (string name, bool value) = GameAutoSaveController.SplitCondition(condition, defaultValue: false);
            if (thing == shown && flag(name) == value)
                talk = block;
        }
        return talk;
    }

    /// <summary>The tags to look for, the best one first. For a talk about anything else this is only its own tag.</summary>
    public static string[] Candidates(string tag)
    {
        string[] parts = tag.Split('-');
        if (!tag.StartsWith(Beginning, StringComparison.Ordinal) || parts.Length < 3)
            return [tag];
        parts[2] = parts[2].StartsWith(GameItemsController.Mark, StringComparison.Ordinal) ? "itemwrong" : "charawrong";
        return [tag, string.Join('-', parts), $"{Beginning}{parts[2]}"];
    }
}
