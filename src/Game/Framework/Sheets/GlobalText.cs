namespace Game.Framework;

/// <summary>The texts that all screens share: labels of buttons, titles, notices and errors.</summary>
public static partial class GlobalText
{
    /// <summary>Returned if no sheet contains the key.</summary>
    public const string Missing = "Common None";

    /// <summary>The title of something that is still locked.</summary>
    public const string stNotOpenTextA = "?????";

    private const string Tag = "appcommon";
    private const string ButtonSheet = "AppCommon_Button";
    private const string UISheet = "AppCommon_UIText";
    private const string ErrorSheet = "AppCommon_DBError";

    private static readonly PerWorld<State> Here = new(() => new State());

    /// <summary>False in the first moments of the game: no popup can be shown then.</summary>
    public static bool IsThere => Here.Value is { Button: not null, UIText: not null };

    public static string Text_Info_Title => Get_Common("Info_Title");

    public static string Text_btn_cancel => Get_Common("btn_cancel");

    public static string Text_btn_close => Get_Common("btn_close");

    public static string Text_DBError_ConnectionErr => Get_Common("ConnectionErr");

    /// <summary>Reads the three tables from the cache, once per run. A table whose sheet is not loaded yet is tried again at the next call.</summary>
    public static void InitDictionary_DictText_Commons()
    {
        State here = Here.Value;
        here.Button ??= Read(ButtonSheet);
        here.UIText ??= Read(UISheet);
        here.DBError ??= Read(ErrorSheet);
    }

    public static string Get_Common(string key)
    {
        if (Find_Common(key) is { } text)
            return text;
        if (Here.Value.UIText is not null)                 // otherwise the sheets are not loaded yet
            TextLoader.ReportMissing($"{Tag}/{ButtonSheet}, {UISheet}, {ErrorSheet}", key);
        return Missing;
    }

    /// <summary>Returns the text, or the given one if no sheet contains the key.</summary>
    public static string Get_Common(string key, string given) => Find_Common(key) ?? given;

    /// <summary>For a text that may or may not be a key. Returns null if it is not.</summary>
    public static string? Find_Common(string key)
    {
        State here = Here.Value;
        foreach (Dictionary<string, string>? table in (Dictionary<string, string>?[])[here.Button, here.UIText, here.DBError])
        {
            if (table is not null && table.TryGetValue(key, out string? text))
                return text.BreakLineReplacement();
        }
        return null;
    }

    private static Dictionary<string, string>? Read(string sheet) =>
        TextLoader.LoadToDictionary(Tag, sheet) is { Count: > 0 } table ? table : null;

    private sealed class State
    {
        public Dictionary<string, string>? Button { get; set; }

        public Dictionary<string, string>? UIText { get; set; }

        public Dictionary<string, string>? DBError { get; set; }
    }
}
