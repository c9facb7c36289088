// These members work, but the game itself does not call them.

namespace Game.Framework;

public static partial class LanguageManager
{
    public static string AssetbundlePath => $"AssetBundle/ResourcesAB/{AppLanguage}/";

    public static string GetResourcePath => $"{AppLanguage}/Assets";

    /// <summary>The suffix of names that are specific to this language.</summary>
    public static string GetCSVValueTag => $"_{AppLanguage.ToString().ToLowerInvariant()}";
}
