namespace Game.Story;

/// <summary>Flags in which the story stores the player's progress in the stage.</summary>
public static class StoryFlag
{
    public const string Mode = "Current_Mode";
    public const string Stage = "Current_StageIndex";
    public const string Block = "Current_CSVTag";
    public const string Background = "Current_Background";
    public const string Zoom = "Current_ZoomBG";
    public const string ScreenEffect = "Current_DisplayEffect";
    public const string Music = "Current_BGM";

    /// <summary>Set at the first line. No talk starts automatically before that.</summary>
    public const string Begun = "s1";

    /// <summary>What 小滿 holds in all rows that do not say anything else: "half" for half a bun. It is set by rows.</summary>
    public const string Hand = "hand";

    public const string Yes = "true";

    /// <summary>The options with which a place is shown, joined by commas.</summary>
    public static string Options(string background) => $"bg_opt_{background}";

    /// <summary>Set if a tap has already started this talk.</summary>
    public static string Tapped(string tag) => $"tap_talk_{tag}";

    public static string Answered(string tag) => $"QuestionTag_{tag}";
}
