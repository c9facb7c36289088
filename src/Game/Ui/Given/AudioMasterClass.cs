// These members work, but the game itself does not call them.

namespace Game.Ui;

/// <summary>Finds the bundle of a voice by the start of its name.</summary>
public static class AudioMasterClass
{
    private const string UsualBundle = "voice";

    private static readonly (string Start, string Bundle)[] Bundles =             // the first match is used
    [
        ("ms_01_tsumugu_", "Resources"),
        ("ms_01_namiko_", "Resources"),
        ("aizuchi_tsumugu_", "Resources"),
        .. Enumerable.Range(1, 12).Select(chapter => ($"ms_{chapter:00}_", $"chap{chapter}_voice")),
        .. Enumerable.Range(1, 9).Select(story => ($"ss_{story:00}_", $"ss{story}_voice")),
        ("odekake_", "minigame_voice"),
        ("os", "minigame_voice"),
        ("sample_", "gallery_trueroute"),
    ];

    public static string GetABTag_VOICE(string voiceName)
    {
        foreach ((string start, string bundle) in Bundles)
        {
            if (voiceName.StartsWith(start, StringComparison.Ordinal))
                return bundle;
        }
        return UsualBundle;
    }
}
