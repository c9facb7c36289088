namespace Game.Story;

/// <summary>Flags in which the story notes where the player stands.</summary>
public static class StoryFlag
{
    public const string Mode = "Current_Mode";
    public const string Stage = "Current_StageIndex";
    public const string Block = "Current_CSVTag";
    public const string Background = "Current_Background";
    public const string Zoom = "Current_ZoomBG";
    public const string ScreenEffect = "Current_DisplayEffect";
    public const string Music = "Current_BGM";

    /// <summary>Set with the first line: no talk starts by itself before it.</summary>
    public const string Begun = "s1";

    /// <summary>What 小滿 holds from now on, whenever a row does not say it: "half" for half a bun. Rows set it.</summary>
    public const string Hand = "hand";

    public const string Yes = "true";

    /// <summary>What has been shown in a place, joined by commas.</summary>
    public static string Options(string background) => $"bg_opt_{background}";

    /// <summary>A talk that the player has tapped already.</summary>
    public static string Tapped(string tag) => $"tap_talk_{tag}";

    public static string Answered(string tag) => $"QuestionTag_{tag}";
}
