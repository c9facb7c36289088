// These members work, but the game itself does not call them.

namespace Game.Framework.Util;

public static class EnumExtensions
{
    /// <summary>The member with the next higher value. The last one is followed by the first.</summary>
    public static T Next<T>(this T enumValue) where T : struct, Enum => Neighbour(enumValue, 1);

    public static T Previous<T>(this T enumValue) where T : struct, Enum => Neighbour(enumValue, -1);

    private static T Neighbour<T>(T value, int step) where T : struct, Enum
    {
        T[] members = [.. Enum.GetValues<T>().Distinct().Order()];
        int index = Array.IndexOf(members, value);
        return index < 0 ? default : members[(index + step + members.Length) % members.Length];
    }
}
