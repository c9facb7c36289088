// These members work, but the game itself does not call them.

namespace Game.Framework;

/// <summary>A small built-in table of keys and texts.</summary>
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
