namespace Game.Framework;

public enum enumLanguage
{
    NULL = 0,
    JP = 1,
    EN = 2,
    TC = 3,
    KR = 4,
}

/// <summary>Where the texts of the game's one language lie.</summary>
public static class LanguageManager
{
    public const enumLanguage AppLanguage = enumLanguage.TC;

    public static string AssetbundlePath => $"AssetBundle/ResourcesAB/{AppLanguage}/";

    public static string GetCSVPath => $"{AppLanguage}/CSV";

    public static string GetResourcePath => $"{AppLanguage}/Assets";

    /// <summary>The end of a name that belongs to this language alone.</summary>
    public static string GetCSVValueTag => $"_{AppLanguage.ToString().ToLowerInvariant()}";
}
