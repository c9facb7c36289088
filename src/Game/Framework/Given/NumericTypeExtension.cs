// These members work, but the game itself does not call them.

namespace Game.Framework.Util;

public static class NumericTypeExtension
{
    private static readonly Type[] Numbers =
        [typeof(short), typeof(int), typeof(long), typeof(sbyte), typeof(ushort), typeof(uint), typeof(ulong), typeof(float), typeof(double)];

    /// <summary>True for the types of numbers that sheets and servers can contain, which excludes byte and decimal.</summary>
    public static bool IsNumericExt(this Type dataType)
    {
        ArgumentNullException.ThrowIfNull(dataType);
        return Numbers.Contains(dataType);
    }
}
