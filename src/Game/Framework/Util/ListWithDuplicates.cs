namespace Game.Framework.Util;

/// <summary>An ordered list of pairs of texts, in which keys may occur several times.</summary>
public sealed partial class ListWithDuplicates : List<KeyValuePair<string, string>>
{
    public void Add(string key, string value) => Add(new KeyValuePair<string, string>(key, value));
}
