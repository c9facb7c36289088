using SkiaSharp;

namespace Engine;

/// <summary>The opened font files. What the built content lacks comes from the system, so a text can always be read.</summary>
internal sealed class Fonts : IDisposable
{
    private static readonly PerWorld<Fonts> Here = new(() => new Fonts());
    private static readonly string[] Languages = ["ja", "zh-Hant", "und-Zsye"];      // the last has priority: coloured emoji
    private static readonly string[] Taiwan = ["zh-TW"];                            // fonts for other regions set commas in a corner, not in the middle

    private readonly FontFace?[] _faces = new FontFace?[FontFile.All.Count];
    private readonly List<FontFace> _substitutes = [];

    public static FontFace Face(Font font, bool bold)
    {
        int file = font == Font.Serif ? 2 : bold ? 1 : 0;
        Fonts here = Here.Value;
        return here._faces[file] ??= here.Open(FontFile.All[file]);
    }

    public void Dispose()
    {
        foreach (FontFace? face in _faces)
            face?.Dispose();
        foreach (FontFace face in _substitutes)
            face.Dispose();
    }

    private FontFace Open(FontFile file) => new(Find(file), character => Substitute(character, file.Style));

    private static SKTypeface Find(FontFile file)
    {
        string path = file.PathIn(Library.Folder);
        // On Linux, all of a font that is opened by its path is soon in memory, since the characters of a text are spread all over it
        SKTypeface? packed = OperatingSystem.IsLinux() && SKFileStream.OpenStream(path) is SKStreamAsset stream
            ? SKTypeface.FromStream(stream)
            : SKTypeface.FromFile(path);
        if (packed is not null)
            return packed;
        if (SKFontManager.Default.MatchFamily(file.Family, file.Style) is { } installed)
            return installed;
        SKTypeface? other = SKFontManager.Default.MatchCharacter(null, file.Style, Taiwan, '中');
        Log.Note(other is null
            ? $"No font on this machine has Chinese characters, so the game cannot be read. Please install {file.Family}: {FontFile.Source}"
            : $"The font {file.Family} is missing. {other.FamilyName} is used instead.");
        return other ?? SKTypeface.Default;
    }

    private GlyphShape? Substitute(int character, SKFontStyle style)
    {
        foreach (FontFace substitute in _substitutes)
        {
            if (substitute.Has(character) && substitute.Typeface.FontStyle.Weight == style.Weight)
                return substitute.Shape(character);
        }
        if (SKFontManager.Default.MatchCharacter(null, style, Languages, character) is not { } typeface)
            return null;
        var face = new FontFace(typeface, static _ => null);
        _substitutes.Add(face);
        return face.Shape(character);
    }
}
