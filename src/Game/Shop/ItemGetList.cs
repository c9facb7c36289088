using System.Globalization;

namespace Game.Shop;

/// <summary>What something gives, as texts all over the game write it: "Coin=300@storykey". A key without a count gives one.</summary>
public static class ItemGetList
{
    /// <summary>The counts by key, in the order of the text. An entry whose count is no number is left out.</summary>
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
