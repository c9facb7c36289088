using System.Drawing;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Engine;

/// <summary>
/// All glyphs that texts show, rendered when first needed, at the size in pixels at which they are seen. White ones take the text's colour, coloured ones keep
/// theirs. When there are too many pages, the least recently used one is reused.
/// </summary>
internal sealed class GlyphAtlas : IDisposable
{
    /// <summary>Subpixel positions at which a letter can be rendered, so that Latin words are evenly spaced.</summary>
    public const int SubpixelSteps = 4;

    /// <summary>In pixels. Larger letters are stretched.</summary>
    public const float LargestSize = 320f;

    /// <summary>Transparent pixels around each glyph, so that a turned or moving letter has smooth edges.</summary>
    public const int Margin = 1;

    /// <summary>Each takes 8 MB. There are more only while that much is seen at once.</summary>
    private const int MostPages = 2;

    private static readonly PerWorld<GlyphAtlas> Here = new(() => new GlyphAtlas());

    private readonly Dictionary<GlyphKey, Glyph> _glyphs = [];
    private readonly List<GlyphPage> _pages = [];
    private readonly SKPaint _fill = new() { Color = SKColors.White, IsAntialias = true };
    private readonly SKPaint _outline = new()
    {
        Color = SKColors.White,
        IsAntialias = true,
        Style = SKPaintStyle.StrokeAndFill,
        StrokeJoin = SKStrokeJoin.Round,
    };

    public static GlyphAtlas Current => Here.Value;

    /// <summary>Increases when glyphs are dropped: code that has stored some must get them again.</summary>
    public int Age { get; private set; }

    public Glyph Get(in GlyphKey key)
    {
        if (!_glyphs.TryGetValue(key, out Glyph? glyph))
        {
            glyph = Add(key);
            _glyphs.Add(key, glyph);
        }
        glyph.Page.Texture.Request();
        return glyph;
    }

    public void Dispose()
    {
        foreach (GlyphPage page in _pages)
            page.Dispose();
        _fill.Dispose();
        _outline.Dispose();
    }

    private Glyph Add(in GlyphKey key)
    {
        using var font = new SKFont(key.Shape.Face.Typeface, key.Size)
        {
            Edging = SKFontEdging.Antialias,
            Hinting = SKFontHinting.Slight,
            Subpixel = true,
            SkewX = key.IsItalic ? -0.2f : 0f,
        };
        SKPaint paint = _fill;
        if (key.Outline > 0)
        {
            paint = _outline;
            paint.StrokeWidth = key.Outline * 2;
        }
        ushort id = key.Shape.Glyph;
        var ids = new ReadOnlySpan<ushort>(ref id);
        SKRect ink = default;
        font.GetGlyphWidths(ids, [], MemoryMarshal.CreateSpan(ref ink, 1), paint);

        float shift = (float)key.Subpixel / SubpixelSteps;
        int left = (int)MathF.Floor(ink.Left + shift) - Margin;
        int top = (int)MathF.Floor(ink.Top) - Margin;
        int width = (int)MathF.Ceiling(ink.Right + shift) + Margin - left;
        int height = (int)MathF.Ceiling(ink.Bottom) + Margin - top;
        GlyphPage page = Room(width, height, out Point corner);
        using (var blob = SKTextBlob.Create(MemoryMarshal.AsBytes(ids), SKTextEncoding.GlyphId, font))
            page.Canvas.DrawText(blob, corner.X - left + shift, corner.Y - top, paint);
        var place = new Rectangle(corner.X, corner.Y, width, height);
        page.Texture.MarkChanged(place);
        return new Glyph(page, place, left, top, HasColors(page, place));
    }

    private GlyphPage Room(int width, int height, out Point corner)
    {
        for (int i = _pages.Count - 1; i >= 0; i--)
        {
            if (_pages[i].Reserve(width, height, out corner))
                return _pages[i];
        }
        GlyphPage page = Empty();
        page.Reserve(width, height, out corner);
        return page;
    }

    private GlyphPage Empty()
    {
        GlyphPage? oldest = _pages.Count < MostPages ? null : _pages.MinBy(page => page.Texture.LastSeen);
        if (oldest is null || oldest.Texture.LastSeen >= Clock.Frame - 1)
        {
            var page = new GlyphPage(_pages.Count);
            _pages.Add(page);
            return page;
        }
        foreach ((GlyphKey key, Glyph glyph) in _glyphs)
        {
            if (glyph.Page == oldest)
                _glyphs.Remove(key);
        }
        oldest.Clear();
        Age++;
        return oldest;
    }

    private static bool HasColors(GlyphPage page, Rectangle place)
    {
        for (int y = place.Top; y < place.Bottom; y++)
        {
            foreach (uint pixel in page.Pixels(y, place.Left, place.Width))
            {
                if (pixel != (pixel >> 24) * 0x01010101)
                    return true;
            }
        }
        return false;
    }
}

/// <summary>One rendering of a glyph. Sizes are in pixels; <paramref name="Subpixel"/> is its offset to the right, in steps.</summary>
internal readonly record struct GlyphKey(GlyphShape Shape, float Size, int Subpixel, bool IsItalic, float Outline);

/// <summary>A rendered glyph: its rectangle on the page, and the offset from the letter's origin to that rectangle; y grows downwards.</summary>
internal sealed class Glyph(GlyphPage page, Rectangle place, int left, int top, bool hasColors)
{
    public GlyphPage Page { get; } = page;

    public Rectangle Place { get; } = place;

    public int Left { get; } = left;

    public int Top { get; } = top;

    public bool HasColors { get; } = hasColors;
}
