namespace Game.Debug.MyDebug;

/// <summary>Texts for the log. The colour only tells the reader of the code what kind of note it is.</summary>
public static class LogColor
{
    public static string White(object t) => CustomDebagLog("white", t);

    public static string Red(object t) => CustomDebagLog("red", t);

    public static string Green(object t) => CustomDebagLog("green", t);

    public static string Yellow(object t) => CustomDebagLog("yellow", t);

    public static string Blue(object t) => CustomDebagLog("blue", t);

    public static string CustomDebagLog(string mColor, object mObj) => MyLibDebug.ViewLogFlg ? $"{mObj}" : "";
}
