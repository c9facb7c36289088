using System.Globalization;
using System.Numerics;
using System.Text.RegularExpressions;
using SkiaSharp;

namespace ContentBuilder;

/// <summary>A line in a list of sprites: the sprite's name, the id of its group, and its options (see docs/content.md).</summary>
internal sealed partial class SpriteLine
{
    /// <summary>Used instead of a group, for everything that is visible in the drawing.</summary>
    public const string Everything = "*";

    public SpriteLine(string line, string location, SvgFile drawing)
    {
        string[] words = line.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);
        if (words.Length < 2)
            throw Wrong("write the sprite's name and the group's id");
        Name = words[0];
        Group = words[1];
        if (Group != Everything && drawing.Group(Group) is null)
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
                case ["box", var text]: Box = ReadBox(text); break;
                case ["border", var text]: Border = ReadBorder(text); break;
                case ["colour", var text]: Colour = text; break;
                case ["scale", var text]: Scale = Number(text); break;
                case ["zoom", var text]: Zoom = Number(text); break;
                case ["blur", var text]: Blur = Number(text); break;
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

        SKRect ReadBox(string text) => text.Split(',') switch
        {
            [var left, var top, var width, var height] => SKRect.Create(Number(left), Number(top), Number(width), Number(height)),
            _ => throw Wrong("a box needs four numbers"),
        };

        Vector4 ReadBorder(string text) => text.Split(',') switch
        {
            [var sides, var ends] => new Vector4(Number(sides), Number(ends), Number(sides), Number(ends)),
            [var left, var bottom, var right, var top] => new Vector4(Number(left), Number(bottom), Number(right), Number(top)),
            _ => throw Wrong("a border needs two or four numbers"),
        };

        float Number(string text) =>
            float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out float number) ? number : throw Wrong($"\"{text}\" is not a number");

        ContentException Wrong(string reason) => new($"{location}: {reason}");
    }

    public string Name { get; }

    public string Group { get; }

    public SKRect Box { get; }

    public bool IsWholeDrawing { get; }

    public Vector4 Border { get; }

    public string Colour { get; } = "";

    /// <summary>Pixels per unit of the sprite.</summary>
    public float Scale { get; } = 1f;

    /// <summary>The magnification relative to the drawing.</summary>
    public float Zoom { get; } = 1f;

    /// <summary>Standard deviation of its blur, in units of the drawing.</summary>
    public float Blur { get; }

    /// <summary>True for an enlarged section of the drawing: what lies around it is cut off.</summary>
    public bool IsCloseUp => Zoom > 1f;

    [GeneratedRegex(@"\d+x\d+")]
    private static partial Regex SizeInId();
}
