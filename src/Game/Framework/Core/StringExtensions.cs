using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using Game.Framework.Util;

namespace Game.Framework;

public static partial class StringExtensions
{
    private static readonly string[] LineBreaks = ["\r\n", "\r", "\n"];

    public static bool IsNullOrEmpty([NotNullWhen(false)] this string? value) => string.IsNullOrEmpty(value);

    public static bool HasValue([NotNullWhen(true)] this string? value) => !string.IsNullOrEmpty(value);

    /// <summary>Fills the places "{0}", "{1}" and so on.</summary>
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

    /// <summary>Puts a text in the place of some characters, of which there may be fewer than asked for.</summary>
    public static string ReplaceAt(this string str, int index, int length, string replace) =>
        str[..index] + replace + str[Math.Min(index + length, str.Length)..];

    /// <summary>Where a text occurs; occurrences do not overlap.</summary>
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

    /// <summary>The texts between each start mark and the end mark that follows it, such as "[a]" and "[/a]".</summary>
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

    public static string RemoveFromEnd(this string s, string suffix) => s.EndsWith(suffix, StringComparison.Ordinal) ? s[..^suffix.Length] : s;

    /// <summary>Removes a beginning, once.</summary>
    public static string TrimStart(this string str, string startValue) => str.StartsWith(startValue, StringComparison.Ordinal) ? str[startValue.Length..] : str;

    /// <summary>Breaks lines at a mark; "@" is that of the sheets.</summary>
    public static string BreakLineReplacement(this string? str, char targetText = '@') => str?.Replace(targetText, '\n') ?? "";

    public static string TabReplacement(this string? str, char targetText) => str?.Replace(targetText.ToString(), "  ", StringComparison.Ordinal) ?? "";

    /// <summary>A path without its file's ending.</summary>
    [return: NotNullIfNotNull(nameof(val))]
    public static string? RemoveExtension(this string? val) => Path.ChangeExtension(val, null);

    /// <summary>Joins two parts of an address by one stroke. An empty part gives the other one.</summary>
    public static string URLCombine(this string? val, string? append)
    {
        if (val.IsNullOrEmpty())
            return append ?? "";
        return append.IsNullOrEmpty() ? val : $"{val.TrimEnd('/')}/{append.TrimStart('/')}";
    }

    /// <summary>Adds the time to an address, so that no cache answers in the host's place.</summary>
    public static string URLCombine(this string val, DateTime dateTime) =>
        string.Create(CultureInfo.InvariantCulture, $"{val}{(val.Contains('?') ? '&' : '?')}t={dateTime:yyyyMMddHHmmss}");

    public static string[] TextSplit(this string str, char targetText) => str.Split(targetText);

    // No text gives no pieces

    [return: NotNullIfNotNull(nameof(source))]
    public static string[]? Split(this string? source, params string[] values) => source?.Split(values, StringSplitOptions.None);

    [return: NotNullIfNotNull(nameof(source))]
    public static string[]? SplitByString(this string? source, string value, StringSplitOptions options = StringSplitOptions.None) =>
        source?.Split(value, options);

    [return: NotNullIfNotNull(nameof(source))]
    public static string[]? SplitByNewLine(this string? source, StringSplitOptions options = StringSplitOptions.None) => source?.Split(LineBreaks, options);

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
