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
public static partial class LanguageManager
{
    public const enumLanguage AppLanguage = enumLanguage.TC;

    public static string GetCSVPath => $"{AppLanguage}/CSV";
}
