namespace Game.Home;

/// <summary>A sentence in three parts, each with several options.</summary>
public sealed class SharePhrases
{
    private static readonly string[] Groups = ["A", "B", "C"];

    private readonly string[][] _phrases;
    private readonly int[] _chosen = new int[Groups.Length];

    public SharePhrases(IReadOnlyCollection<ShareText> all) =>
        _phrases = [.. Groups.Select(group => all.Where(phrase => phrase.Group == group).Select(phrase => phrase.MainText).ToArray())];

    public string Chosen(int group) => _phrases[group][_chosen[group]];

    /// <summary>Selects the next or the previous option, wrapping around at the ends.</summary>
    public void Step(int group, int step)
    {
        int count = _phrases[group].Length;
        _chosen[group] = (_chosen[group] + step + count) % count;
    }

    /// <summary>Selects random options.</summary>
    public void Draw(Random chance)
    {
        for (int group = 0; group < _chosen.Length; group++)
            _chosen[group] = chance.Next(_phrases[group].Length);
    }
}

/// <summary>An option for a part of the sentence.</summary>
public sealed class ShareText
{
    public int Index { get; set; }

    /// <summary>"A" is the beginning of the sentence, "C" its end.</summary>
    public string Group { get; set; } = "";
    public string MainText { get; set; } = "";
}
