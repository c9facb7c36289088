using System.Globalization;

namespace Engine;

/// <summary>
/// Reads the tags of a text and knows the style of the next letter. A closing tag ends the last one of its kind, even across others; a tag without an end lasts
/// to the end of the text. What is no known tag is shown.
/// </summary>
internal sealed class MarkupReader
{
    private static readonly (string Name, TagKind Kind)[] Names =
    [
        ("b", TagKind.Bold),
        ("i", TagKind.Italic),
        ("size", TagKind.Size),
        ("color", TagKind.Color),
        ("link", TagKind.Link),
    ];

    private readonly List<(TagKind Kind, TextStyle Before)> _open = [];
    private TextStyle _style;

    public ref readonly TextStyle Style => ref _style;

    public void Begin(in TextStyle style)
    {
        _open.Clear();
        _style = style;
    }

    /// <summary>Reads the tag at the start of <paramref name="text"/>. Returns its length; 0 when there is none.</summary>
    public int TakeTag(ReadOnlySpan<char> text)
    {
        int end = text.IndexOf('>');
        if (end < 2 || text[0] != '<')
            return 0;
        ReadOnlySpan<char> tag = text[1..end];
        bool taken = tag[0] == '/' ? Close(tag[1..]) : Open(tag);
        return taken ? end + 1 : 0;
    }

    private static TagKind KindOf(ReadOnlySpan<char> name)
    {
        foreach ((string tag, TagKind kind) in Names)
        {
            if (name.Equals(tag, StringComparison.OrdinalIgnoreCase))
                return kind;
        }
        return TagKind.None;
    }

    private bool Open(ReadOnlySpan<char> tag)
    {
        int equals = tag.IndexOf('=');
        TagKind kind = KindOf(equals < 0 ? tag : tag[..equals]);
        ReadOnlySpan<char> value = equals < 0 ? [] : tag[(equals + 1)..].Trim('"');
        TextStyle style = _style;
        switch (kind)
        {
            case TagKind.Bold when equals < 0:
                style.IsBold = true;
                break;
            case TagKind.Italic when equals < 0:
                style.IsItalic = true;
                break;
            case TagKind.Size when float.TryParse(value, NumberStyles.Float, CultureInfo.InvariantCulture, out float size) && size > 0:
                style.Size = size;
                break;
            case TagKind.Color when Color.TryParse(value, out Color color):
                style.Color = color;
                break;
            case TagKind.Link when value.Length > 0:
                style.Link = value.ToString();
                break;
            default:
                return false;
        }
        _open.Add((kind, _style));
        _style = style;
        return true;
    }

    private bool Close(ReadOnlySpan<char> name)
    {
        TagKind kind = KindOf(name);
        int at = _open.Count - 1;
        while (at >= 0 && _open[at].Kind != kind)
            at--;
        if (at < 0)
            return false;
        TextStyle before = _open[at].Before;
        _open.RemoveAt(at);
        switch (kind)
        {
            case TagKind.Bold:
                _style.IsBold = before.IsBold;
                break;
            case TagKind.Italic:
                _style.IsItalic = before.IsItalic;
                break;
            case TagKind.Size:
                _style.Size = before.Size;
                break;
            case TagKind.Color:
                _style.Color = before.Color;
                break;
            case TagKind.Link:
                _style.Link = before.Link;
                break;
        }
        return true;
    }

    private enum TagKind
    {
        None,
        Bold,
        Italic,
        Size,
        Color,
        Link,
    }
}

/// <summary>The style of a letter. A colour or link that no tag sets is null.</summary>
internal struct TextStyle
{
    public float Size;
    public bool IsBold;
    public bool IsItalic;
    public Color? Color;
    public string? Link;
}
