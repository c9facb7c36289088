namespace Game.Story;

/// <summary>A question that the player may ask in a stage, with its hint and its answer.</summary>
public sealed class AnswerData
{
    public string Stage { get; set; } = "";

    public string Title { get; set; } = "";

    public string AnswerDetail { get; set; } = "";

    public string HintDetail { get; set; } = "";

    /// <summary>Flags that must hold for the entry to be shown.</summary>
    public string Conditions { get; set; } = "";

    /// <summary>The player has opened the answer.</summary>
    public bool isEnbaleAnswerDetail;
}
