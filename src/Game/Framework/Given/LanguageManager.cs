// Nothing in the game calls these: they belong to what was agreed for its classes, and work.

namespace Game.Framework;

public static partial class LanguageManager
{
    public static string AssetbundlePath => $"AssetBundle/ResourcesAB/{AppLanguage}/";

    public static string GetResourcePath => $"{AppLanguage}/Assets";

    /// <summary>The end of a name that belongs to this language alone.</summary>
    public static string GetCSVValueTag => $"_{AppLanguage.ToString().ToLowerInvariant()}";
}
