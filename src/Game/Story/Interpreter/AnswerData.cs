namespace Game.Story;

/// <summary>A hint for a stage, and its answer.</summary>
public sealed class AnswerData
{
    public string Stage { get; set; } = "";

    public string Title { get; set; } = "";

    public string AnswerDetail { get; set; } = "";

    public string HintDetail { get; set; } = "";

    public string Conditions { get; set; } = "";

    public bool isEnbaleAnswerDetail { get; set; }
}
