// These members work, but the game itself does not call them.

namespace Game.Framework;

public static partial class StatusDigitString
{
    public static string WithStatusOfAll(this string digits, int status) => new(DigitOf(status), digits.Length);
}
