using System.Globalization;
using System.Numerics;
using System.Text.RegularExpressions;
using SkiaSharp;

namespace ContentBuilder;

/// <summary>
/// A line of a list of sprites: the sprite's name, the group's id, and what is to be said about it:
/// "size=96" or "size=560x144" (otherwise taken from an id like "button_red_560x144", or the whole drawing), "centred" when the group's origin is
/// its middle, "border=80,0" (sides, then ends) or "border=80,40,20,40" (left, bottom, right, top) for edges that do not stretch,
/// "colour=#FFFFFF" for shapes that have none of their own, "scale=0.5" for fewer pixels.
/// </summary>
internal sealed partial class SpriteLine
{
    public SpriteLine(string line, string place, SvgFile drawing)
    {
        string[] words = line.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);
        if (words.Length < 2)
            throw Wrong("write the sprite's name and the group's id");
        Name = words[0];
        Group = words[1];
        if (drawing.Group(Group) is null)
            throw Wrong($"the drawing has no group \"{Group}\"");
        if (SizeInId().Match(Group) is { Success: true } size)
            Box = ReadSize(size.Value);
        bool isCentred = false;
        foreach (string word in words[2..])
        {
            switch (word.Split('='))
            {
                case ["size", var text]: Box = ReadSize(text); break;
                case ["centred"]: isCentred = true; break;
                case ["border", var text]: Border = ReadBorder(text); break;
                case ["colour", var text]: Colour = text; break;
                case ["scale", var text]: Scale = Number(text); break;
                default: throw Wrong($"\"{word}\" is not known here");
            }
        }
        IsWholeDrawing = Box.IsEmpty;
        if (IsWholeDrawing)
            Box = drawing.Box;
        else if (isCentred)
            Box = SKRect.Create(-Box.Width / 2, -Box.Height / 2, Box.Width, Box.Height);

        SKRect ReadSize(string text)
        {
            string[] sides = text.Split('x');
            return SKRect.Create(Number(sides[0]), Number(sides[^1]));
        }

        Vector4 ReadBorder(string text) => text.Split(',') switch
        {
            [var sides, var ends] => new Vector4(Number(sides), Number(ends), Number(sides), Number(ends)),
            [var left, var bottom, var right, var top] => new Vector4(Number(left), Number(bottom), Number(right), Number(top)),
            _ => throw Wrong("a border has two or four numbers"),
        };

        float Number(string text) =>
            float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out float number) ? number : throw Wrong($"\"{text}\" is no number");

        ContentException Wrong(string reason) => new($"{place}: {reason}");
    }

    public string Name { get; }

    public string Group { get; }

    public SKRect Box { get; }

    public bool IsWholeDrawing { get; }

    public Vector4 Border { get; }

    public string Colour { get; } = "";

    public float Scale { get; } = 1f;

    [GeneratedRegex(@"\d+x\d+")]
    private static partial Regex SizeInId();
}
