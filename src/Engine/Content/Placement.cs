using System.Globalization;
using System.Numerics;

namespace Engine;

/// <summary>
/// The short forms for a node's rectangle. At: a side or corner and the offset inwards from there, or, without a side, the offset from the middle to the right
/// and up. Size: for each direction a number, "fill" (as large as the parent) or "fill-40" (40 less than that).
/// </summary>
internal struct Placement()
{
    private Vector2 _side = new(0.5f);
    private Vector2 _way;
    private Vector2 _size;
    private Vector2 _fill;

    /// <summary>If false, the node takes the size of its picture.</summary>
    public bool HasSize { get; private set; }

    public void SetSize(Vector2 size)
    {
        _size = size;
        _fill = Vector2.Zero;
    }

    public readonly void Apply(Node node)
    {
        node.AnchorMin = _side * (Vector2.One - _fill);
        node.AnchorMax = Vector2.Lerp(_side, Vector2.One, _fill);
        node.SizeDelta = _size;
        node.AnchoredPosition = new Vector2(Offset(_side.X, _way.X, _size.X, node.Pivot.X, _fill.X), Offset(_side.Y, _way.Y, _size.Y, node.Pivot.Y, _fill.Y));
    }

    public void ReadAt(string text)
    {
        _side = new Vector2(0.5f);
        _way = Vector2.Zero;
        int numbers = 0;
        foreach (string word in text.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            switch (word)
            {
                case "center": break;
                case "left": _side.X = 0f; break;
                case "right": _side.X = 1f; break;
                case "bottom": _side.Y = 0f; break;
                case "top": _side.Y = 1f; break;
                default: _way[numbers++ < 2 ? numbers - 1 : throw Wrong()] = Number(word) ?? throw Wrong(); break;
            }
        }
        if (numbers == 1)
            throw Wrong();

        FormatException Wrong() => new($"\"{text}\" is not a position. Write a side or corner and two numbers: \"top left 100 12\"");
    }

    public void ReadSize(string text)
    {
        string[] words = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        if (words.Length is not (1 or 2))
            throw Wrong();
        for (int i = 0; i < 2; i++)
        {
            string word = words[i % words.Length];
            bool fills = word.StartsWith("fill", StringComparison.Ordinal);
            _fill[i] = fills ? 1f : 0f;
            _size[i] = word == "fill" ? 0f : Number(fills ? word[4..] : word) ?? throw Wrong();
        }
        HasSize = true;

        FormatException Wrong() => new($"\"{text}\" is not a size. Write width and height: \"1200 90\", \"fill 120\", \"fill-80 fill\"");
    }

    private static float? Number(string word) =>
        float.TryParse(word, NumberStyles.Float, CultureInfo.InvariantCulture, out float number) ? number : null;

    /// <summary>The offset from the anchor to the pivot that puts the rectangle's side as far inside as requested.</summary>
    private static float Offset(float side, float way, float size, float pivot, float fill) => side switch
    {
        0f => way + size * pivot,
        1f => -way - size * (1f - pivot),
        _ => way + fill * size * (pivot - 0.5f),
    };
}
