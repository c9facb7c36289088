using SkiaSharp;

namespace Engine;

/// <summary>The opened font files. What the built content lacks comes from the system, so a text can always be read.</summary>
internal sealed class Fonts : IDisposable
{
    private static readonly PerWorld<Fonts> Here = new(() => new Fonts());
    private static readonly string[] Languages = ["zh-Hant", "ja"];

    private static readonly FontFile[] Files =
    [
        new(Font.Sans, IsBold: false, "fonts/sans", "Noto Sans CJK TC"),
        new(Font.Sans, IsBold: true, "fonts/sans_bold", "Noto Sans CJK TC"),
        new(Font.Serif, IsBold: true, "fonts/serif_bold", "Noto Serif CJK TC"),
    ];

    private readonly FontFace?[] _faces = new FontFace?[Files.Length];
    private readonly List<FontFace> _substitutes = [];

    public static FontFace Face(Font font, bool bold)
    {
        int at = font == Font.Serif ? 2 : bold ? 1 : 0;
        Fonts here = Here.Value;
        return here._faces[at] ??= here.Open(at);
    }

    public void Dispose()
    {
        foreach (FontFace? face in _faces)
            face?.Dispose();
        foreach (FontFace face in _substitutes)
            face.Dispose();
    }

    private FontFace Open(int at)
    {
        FontFile file = Files[at];
        return new FontFace(System(file), character => Substitute(character, file.Style));
    }

    private static SKTypeface System(FontFile file)
    {
        if (SKFontManager.Default.MatchFamily(file.Family, file.Style) is { } typeface)
            return typeface;
        SKTypeface other = SKFontManager.Default.MatchCharacter(null, file.Style, Languages, '中') ?? SKTypeface.Default;
        Log.Note($"The font {file.Family} is missing; texts are written in {other.FamilyName}.");
        return other;
    }

    private GlyphShape? Substitute(int character, SKFontStyle style)
    {
        foreach (FontFace known in _substitutes)
        {
            if (known.Has(character) && known.Typeface.FontStyle.Weight == style.Weight)
                return known.Shape(character);
        }
        if (SKFontManager.Default.MatchCharacter(null, style, Languages, character) is not { } typeface)
            return null;
        var face = new FontFace(typeface, static _ => null);
        _substitutes.Add(face);
        return face.Shape(character);
    }

    private sealed record FontFile(Font Font, bool IsBold, string Name, string Family)
    {
        public SKFontStyle Style => IsBold ? SKFontStyle.Bold : SKFontStyle.Normal;
    }
}
