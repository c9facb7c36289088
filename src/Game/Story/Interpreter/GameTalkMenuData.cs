using Game.Framework;

namespace Game.Story;

/// <summary>What can be talked about with one person, by topic tags in their order.</summary>
public sealed class GameTalkMenuData : OrderedDictionary<string, TalkMenuDictionary>
{
    private const string Evidence = "teiji@";

    /// <summary>Picks the picture.</summary>
    public string CharacterID { get; set; } = "";

    /// <summary>The button for evidence is there when one of these flags is so; always when there are none.</summary>
    public Dictionary<string, bool> TeijiButtonCondition { get; } = new(StringComparer.Ordinal);

    /// <summary>Talks about single things that he is shown, each under a condition.</summary>
    public List<string> ListTeiji { get; } = [];

    /// <summary>
    /// From what content says, line by line: the person; "talk_lamp@met:true,angry:false" for a topic; "teiji@" and a talk about a thing. The
    /// button for evidence can have a condition of its own ("met:true"), and an empty one hides it.
    /// </summary>
    public static GameTalkMenuData Read(string lines, string? evidenceCondition = null)
    {
        string[] entries = lines.SplitByNewLine(StringSplitOptions.TrimEntries);
        var person = new GameTalkMenuData { CharacterID = entries[0] };
        if (evidenceCondition == "")
            person.TeijiButtonCondition.Add("TeijiButtonHide", true);
        else if (evidenceCondition is not null)
            AddCondition(person.TeijiButtonCondition, evidenceCondition);
        foreach (string entry in entries.Skip(1).Where(entry => entry != ""))
        {
            if (entry.StartsWith(Evidence, StringComparison.Ordinal))
            {
                person.ListTeiji.Add(entry[Evidence.Length..]);
                continue;
            }
            string[] parts = entry.Split('@');
            var conditions = new Dictionary<string, bool>(StringComparer.Ordinal);
            foreach (string condition in parts.Length > 1 ? parts[1].Split(',') : [])
                AddCondition(conditions, condition);
            person[parts[0]] = new TalkMenuDictionary(parts[0], conditions);
        }
        return person;
    }

    private static void AddCondition(Dictionary<string, bool> conditions, string text)
    {
        (string flag, bool value) = GameAutoSaveController.SplitCondition(text, defaultValue: false);
        conditions[flag] = value;
    }
}

/// <summary>One topic.</summary>
/// <param name="TalkIndex">The block that it starts.</param>
/// <param name="TalkCondition">Flags with their values; all must be so.</param>
public sealed record TalkMenuDictionary(string TalkIndex, IReadOnlyDictionary<string, bool> TalkCondition)
{
    /// <summary>It was talked about before, and there is nothing more in it.</summary>
    public bool isChecked { get; set; }

    /// <summary>It goes once a flag is set, as when the player has got what it is about. Until then it is not done.</summary>
    public bool IsOpenUntilWon => TalkCondition.Values.Contains(false);

    public string Text { get; set; } = "";

    public AnimationType Anim_Type { get; set; }

    public enum AnimationType
    {
        None = 0,
        In_Normal = 1,
        In_Delay = 2,
        In_Replace = 3,
        Out = 4,
    }

    /// <summary>Whether it is offered now, and how it comes: a new one later than the others. The store remembers it for the next time.</summary>
    internal void Decide(GameAutoSaveController flags)
    {
        string record = $"talkmenu_isShow_{TalkIndex}";
        string before = flags.GetFlag(record);
        bool isOpen = TalkCondition.All(condition => flags.GetBoolFlag(condition.Key) == condition.Value);
        if (isOpen)
            Anim_Type = before is "" or "yes" ? AnimationType.In_Normal : AnimationType.In_Delay;
        else if (before != "")
            Anim_Type = AnimationType.Out;
        if (before != (isOpen ? "yes" : "no"))
            flags.SetFlag(record, isOpen ? "yes" : "no");
    }
}
