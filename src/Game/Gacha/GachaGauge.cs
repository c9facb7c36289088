using System.Globalization;

namespace Game.Gacha;

/// <summary>The gauge that duplicates fill. Every hundred points give a piece that the player does not have yet.</summary>
public sealed partial class GachaGauge(int value, string gains)
{
    public const int Full = 100;

    /// <summary>Points for a duplicate of each rarity, in the format of the save.</summary>
    public const string DefaultGains = "30_90_150";

    private readonly int[] _gains = [.. gains.Split('_').Select(gain => int.Parse(gain, CultureInfo.InvariantCulture))];

    public int Value { get; private set; } = value;

    public bool Guaranteed_GachaFlag => Value >= Full;

    /// <summary>How many guaranteed pieces are available.</summary>
    public int Get_Guaranteed_Gacha_Num => Math.Max(0, Value / Full);

    /// <summary>Points towards the next guaranteed piece.</summary>
    public int Rest => Value - Full * Get_Guaranteed_Gacha_Num;

    public void UpdateGaugeValue_UP(int rarity) => Value += _gains[rarity];

    public void UpdateGaugeValue_Down() => Value -= Full;
}
