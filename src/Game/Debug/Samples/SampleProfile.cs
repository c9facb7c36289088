using Game.Framework;

namespace Game.Debug;

/// <summary>A row of a sheet whose columns are found by name.</summary>
public sealed class SampleProfile
{
    [CsvEntry(DictionaryKey = true)]
    public string Key { get; set; } = "";

    public string Name { get; set; } = "";

    public string BirthDay { get; set; } = "";

    public string Like { get; set; } = "";
}

/// <summary>A row of a sheet whose columns are found by position.</summary>
public class SampleProfile_JP
{
    [CsvEntry(Index = 0, DictionaryKey = true)]
    public string Key { get; set; } = "";

    [CsvEntry(Index = 1)]
    public string Name { get; set; } = "";
}

public sealed class SampleProfile_JP_Details : SampleProfile_JP
{
    [CsvEntry(Index = 2)]
    public string BirthDay { get; set; } = "";

    [CsvEntry(Index = 3)]
    public string Like { get; set; } = "";
}

/// <summary>A row of a built-in table.</summary>
public sealed class SampleProfileData : SODBListManager
{
    public string Key = "";
    public string Name = "";
    public string BirthDay = "";
    public int Like;
}

public sealed class DB_Sample : SODB_Manager<SampleProfileData>
{
    /// <summary>The first row whose key starts with this text.</summary>
    public SampleProfileData? SelectData(string id) => SODataBase.Find(row => row.Key.StartsWith(id, StringComparison.Ordinal));
}
