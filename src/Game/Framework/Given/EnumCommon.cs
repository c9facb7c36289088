// These members work, but the game itself does not call them.

namespace Game.Framework.Util;

public static class EnumCommon
{
    /// <summary>The member with this name, ignoring case. Throws if there is none.</summary>
    public static T Parse<T>(string value, bool ignoreCase = true) where T : struct, Enum => Enum.Parse<T>(value, ignoreCase);

    public static bool TryParse<T>(string value, out T result) where T : struct, Enum => TryParse(value, ignoreCase: true, out result);

    public static bool TryParse<T>(string value, bool ignoreCase, out T result) where T : struct, Enum => Enum.TryParse(value, ignoreCase, out result);
}
