using Game.Framework;

namespace Game.Debug;

/// <summary>A row whose columns are found by their names.</summary>
public sealed class SampleProfile
{
    [CsvEntry(DictionaryKey = true)]
    public string Key { get; set; } = "";

    public string Name { get; set; } = "";

    public string BirthDay { get; set; } = "";

    public string Like { get; set; } = "";
}

/// <summary>A row whose columns are found by their places.</summary>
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

/// <summary>A row of a table that is built in.</summary>
public sealed class SampleProfileData : SODBListManager
{
    public string Key = "";
    public string Name = "";
    public string BirthDay = "";
    public int Like;
}

public sealed class DB_Sample : SODB_Manager<SampleProfileData>
{
    /// <summary>The first row whose key begins with this.</summary>
    public SampleProfileData? SelectData(string id) => SODataBase.Find(row => row.Key.StartsWith(id, StringComparison.Ordinal));
}
