using System.Text.Json.Serialization;
using Game.Framework;

namespace Game.MiniGame;

public sealed class SODB_TimeJobGame_SpotRenovation : SODB_Manager<SpotRenovation>;

/// <summary>What it takes to renovate a place. The row at a place's present level is the way to the next one.</summary>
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
