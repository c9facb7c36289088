using System.Diagnostics.CodeAnalysis;
using System.Globalization;

namespace Game.Framework;

public static partial class StringExtensions
{
    private static readonly string[] LineBreaks = ["\r\n", "\r", "\n"];

    public static bool IsNullOrEmpty([NotNullWhen(false)] this string? value) => string.IsNullOrEmpty(value);

    public static bool HasValue([NotNullWhen(true)] this string? value) => !string.IsNullOrEmpty(value);

    /// <summary>Replaces a range of characters, which may extend beyond the end of the text.</summary>
    public static string ReplaceAt(this string str, int index, int length, string replace) =>
        str[..index] + replace + str[Math.Min(index + length, str.Length)..];

    public static string RemoveFromEnd(this string s, string suffix) => s.EndsWith(suffix, StringComparison.Ordinal) ? s[..^suffix.Length] : s;

    /// <summary>Removes a prefix, once.</summary>
    public static string TrimStart(this string str, string startValue) => str.StartsWith(startValue, StringComparison.Ordinal) ? str[startValue.Length..] : str;

    /// <summary>Replaces a character by line breaks; in sheets it is "@".</summary>
    public static string BreakLineReplacement(this string? str, char targetText = '@') => str?.Replace(targetText, '\n') ?? "";

    /// <summary>A path without its file extension.</summary>
    [return: NotNullIfNotNull(nameof(val))]
    public static string? RemoveExtension(this string? val) => Path.ChangeExtension(val, null);

    /// <summary>Joins two parts of an address with one slash. If one is empty, the other is returned.</summary>
    public static string URLCombine(this string? val, string? append)
    {
        if (val.IsNullOrEmpty())
            return append ?? "";
        return append.IsNullOrEmpty() ? val : $"{val.TrimEnd('/')}/{append.TrimStart('/')}";
    }

    /// <summary>Adds the time to an address, so that the host answers and not a cache.</summary>
    public static string URLCombine(this string val, DateTime dateTime) =>
        string.Create(CultureInfo.InvariantCulture, $"{val}{(val.Contains('?') ? '&' : '?')}t={dateTime:yyyyMMddHHmmss}");

    [return: NotNullIfNotNull(nameof(source))]
    public static string[]? SplitByNewLine(this string? source, StringSplitOptions options = StringSplitOptions.None) => source?.Split(LineBreaks, options);
}
