using System.Globalization;

namespace Game.Shop;

/// <summary>Parses lists of gifts as texts all over the game write them: "Coin=300@storykey". A key without a count gives one.</summary>
public static class ItemGetList
{
    /// <summary>Returns the counts by key, in the order of the text. Entries whose count is not a number are left out.</summary>
    public static Dictionary<string, int> Read(string text)
    {
        var found = new Dictionary<string, int>();
        foreach (string entry in text.Split('@', StringSplitOptions.RemoveEmptyEntries))
        {
            string[] parts = entry.Split('=');
            int count = 1;
            if (parts.Length == 1 || int.TryParse(parts[1], CultureInfo.InvariantCulture, out count))
                found[parts[0]] = count;
        }
        return found;
    }
}
