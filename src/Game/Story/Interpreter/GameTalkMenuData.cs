using Game.Framework;

namespace Game.Story;

/// <summary>The topics of a person, in order, by their tags.</summary>
public sealed class GameTalkMenuData : OrderedDictionary<string, TalkMenuDictionary>
{
    private const string Evidence = "teiji@";

    /// <summary>The id of the person, which also selects the picture.</summary>
    public string CharacterID { get; set; } = "";

    /// <summary>The button for showing something is visible if one of these flags has this value. Without any, it is always visible.</summary>
    public Dictionary<string, bool> TeijiButtonCondition { get; } = new(StringComparer.Ordinal);

    /// <summary>Special talks about single things that the player shows, each with a condition.</summary>
    public List<string> ListTeiji { get; } = [];

    /// <summary>
    /// Reads the lines from a map: first the person, then "talk_lamp@met:true,angry:false" for a topic, or "teiji@" with a talk about a thing that is shown.
    /// The button for showing something can have its own condition ("met:true"); an empty one hides it.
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

/// <summary>A topic.</summary>
/// <param name="TalkIndex">The block that it starts.</param>
/// <param name="TalkCondition">Flags and the values that all of them must have.</param>
public sealed record TalkMenuDictionary(string TalkIndex, IReadOnlyDictionary<string, bool> TalkCondition)
{
    /// <summary>True if the player has already heard it.</summary>
    public bool isChecked { get; set; }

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

    /// <summary>Decides whether it is offered now, and how it appears: a new topic comes after the others. A flag stores this for the next time.</summary>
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
