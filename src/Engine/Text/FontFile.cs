using SkiaSharp;

namespace Engine;

/// <summary>A font of the game. The content builder takes it from the system it runs on and packs it with the built content.</summary>
public sealed record FontFile(string Name, string Family, bool IsBold)
{
    /// <summary>Where they can be downloaded for free.</summary>
    public const string Source = "https://github.com/notofonts/noto-cjk";

    public static IReadOnlyList<FontFile> All { get; } =
    [
        new("sans", "Noto Sans CJK TC", IsBold: false),
        new("sans_bold", "Noto Sans CJK TC", IsBold: true),
        new("serif_bold", "Noto Serif CJK TC", IsBold: true),
    ];

    public SKFontStyle Style => IsBold ? SKFontStyle.Bold : SKFontStyle.Normal;

    public string PathIn(string builtContent) => Path.Combine(builtContent, "fonts", $"{Name}.otf");
}
