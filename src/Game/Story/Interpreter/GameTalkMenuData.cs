namespace Game.Story;

/// <summary>Of what a person can be asked: topics by the tags of their blocks, in order.</summary>
public sealed class GameTalkMenuData : OrderedDictionary<string, TalkMenuDictionary>
{
    public string CharacterID { get; set; } = "";

    /// <summary>Flags of which one must be so for the button to show the person something; none shows it always.</summary>
    public Dictionary<string, bool> TeijiButtonCondition { get; } = [];

    /// <summary>Talks about single things that are shown: "thing@flag:true@block".</summary>
    public List<string> ListTeiji { get; } = [];
}

public sealed class TalkMenuDictionary
{
    public string TalkIndex { get; set; } = "";

    public Dictionary<string, bool> TalkCondition { get; } = [];

    public bool isChecked { get; set; }

    public string Text { get; set; } = "";
}
