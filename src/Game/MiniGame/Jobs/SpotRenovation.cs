using System.Text.Json.Serialization;
using Game.Framework;

namespace Game.MiniGame;

public sealed class SODB_TimeJobGame_SpotRenovation : SODB_Manager<SpotRenovation>;

/// <summary>The price and the length of a renovation. The row for the current level leads to the next one.</summary>
public sealed class SpotRenovation : SODBListManager
{
    public string targetlv = "";

    [JsonPropertyName("lv")]
    public int Lv;

    [JsonPropertyName("coin")]
    public int Coin;

    /// <summary>Minutes.</summary>
    [JsonPropertyName("time")]
    public int Time;
}
