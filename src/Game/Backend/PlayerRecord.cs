using System.Text.Json.Serialization;

namespace Game.Backend;

/// <summary>What a request says about the player. The fields travel under their own names, the player first and the last one last.</summary>
public abstract record PlayerRecord
{
    /// <summary>Filled in when it is sent.</summary>
    [JsonPropertyOrder(-1)]
    public string userId = "";

    /// <summary>Not 0 in a test environment.</summary>
    [JsonPropertyOrder(1)]
    public int dev;
}

/// <summary>One that stands for the player's row in a table, by the name that the table's endpoints carry.</summary>
public abstract record TableRecord : PlayerRecord
{
    protected TableRecord(string table, string? readFrom = null) => (Table, ReadFrom) = (table, readFrom ?? table);

    internal string Table { get; }

    /// <summary>The table whose row has these columns, too.</summary>
    internal string ReadFrom { get; }
}
