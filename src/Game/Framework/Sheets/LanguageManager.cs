namespace Game.Framework;

public enum enumLanguage
{
    NULL = 0,
    JP = 1,
    EN = 2,
    TC = 3,
    KR = 4,
}

/// <summary>The folder of the texts, which exist in one language only.</summary>
public static partial class LanguageManager
{
    public const enumLanguage AppLanguage = enumLanguage.TC;

    public static string GetCSVPath => $"{AppLanguage}/CSV";
}
