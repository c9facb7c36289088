namespace Game.Framework;

/// <summary>Binds a property of a record to a column of its sheet, for sheets that are read by position.</summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class CsvEntryAttribute : Attribute
{
    public int Index { get; set; }

    /// <summary>If true, this column contains the keys when the sheet is read as a dictionary.</summary>
    public bool DictionaryKey { get; set; }
}
