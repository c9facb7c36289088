using System.Globalization;
using System.Numerics;
using System.Text.RegularExpressions;

namespace Engine;

/// <summary>One line of a play: the name of a step and the words after it. A text that is looked for stands in quotes.</summary>
public sealed partial class StepLine
{
    private const float UsualLimit = 30f;

    private readonly string _text;
    private readonly Match[] _words;

    internal StepLine(string text, TextWriter output)
    {
        _text = text;
        Output = output;
        Match limit = Within().Match(text);
        if (limit.Success)
        {
            HasLimit = true;
            Limit = float.Parse(limit.Groups[1].ValueSpan, CultureInfo.InvariantCulture);
            text = text[..limit.Index];
        }
        _words = Words().Matches(text).ToArray();
    }

    public string Name => _words[0].Value;

    /// <summary>For the output of the step.</summary>
    public TextWriter Output { get; }

    /// <summary>How many seconds it may wait: "within 60" at the end sets it.</summary>
    public float Limit { get; } = UsualLimit;

    public bool HasLimit { get; }

    /// <summary>Number of words after the name.</summary>
    public int Count => _words.Length - 1;

    /// <summary>A word after the name, without its quotes.</summary>
    /// <exception cref="StepException">There is none.</exception>
    public string this[int index] => index < Count ? _words[index + 1].Value.Trim('"') : throw new StepException("an argument is missing");

    /// <summary>Everything from this word on, verbatim.</summary>
    public string Rest(int index) => index < Count ? _text[_words[index + 1].Index..] : throw new StepException("an argument is missing");

    /// <summary>The word after this one; null when the line does not have it.</summary>
    public string? After(string word) => Array.FindIndex(_words, each => each.Value == word) is > 0 and var found ? this[found] : null;

    public override string ToString() => _text;

    public bool IsQuoted(int index) => index < Count && _words[index + 1].Value[0] == '"';

    public float Seconds(int index) => Number(this[index]) ?? throw new StepException($"\"{this[index]}\" should be a number");

    /// <summary>Two numbers with a comma between them; null when the word is something else.</summary>
    public Vector2? Point(int index) =>
        !IsQuoted(index) && this[index].Split(',') is [var x, var y] && Number(x) is { } right && Number(y) is { } up ? new Vector2(right, up) : null;

    private static float? Number(string text) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out float number) ? number : null;

    [GeneratedRegex("\"[^\"]*\"?|[^\\s\"]+")]
    private static partial Regex Words();

    [GeneratedRegex(@"\s+within\s+(\d+(?:\.\d+)?)$")]
    private static partial Regex Within();
}

/// <summary>A step has failed; the message says why.</summary>
public sealed class StepException(string reason) : Exception(reason);
