namespace Game.Player;

/// <summary>Time keys are refilled one by one, even while the game is closed.</summary>
/// <param name="Began">When the wait for the next one began; null if none is missing.</param>
public readonly record struct KeyRefill(int Keys, DateTime? Began)
{
    public const int Most = 5;
    public static readonly TimeSpan Each = TimeSpan.FromMinutes(288);

    /// <summary>When the next one is due; null if none is missing.</summary>
    public DateTime? Due => Began + Each;

    /// <summary>The state at this time. A key is only there after its due time, not exactly at it.</summary>
    public KeyRefill At(DateTime now)
    {
        if (Keys >= Most)
            return new KeyRefill(Most, null);
        (int keys, DateTime began) = (Keys, Began ?? now);
        while (keys < Most && now > began + Each)
        {
            keys++;
            began += Each;
        }
        return new KeyRefill(keys, keys == Most ? null : began);
    }
}
