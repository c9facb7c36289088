// Nothing in the game calls these: its classes offer them to whoever builds on them, and they work.

using System.Text.Json;

namespace Game.Framework.Util;

public static class JSONUtils
{
    /// <summary>The elements of a JSON array as texts.</summary>
    public static string[] ToStringArray(this JsonElement arrayJson) => [.. arrayJson.EnumerateArray().Select(element => element.ToString())];
}
