namespace Game.Framework;

public static class StringExtensions
{
    public static bool ToBool(this string text) => bool.TryParse(text, out bool value) ? value : text == "1";
}
