using System.Numerics;

namespace Engine;

/// <summary>The letters of a text, and how they stand in lines.</summary>
internal sealed class TextLayout
{
    /// <summary>From the base line to the middle of a Chinese character, as a share of its size: lines are centred on it.</summary>
    private const float Middle = 0.38f;

    private const float Tolerance = 0.1f;       // for widths that are a whole number of letters

    private readonly MarkupReader _markup = new();
    private Letter[] _letters = [];
    private int _count;
    private float _size;
    private float _lineHeight;
    private (float Width, Vector2 Size) _measured;      // cached, since layouts need it in every frame
    private (float Width, Vector2 Size) _measuredUnbroken;

    public float LineSpacing { get; set; }

    public float LetterSpacing { get; set; }

    public ReadOnlySpan<Letter> Letters => _letters.AsSpan(0, _count);

    /// <summary>Splits a text into letters, each with the style that its tags give it.</summary>
    public void Read(string text, Font font, in TextStyle style)
    {
        if (_letters.Length < text.Length)
            _letters = new Letter[Math.Max(text.Length, _letters.Length * 2)];
        _count = 0;
        _size = style.Size;
        _measured = _measuredUnbroken = (float.NaN, default);
        _markup.Begin(style);
        FontFace face = Fonts.Face(font, style.IsBold);
        _lineHeight = face.LineHeight;
        for (int i = 0; i < text.Length; i++)
        {
            if (text[i] == '<' && _markup.TakeTag(text.AsSpan(i)) is > 0 and int length)
            {
                face = Fonts.Face(font, _markup.Style.IsBold);
                i += length - 1;
                continue;
            }
            ref Letter letter = ref _letters[_count++];
            letter = new Letter { Char = text[i], Style = _markup.Style };
            if (_count > 1)
                _letters[_count - 2].MayEndLine = LineBreaks.Allowed(_letters[_count - 2].Char, letter.Char);
            if (IsSilent(text[i]))
                continue;
            letter.Shape = face.Shape(char.IsSurrogatePair(text, i) ? char.ConvertToUtf32(text[i], text[i + 1]) : text[i]);
            letter.Width = letter.Shape.Width * letter.Style.Size;
        }
    }

    /// <summary>Width of the longest line and height of all, in lines of the given width.</summary>
    public Vector2 Measure(float width)
    {
        ref (float Width, Vector2 Size) cached = ref float.IsPositiveInfinity(width) ? ref _measuredUnbroken : ref _measured;
        if (cached.Width != width)
            cached = (width, MeasureLines(width));
        return cached.Size;
    }

    /// <summary>Positions every letter in the box. Returns the rectangle that the lines take.</summary>
    /// <param name="scale">The letters' size in the box to the size that was read.</param>
    public Rect Place(in Rect box, float width, float scale, TextAlign align)
    {
        var share = new Vector2((int)align % 3 * 0.5f, 1 - (int)align / 3 * 0.5f);
        Vector2 size = Measure(width) * scale;
        Vector2 corner = box.Min + (box.Size - size) * share;
        float y = corner.Y + size.Y;
        float below = 0;
        for (Line line = NextLine(0, width); ; line = NextLine(line.End, width))
        {
            y -= Step(below, line) * scale;
            below = line.Below;
            float x = box.Min.X + (box.Width - line.Width * scale) * share.X;
            foreach (ref Letter letter in _letters.AsSpan(line.First..line.End))
            {
                letter.Place = new Vector2(x, y);
                x += (letter.Width + (letter.Width > 0 ? LetterSpacing : 0)) * scale;
            }
            if (IsLast(line))
                return new Rect(corner, corner + size);
        }
    }

    private static bool IsSilent(char letter) =>
        letter is < ' ' or '\u200B' or '\u200C' or '\u200D' or '\uFE0E' or '\uFE0F' || char.IsLowSurrogate(letter);

    private bool IsLast(in Line line) => line.End == _count && (line.End == line.First || _letters[line.End - 1].Char != '\n');

    /// <summary>From the base line above, or from the upper edge, to that of a line.</summary>
    private float Step(float below, in Line line) => line.First == 0 ? line.Above : LineSpacing * (below + line.Above);

    private Vector2 MeasureLines(float width)
    {
        Vector2 size = Vector2.Zero;
        float below = 0;
        for (Line line = NextLine(0, width); ; line = NextLine(line.End, width))
        {
            size.X = MathF.Max(size.X, line.Width);
            size.Y += Step(below, line);
            below = line.Below;
            if (IsLast(line))
                return size + new Vector2(0, below);
        }
    }

    /// <summary>The line that begins at a letter: up to its break, or to the last place that lets it end within the width.</summary>
    private Line NextLine(int first, float width)
    {
        float x = 0;
        float ink = 0;
        float size = first < _count ? 0 : _size;
        Line fitting = default;
        for (int i = first; i < _count; i++)
        {
            ref Letter letter = ref _letters[i];
            if (letter.Char != ' ' && letter.Width > 0)         // spaces may overhang
            {
                if (x + letter.Width > width + Tolerance && i > first)
                    return fitting.End > 0 ? fitting : LineTo(i);
                ink = x + letter.Width;
            }
            size = MathF.Max(size, letter.Style.Size);
            if (letter.Char == '\n')
                return LineTo(i + 1);
            if (letter.Width > 0)
                x += letter.Width + LetterSpacing;
            if (letter.MayEndLine)
                fitting = LineTo(i + 1);
        }
        return LineTo(_count);

        Line LineTo(int end) => new(first, end, ink, size * (_lineHeight / 2 + Middle), size * (_lineHeight / 2 - Middle));
    }

    /// <param name="Above">From the base line to the upper edge.</param>
    /// <param name="Below">From the base line to the lower edge.</param>
    private readonly record struct Line(int First, int End, float Width, float Above, float Below);
}

/// <summary>One character of a text as it is read.</summary>
internal struct Letter
{
    public char Char;
    public bool MayEndLine;
    public TextStyle Style;

    /// <summary>Null when there is nothing to draw: a line break, or the second half of a pair.</summary>
    public GlyphShape? Shape;

    /// <summary>Before the text was made to fit.</summary>
    public float Width;

    /// <summary>Left end of its base line, around the node's pivot.</summary>
    public Vector2 Place;

    /// <summary>The room it takes, from a little below the base line to its full height.</summary>
    public readonly Rect Box(float scale)
    {
        float size = Style.Size * scale;
        return new Rect(Place - new Vector2(0, size * 0.12f), Place + new Vector2(Width * scale, size * 0.88f));
    }
}
