using Game.Story;

namespace Game.Home;

/// <summary>Chooses what is said in the lobby: a line of a single person, or a line and an answer of a pair.</summary>
public static class HomeTalk
{
    /// <summary>Empty if there is nothing to say.</summary>
    public static GameCSVData[] Choose(IEnumerable<GameCSVData> rows, string person, Random chance)
    {
        GameCSVData[] own = [.. rows.Where(row => row.Index_Name == person)];
        return own.Length == 0 ? [] : [own[chance.Next(own.Length)]];
    }

    /// <summary>The lines of a pair are listed in twos, under a tag that joins both people in either order.</summary>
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
