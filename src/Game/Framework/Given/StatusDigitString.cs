// Nothing in the game calls these: its classes offer them to whoever builds on them, and they work.

namespace Game.Framework;

public static partial class StatusDigitString
{
    public static string WithStatusOfAll(this string digits, int status) => new(DigitOf(status), digits.Length);
}
