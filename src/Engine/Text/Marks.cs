using System.Globalization;

namespace Engine;

/// <summary>
/// Follows the marks through a text and knows how the next letter looks. A mark ends with its like, also when others are open in between;
/// one without an end holds to the end of the text. What cannot be read is no mark, and is shown.
/// </summary>
internal sealed class Marks
{
    private static readonly (string Name, MarkKind Kind)[] Names =
    [
        ("b", MarkKind.Bold),
        ("i", MarkKind.Italic),
        ("size", MarkKind.Size),
        ("color", MarkKind.Color),
        ("link", MarkKind.Link),
    ];

    private readonly List<(MarkKind Kind, Look Before)> _open = [];
    private Look _look;

    public ref readonly Look Look => ref _look;

    public void Begin(in Look look)
    {
        _open.Clear();
        _look = look;
    }

    /// <summary>Takes the mark at the start of <paramref name="text"/>. The answer is its length; 0 when there is none.</summary>
    public int Take(ReadOnlySpan<char> text)
    {
        int end = text.IndexOf('>');
        if (end < 2 || text[0] != '<')
            return 0;
        ReadOnlySpan<char> mark = text[1..end];
        bool taken = mark[0] == '/' ? Close(mark[1..]) : Open(mark);
        return taken ? end + 1 : 0;
    }

    private static MarkKind KindOf(ReadOnlySpan<char> name)
    {
        foreach ((string known, MarkKind kind) in Names)
        {
            if (name.Equals(known, StringComparison.OrdinalIgnoreCase))
                return kind;
        }
        return MarkKind.None;
    }

    private bool Open(ReadOnlySpan<char> mark)
    {
        int equals = mark.IndexOf('=');
        MarkKind kind = KindOf(equals < 0 ? mark : mark[..equals]);
        ReadOnlySpan<char> value = equals < 0 ? [] : mark[(equals + 1)..].Trim('"');
        Look look = _look;
        switch (kind)
        {
            case MarkKind.Bold when equals < 0:
                look.IsBold = true;
                break;
            case MarkKind.Italic when equals < 0:
                look.IsItalic = true;
                break;
            case MarkKind.Size when float.TryParse(value, NumberStyles.Float, CultureInfo.InvariantCulture, out float size) && size > 0:
                look.Size = size;
                break;
            case MarkKind.Color when Color.TryParse(value, out Color color):
                look.Color = color;
                break;
            case MarkKind.Link when value.Length > 0:
                look.Link = value.ToString();
                break;
            default:
                return false;
        }
        _open.Add((kind, _look));
        _look = look;
        return true;
    }

    private bool Close(ReadOnlySpan<char> name)
    {
        MarkKind kind = KindOf(name);
        int at = _open.Count - 1;
        while (at >= 0 && _open[at].Kind != kind)
            at--;
        if (at < 0)
            return false;
        Look before = _open[at].Before;
        _open.RemoveAt(at);
        switch (kind)
        {
            case MarkKind.Bold:
                _look.IsBold = before.IsBold;
                break;
            case MarkKind.Italic:
                _look.IsItalic = before.IsItalic;
                break;
            case MarkKind.Size:
                _look.Size = before.Size;
                break;
            case MarkKind.Color:
                _look.Color = before.Color;
                break;
            case MarkKind.Link:
                _look.Link = before.Link;
                break;
        }
        return true;
    }

    private enum MarkKind
    {
        None,
        Bold,
        Italic,
        Size,
        Color,
        Link,
    }
}

/// <summary>How letters look; a colour or link that no mark gives is null.</summary>
internal struct Look
{
    public float Size;
    public bool IsBold;
    public bool IsItalic;
    public Color? Color;
    public string? Link;
}
