// These members work, but the game itself does not call them.

namespace Game.Framework;

public static partial class PPManager
{
    public static bool GetBool(string key, bool defaultValue) => HasKey(key) ? GetBool(key) : defaultValue;

    public static string[] GetStringArray(string key, char separator) => GetString(key).Split(separator);

    public static void InitStringArraySplit(string key, string repeatText, int repeatCount, char splitText) =>
        SetString(key, string.Concat(Enumerable.Repeat(repeatText + splitText, repeatCount)).TrimEnd(splitText));
}
