namespace Game.Story;

/// <summary>What can be talked about with one person, by topic tags in their order.</summary>
public sealed class GameTalkMenuData : OrderedDictionary<string, TalkMenuDictionary>
{
    /// <summary>Picks the picture.</summary>
    public string CharacterID { get; set; } = "";

    /// <summary>The button for evidence is there when one of these flags is so; always when there are none.</summary>
    public Dictionary<string, bool> TeijiButtonCondition { get; } = new(StringComparer.Ordinal);

    public List<string> ListTeiji { get; } = [];
}

/// <summary>One topic.</summary>
/// <param name="TalkIndex">The block that it starts.</param>
/// <param name="TalkCondition">Flags with their values; all must be so.</param>
public sealed record TalkMenuDictionary(string TalkIndex, IReadOnlyDictionary<string, bool> TalkCondition)
{
    /// <summary>It was talked about before.</summary>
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
