// These members work, but the game itself does not call them.

namespace Game.Framework.Util;

/// <summary>Compares texts with lists, and edits digit strings, in which each digit is the state of one record.</summary>
public static partial class ExtendedLibrary
{
    /// <summary>True if the text is one of these.</summary>
    public static bool CompareToBool(this string? text, params IEnumerable<string> multiStr) => text.HasValue() && multiStr.Contains(text);

    public static bool StartsWithBool(this string text, params IEnumerable<string> multiStr) =>
        multiStr.Any(start => text.StartsWith(start, StringComparison.Ordinal));

    /// <summary>True if the text contains one of these after its first character.</summary>
    public static bool IndexOfToBool(this string? text, params IEnumerable<string> multiStr) =>
        text.HasValue() && multiStr.Any(part => part != "" && text.IndexOf(part, 1, StringComparison.Ordinal) > 0);

    /// <summary>The record as indented JSON.</summary>
    public static string ToStringJson(this object record) => JsonRecord.Write(record, isIndented: true);

    /// <summary>
    /// Writes one digit. If the string is too short, it is first padded with <paramref name="initValue"/>. Unless <paramref name="isForceReplace"/> is set, a
    /// digit is only replaced by a higher one. A value of several digits changes nothing.
    /// </summary>
    public static string InsertStringDatas(this string text, int insertIndex, string setValue, char initValue, bool isForceReplace = false)
    {
        if (setValue.Length != 1)
            return text;
        text = text.PadRight(insertIndex + 1, initValue);
        return isForceReplace || text[insertIndex] < setValue[0] ? text.ReplaceAt(insertIndex, 1, setValue) : text;
    }

    public static string AppendStringDatas(this string text, int maxDataLength, char initValue) => text.PadRight(maxDataLength, initValue);
}
