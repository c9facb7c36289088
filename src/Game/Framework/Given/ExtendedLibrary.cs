// These members work, but the game itself does not call them.

namespace Game.Framework.Util;

/// <summary>Texts against lists, and the digit strings in which one digit stands for the state of one record.</summary>
public static partial class ExtendedLibrary
{
    /// <summary>The text is one of these.</summary>
    public static bool CompareToBool(this string? text, params IEnumerable<string> multiStr) => text.HasValue() && multiStr.Contains(text);

    public static bool StartsWithBool(this string text, params IEnumerable<string> multiStr) =>
        multiStr.Any(start => text.StartsWith(start, StringComparison.Ordinal));

    /// <summary>One of these occurs in the text after its first letter.</summary>
    public static bool IndexOfToBool(this string? text, params IEnumerable<string> multiStr) =>
        text.HasValue() && multiStr.Any(part => part != "" && text.IndexOf(part, 1, StringComparison.Ordinal) > 0);

    /// <summary>A record as JSON that people can read.</summary>
    public static string ToStringJson(this object record) => JsonRecord.Write(record, isIndented: true);

    /// <summary>
    /// Writes one digit. A string that is too short grows by <paramref name="initValue"/>. A digit is only raised, unless
    /// <paramref name="isForceReplace"/> is set, and a value of several digits is refused.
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
