namespace Game.Home;

/// <summary>A sentence in three parts, with a choice for each.</summary>
public sealed class SharePhrases
{
    private static readonly string[] Groups = ["A", "B", "C"];

    private readonly string[][] _phrases;
    private readonly int[] _chosen = new int[Groups.Length];

    public SharePhrases(IReadOnlyCollection<ShareText> all) =>
        _phrases = [.. Groups.Select(group => all.Where(phrase => phrase.Group == group).Select(phrase => phrase.MainText).ToArray())];

    public string Chosen(int group) => _phrases[group][_chosen[group]];

    /// <summary>Goes on or back by one phrase; behind the last one comes the first.</summary>
    public void Step(int group, int step)
    {
        int count = _phrases[group].Length;
        _chosen[group] = (_chosen[group] + step + count) % count;
    }

    /// <summary>Chooses all parts by chance.</summary>
    public void Draw(Random chance)
    {
        for (int group = 0; group < _chosen.Length; group++)
            _chosen[group] = chance.Next(_phrases[group].Length);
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
