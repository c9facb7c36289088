// Nothing in the game calls these: its classes offer them to whoever builds on them, and they work.

namespace Game.Framework.Util;

public static class NumericTypeExtension
{
    private static readonly Type[] Numbers =
        [typeof(short), typeof(int), typeof(long), typeof(sbyte), typeof(ushort), typeof(uint), typeof(ulong), typeof(float), typeof(double)];

    /// <summary>The numbers that a sheet or a server can hold; byte and decimal are none.</summary>
    public static bool IsNumericExt(this Type dataType)
    {
        ArgumentNullException.ThrowIfNull(dataType);
        return Numbers.Contains(dataType);
    }
}
