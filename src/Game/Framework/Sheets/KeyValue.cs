namespace Game.Framework;

/// <summary>A row of a sheet with the two columns Key and Value.</summary>
public sealed class KeyValue
{
    public string Key { get; set; } = "";

    public string Value { get; set; } = "";
}
