namespace Engine;

/// <summary>The old name of <see cref="Waits"/>, until nobody writes it any more.</summary>
public static class Wait
{
    public static IWait EndOfFrame => Waits.EndOfFrame;

    public static IWait Seconds(float seconds) => Waits.Seconds(seconds);

    public static IWait UnscaledSeconds(float seconds) => Waits.UnscaledSeconds(seconds);

    public static IWait RealSeconds(float seconds) => Waits.RealSeconds(seconds);

    public static IWait Until(Func<bool> condition) => Waits.Until(condition);

    public static IWait While(Func<bool> condition) => Waits.While(condition);
}
