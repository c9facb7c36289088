namespace Game.Story;

/// <summary>The additional bundles that a film needs, with voices and music that are not loaded otherwise. They are loaded together with the film.</summary>
public static class FilmBundles
{
    private static readonly Dictionary<string, string[]> Sounds = new(StringComparer.Ordinal)
    {
        ["endroll"] = ["bgm_endroll"],
        ["still_1_1"] = ["voice_ch1_01", "bgm_kowai"],
        ["still_5_24"] = ["bgm_theme_1ch_"],
        ["still_8_20"] = ["voice_ch8_20", "bgm_8_20_a", "bgm_8_20_b", "bgm_8_20_e"],
        ["still_8_21"] = ["voice_ch8_21", "voice_megane"],
        ["still_8_26"] = ["bgm_8_26_wind"],
        ["still_ss5_1"] = ["voice_neko", "voice_atori", "bgm_title"],
    };

    /// <summary>The bundle, followed by those that it needs.</summary>
    public static IEnumerable<string> With(string bundle) => [bundle, .. Sounds.GetValueOrDefault(bundle) ?? []];
}
