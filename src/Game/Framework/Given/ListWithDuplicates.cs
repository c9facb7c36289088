// These members work, but the game itself does not call them.

namespace Game.Framework.Util;

public sealed partial class ListWithDuplicates
{
    /// <summary>The value of the first pair with this key; empty if there is none.</summary>
    public string GetUniqueKey(string key) => Find(pair => pair.Key == key).Value ?? "";

    /// <summary>One row per pair, with key and value.</summary>
    public Grid ToArray2D() => this.Dictionary2Array();
}
