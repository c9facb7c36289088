using System.Text.Json.Serialization;

namespace Game.Backend;

/// <summary>What a request says about the player. The fields are serialized under their own names, the player first and the last one last.</summary>
public abstract record PlayerRecord
{
    /// <summary>Filled in when it is sent.</summary>
    [JsonPropertyOrder(-1)]
    public string userId = "";

    /// <summary>Not 0 in a test environment.</summary>
    [JsonPropertyOrder(1)]
    public int dev;
}
