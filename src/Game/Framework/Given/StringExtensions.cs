// These members work, but the game itself does not call them.

using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using Game.Framework.Util;

namespace Game.Framework;

public static partial class StringExtensions
{
    /// <summary>Six or eight hexadecimal digits, with or without "#". Throws for anything else.</summary>
    public static Color ToColor(this string color) =>
        Color.TryParse($"#{color.TrimStart("#")}", out Color value) ? value : throw new FormatException($"\"{color}\" is not a colour.");

    /// <summary>"A" is 1, "Z" 26, "AA" 27. Digits are returned as their number.</summary>
    public static int ExcelColumnNameToNumber(this string columnName)
    {
        ArgumentException.ThrowIfNullOrEmpty(columnName);
        return int.TryParse(columnName, CultureInfo.InvariantCulture, out int number)
            ? number
            : columnName.ToUpperInvariant().Aggregate(0, (sum, letter) => sum * 26 + letter - 'A' + 1);
    }

    /// <summary>Replaces "{0}", "{1}" and so on by the arguments.</summary>
    public static string Interpolate(this string formatString, params object?[] args) => string.Format(CultureInfo.InvariantCulture, formatString, args);

    /// <inheritdoc cref="Interpolate"/>
    public static string Fmt(this string formatString, params object?[] args) => formatString.Interpolate(args);

    /// <summary>The last characters.</summary>
    public static string Last(this string value, int count) => count <= value.Length
        ? value[^count..]
        : throw new ArgumentOutOfRangeException(nameof(count),
            $"Cannot return more characters than exist in the string (wanted {count} string contains {value.Length}");

    /// <summary>"HelloWorld" becomes "hello_world", "ABC" becomes "a_b_c".</summary>
    public static string SnakeCase(this string camelizedString) =>
        string.Concat(camelizedString.Select((letter, i) => (i > 0 && char.IsUpper(letter) ? "_" : "") + char.ToLowerInvariant(letter)));

    public static string Capitalize(this string word) => word == "" ? "" : char.ToUpperInvariant(word[0]) + word[1..];

    /// <summary>The indices at which a text occurs. Occurrences do not overlap.</summary>
    public static List<int> AllIndexesOf(this string str, string value)
    {
        List<int> indexes = [];
        if (value == "")
            return indexes;
        for (int at = Find(0); at >= 0; at = Find(at + value.Length))
            indexes.Add(at);
        return indexes;

        int Find(int from) => str.IndexOf(value, from, StringComparison.Ordinal);
    }

    /// <summary>The texts between each start marker and the end marker that follows it, such as "[a]" and "[/a]".</summary>
    public static List<string> ExtractFromString(this string text, string startString, string endString)
    {
        List<string> found = [];
        int end = -endString.Length;
        while (true)
        {
            int start = text.IndexOf(startString, end + endString.Length, StringComparison.Ordinal);
            if (start < 0)
                return found;
            start += startString.Length;
            end = text.IndexOf(endString, start, StringComparison.Ordinal);
            if (end < 0)
                return found;
            found.Add(text[start..end]);
        }
    }

    public static string TabReplacement(this string? str, char targetText) => str?.Replace(targetText.ToString(), "  ", StringComparison.Ordinal) ?? "";

    public static string[] TextSplit(this string str, char targetText) => str.Split(targetText);

    /// <summary>Returns null for null.</summary>
    [return: NotNullIfNotNull(nameof(source))]
    public static string[]? Split(this string? source, params string[] values) => source?.Split(values, StringSplitOptions.None);

    [return: NotNullIfNotNull(nameof(source))]
    public static string[]? SplitByString(this string? source, string value, StringSplitOptions options = StringSplitOptions.None) =>
        source?.Split(value, options);

    public static void Deconstruct<T>(this IReadOnlyList<T> self, out T? first, out T? second)
    {
        first = self.GetValueAtIndex(0);
        second = self.GetValueAtIndex(1);
    }

    public static void Deconstruct<T>(this IReadOnlyList<T> self, out T? first, out T? second, out T? third)
    {
        (first, second) = self;
        third = self.GetValueAtIndex(2);
    }

    public static void Deconstruct<T>(this IReadOnlyList<T> self, out T? first, out T? second, out T? third, out T? fourth)
    {
        (first, second, third) = self;
        fourth = self.GetValueAtIndex(3);
    }
}
