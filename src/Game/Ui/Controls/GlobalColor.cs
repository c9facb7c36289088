namespace Game.Ui;

/// <summary>The named colours of labels, buttons and people.</summary>
public static partial class GlobalColor
{
    /// <summary>Light text on dark ground.</summary>
    public static readonly Color White = Of(0xFFFAE0);

    /// <summary>Dark text on light ground.</summary>
    public static readonly Color Black = Of(0x423830);

    /// <summary>For shades and outlines.</summary>
    public static readonly Color Night = Of(0x12132C);

    /// <summary>For silhouettes in front of lit paper.</summary>
    public static readonly Color Shadow = Of(0x3A1B2A);
    public static readonly Color Brown = Of(0x452B08);
    public static readonly Color Beige = Of(0xFFDF9B);

    /// <summary>For important numbers.</summary>
    public static readonly Color Yellow = Of(0xFFD861);

    /// <summary>For links.</summary>
    public static readonly Color Cyan = Of(0x23E3B8);
    public static readonly Color AlphaZero = Of(0xFFFFFF).WithAlpha(0f);
    public static readonly Color Red = Of(0xFF0330);
    public static readonly Color RedDeep = Of(0xE5254B);
    public static readonly Color Char_neko = Of(0x9D76A9);
    public static readonly Color Char_atori = Of(0x2E5A7C);
    public static readonly Color Char_manager = Of(0xC3232A);
    public static readonly Color Char_menou = Of(0x468364);
    public static readonly Color Char_ruri = Of(0xE2912C);
    public static readonly Color Char_osoto = Of(0x899A5C);
    public static readonly Color Char_kiriko = Of(0x9E6E3D);
    public static readonly Color Char_ando = Of(0x4E4D4D);
    public static readonly Color Char_kyoko = Of(0xB54C7E);
    public static readonly Color Char_toru = Of(0x3A99BA);
    public static readonly Color Char_kanekono = Of(0x991D47);

    /// <summary>For what cannot be pressed.</summary>
    public static readonly Color Grey = Of(0x959076);

    /// <summary>Tints what cannot be used at the moment.</summary>
    public static readonly Color Greyed = Of(0x808080);

    private static Color Of(int rgb) => new((rgb >> 16) / 255f, ((rgb >> 8) & 255) / 255f, (rgb & 255) / 255f);
}
