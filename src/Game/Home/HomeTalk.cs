using Game.Story;

namespace Game.Home;

/// <summary>What is said in the foyer next: a line of somebody who stands there alone, or two of a pair.</summary>
public static class HomeTalk
{
    /// <summary>Empty when they have nothing to say.</summary>
    public static GameCSVData[] Choose(IEnumerable<GameCSVData> rows, string person, Random chance)
    {
        GameCSVData[] own = [.. rows.Where(row => row.Index_Name == person)];
        return own.Length == 0 ? [] : [own[chance.Next(own.Length)]];
    }

    /// <summary>The rows of a pair stand in twos under both tags, in whatever order.</summary>
    public static GameCSVData[] ChooseOfPair(IReadOnlyCollection<GameCSVData> rows, string first, string second, Random chance)
    {
        GameCSVData[] own = Of($"{first}_{second}");
        if (own.Length == 0)
            own = Of($"{second}_{first}");
        int exchange = own.Length < 2 ? 0 : chance.Next(own.Length / 2);
        return own.Length < 2 ? [] : own[(2 * exchange)..(2 * exchange + 2)];

        GameCSVData[] Of(string pair) => [.. rows.Where(row => row.Index_SearchTag.Contains(pair, StringComparison.Ordinal))];
    }
}
