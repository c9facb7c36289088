namespace Game.Framework;

/// <summary>The names of a person in the story.</summary>
public sealed class CharaNameData
{
    [CsvEntry(DictionaryKey = true)]
    public string Key { get; set; } = "";

    public string Japanese { get; set; } = "";

    public string English { get; set; } = "";

    /// <summary>The name of the small picture beside the person's name.</summary>
    public string ICON { get; set; } = "";
}
