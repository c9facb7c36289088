namespace Game.Framework;

/// <summary>How a person of the story is called.</summary>
public sealed class CharaNameData
{
    [CsvEntry(DictionaryKey = true)]
    public string Key { get; set; } = "";

    public string Japanese { get; set; } = "";

    public string English { get; set; } = "";

    /// <summary>Name of the small picture beside the name.</summary>
    public string ICON { get; set; } = "";
}
