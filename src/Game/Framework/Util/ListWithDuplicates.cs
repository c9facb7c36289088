namespace Game.Framework.Util;

/// <summary>Pairs of texts in their order; a key may come again.</summary>
public sealed partial class ListWithDuplicates : List<KeyValuePair<string, string>>
{
    public void Add(string key, string value) => Add(new KeyValuePair<string, string>(key, value));
}
