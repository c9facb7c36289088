namespace Game.Framework;

/// <summary>The states of many things in one saved text: the digit at a thing's index is its state.</summary>
public static partial class StatusDigitString
{
    public const int None = 0;

    /// <summary>Returns <see cref="None"/> for an index beyond the end.</summary>
    public static int StatusAt(this string digits, int index) => index >= 0 && index < digits.Length ? digits[index] - '0' : None;

    public static string WithStatus(this string digits, int index, int status)
    {
        char[] changed = digits.PadRight(index + 1, '0').ToCharArray();
        changed[index] = DigitOf(status);
        return new string(changed);
    }

    private static char DigitOf(int status) => (char)('0' + status);
}
