namespace Game.Framework;

/// <summary>Ties a property of a record to a column of its sheet, for sheets that are read by position.</summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class CsvEntryAttribute : Attribute
{
    public int Index { get; set; }

    /// <summary>This column gives the key when the sheet becomes a dictionary.</summary>
    public bool DictionaryKey { get; set; }
}
