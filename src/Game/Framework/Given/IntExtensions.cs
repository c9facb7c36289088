// These members work, but the game itself does not call them.

namespace Game.Framework.Util;

public static class IntExtensions
{
    public static void Times(this int iterations, Action callback) => iterations.Times(_ => callback());

    public static void Times(this int iterations, Action<int> callback) => 0.UpTo(iterations - 1, callback);

    /// <summary>Calls back for each number; both ends are included.</summary>
    public static void UpTo(this int value, int endValue, Action<int> callback)
    {
        for (int i = value; i <= endValue; i++)
            callback(i);
    }

    /// <inheritdoc cref="UpTo"/>
    public static void DownTo(this int value, int endValue, Action<int> callback)
    {
        for (int i = value; i >= endValue; i--)
            callback(i);
    }

    public static bool IsEven(this int value) => value % 2 == 0;

    /// <summary>False for negative odd numbers.</summary>
    public static bool IsOdd(this int value) => value % 2 == 1;

    /// <summary>True if it is between the two (inclusive), which may be in any order.</summary>
    public static bool InRange(this int x, int min, int max) => x >= Math.Min(min, max) && x <= Math.Max(min, max);
}
