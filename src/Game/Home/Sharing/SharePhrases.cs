namespace Game.Home;

/// <summary>A sentence in three parts, with a choice for each.</summary>
public sealed class SharePhrases
{
    private static readonly string[] Groups = ["A", "B", "C"];

    private readonly string[][] List_GroupingShareText;
    private readonly int[] List_Selectindex = new int[Groups.Length];

    public SharePhrases(IReadOnlyCollection<ShareText> all) =>
        List_GroupingShareText = [.. Groups.Select(group => all.Where(phrase => phrase.Group == group).Select(phrase => phrase.MainText).ToArray())];

    public string Chosen(int group) => List_GroupingShareText[group][List_Selectindex[group]];

    /// <summary>Behind the last one comes the first.</summary>
    public void Step(int group, int step)
    {
        int count = List_GroupingShareText[group].Length;
        List_Selectindex[group] = (List_Selectindex[group] + step + count) % count;
    }

    /// <summary>Leaves all of it to chance.</summary>
    public void Draw(Random chance)
    {
        for (int group = 0; group < List_Selectindex.Length; group++)
            List_Selectindex[group] = chance.Next(List_GroupingShareText[group].Length);
    }
}

/// <summary>A part of the sentence, as its sheet has it.</summary>
public sealed class ShareText
{
    public int Index { get; set; }

    /// <summary>"A" begins the sentence, "C" ends it.</summary>
    public string Group { get; set; } = "";
    public string MainText { get; set; } = "";
}
