// These members work, but the game itself does not call them.

using System.Text.Json;

namespace Game.Framework.Util;

public static class JSONUtils
{
    /// <summary>The elements of a JSON array as texts.</summary>
    public static string[] ToStringArray(this JsonElement arrayJson) => [.. arrayJson.EnumerateArray().Select(element => element.ToString())];
}
