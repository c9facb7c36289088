using ContentBuilder;
using SkiaSharp;

namespace Tests;

public sealed class FontPackerTests : IDisposable
{
    private readonly string _built = Directory.CreateTempSubdirectory().FullName;

    public void Dispose() => Directory.Delete(_built, recursive: true);

    [Fact]
    public void EachFontIsPackedInItsTaiwaneseForm()
    {
        FontPacker.Pack(_built);
        foreach (FontFile file in FontFile.All)
        {
            using var typeface = SKTypeface.FromFile(file.PathIn(_built));
            Assert.Equal((file.Family, file.IsBold), (typeface.FamilyName, typeface.IsBold));
            using var font = new SKFont(typeface, 100f);
            Assert.True(font.ContainsGlyphs("霧中的鐘，ありがとう Bell"));
            font.MeasureText("，", out SKRect comma);
            Assert.InRange(comma.MidX, 40f, 60f);           // in the other regions' forms it is at the lower left
        }
    }
}
