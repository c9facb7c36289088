// Nothing in the game calls these: they belong to what was agreed for its classes, and work.

namespace Game.Framework;

public static partial class StatusDigitString
{
    public static string WithStatusOfAll(this string digits, int status) => new(DigitOf(status), digits.Length);
}
