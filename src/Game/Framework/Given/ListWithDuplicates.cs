// Nothing in the game calls these: its classes offer them to whoever builds on them, and they work.

namespace Game.Framework.Util;

public sealed partial class ListWithDuplicates
{
    /// <summary>The value of the first pair with this key; empty when there is none.</summary>
    public string GetUniqueKey(string key) => Find(pair => pair.Key == key).Value ?? "";

    /// <summary>A row for each pair: key and value.</summary>
    public Grid ToArray2D() => this.Dictionary2Array();
}
