using System.Text.Json.Serialization;

namespace Game.Backend;

/// <summary>A request that concerns the player. The fields are serialized under their own names, userId first and dev last.</summary>
public abstract record PlayerRecord
{
    /// <summary>Set when the request is sent.</summary>
    [JsonPropertyOrder(-1)]
    public string userId = "";

    /// <summary>0 except in a test environment.</summary>
    [JsonPropertyOrder(1)]
    public int dev;
}
