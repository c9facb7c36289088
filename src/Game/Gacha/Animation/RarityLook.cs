namespace Game.Gacha;

/// <summary>How a piece of one, two or three stars is revealed.</summary>
/// <param name="Back">The back of its card.</param>
/// <param name="Light">The colour of the light behind it.</param>
/// <param name="HasGlint">If true, a glint runs over its back.</param>
internal sealed record RarityLook(string Back, Color Light, Haptic Haptic, bool HasGlint)
{
    public const int SSR = 2;

    private static readonly RarityLook[] All =
    [
        new("gacha_piece_r_2-1", new Color(0.45f, 0.72f, 0.9f), Haptic.Selection, HasGlint: false),
        new("gacha_piece_sr_2-1", new Color(1f, 0.56f, 0.7f), Haptic.MediumImpact, HasGlint: true),
        new("gacha_piece_ssr_2-1", new Color(1f, 0.8f, 0.4f), Haptic.Failure, HasGlint: true),
    ];

    public static RarityLook Of(int rarity) => All[Math.Clamp(rarity, 0, SSR)];
}
