namespace Game.Framework.Util;

/// <summary>Pairs of texts in their order; a key may come again.</summary>
public sealed class ListWithDuplicates : List<KeyValuePair<string, string>>
{
    public void Add(string key, string value) => Add(new KeyValuePair<string, string>(key, value));

    /// <summary>The value of the first pair with this key; empty when there is none.</summary>
    public string GetUniqueKey(string key) => Find(pair => pair.Key == key).Value ?? "";

    /// <summary>A row for each pair: key and value.</summary>
    public Grid ToArray2D() => this.Dictionary2Array();
}
