// These members work, but the game itself does not call them.

using System.Security.Cryptography;

namespace Game.Framework.Util;

public static partial class MyMethod
{
    /// <summary>A colour in the notation of web pages: 3, 4, 6 or 8 digits, with or without "#". Anything else is white.</summary>
    public static Color ColorRGBGet(string? colorCode)
    {
        string digits = colorCode?.TrimStart("#") ?? "";
        if (digits.Length is 3 or 4)
            digits = string.Concat(digits.Select(digit => new string(digit, 2)));
        return Color.TryParse($"#{digits}", out Color color) ? color : Color.White;
    }

    /// <summary>Counts how often a character occurs.</summary>
    public static int CheckStrAryData(string text, char letter) => text.AsSpan().Count(letter);

    /// <summary>Repeats a text.</summary>
    public static string StringBuilder(string initData, int maxArray) => string.Concat(Enumerable.Repeat(initData, maxArray));

    /// <summary>Replaces one character by a text.</summary>
    public static void StringChangeArray(ref string data, int index, string changeData) => data = data.ReplaceAt(index, 1, changeData);

    /// <summary>Rounds to this many decimals, with halves away from zero.</summary>
    public static double ToHalfAdjust(double value, int digits)
    {
        double power = Math.Pow(10, digits);
        return value > 0 ? Math.Floor(value * power + 0.5) / power : Math.Ceiling(value * power - 0.5) / power;
    }

    /// <summary>Eight random capital letters and digits that cannot be predicted.</summary>
    public static string RandomPassword() => RandomNumberGenerator.GetString("ABCDEFGHIJKLMNOPQRSTUVWXYZ0123456789", 8);
}
