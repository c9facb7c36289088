// Nothing in the game calls these: its classes offer them to whoever builds on them, and they work.

namespace Game.Framework;

/// <summary>A small table of keys and texts that is built in.</summary>
public sealed class CsvSO
{
    public string TagName = "";
    public string CsvName = "";
    public List<CsvSO_KeyValue> CsvData = [];
}

public sealed class CsvSO_KeyValue
{
    public string CSVKey = "";
    public string CSVValue = "";
}
