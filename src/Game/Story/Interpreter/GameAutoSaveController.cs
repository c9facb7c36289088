using Game.Framework;

namespace Game.Story;

/// <summary>
/// The flags of a stage. Most are forgotten with it; those that begin with "save_" are kept, some of them at once. The scripts ask by
/// conditions: "door:true,key" holds when the door is open and there is no key.
/// </summary>
public sealed partial class GameAutoSaveController : Component
{
    private const string Kept = "save_";
    private const string Yes = "yes";

    /// <summary>Stands for four flags that must all hold.</summary>
    private const string AllOfOsoto = "count_osoto";

    private static readonly string[] KeptAtOnce = ["save_gc", "save_archive", "save_now"];

    public OrderedDictionary<string, string> FlagDictionary { get; } = new(StringComparer.Ordinal);

    /// <summary>Flags whose changes are sent on the event bus.</summary>
    public List<string> ListAutoRefresh { get; } = [];

    public List<string> ListItemsHaving { get; } = [];

    public int _CurrentCSVRow { get; set; }

    /// <summary>A condition of one flag: whether it must hold, or the default when the text does not say.</summary>
    public static (string Key, bool Value) SplitCondition(string text, bool defaultValue) =>
        text.Split(':') is [var key, var value, ..] ? (key, value.ToBool()) : (text, defaultValue);

    /// <summary>"door:open" sets a value; a name alone sets "yes".</summary>
    public void SetFlag(string key)
    {
        if (key.Split(':') is [var name, var value, ..])
            SetFlag(name, value);
        else
            SetFlag(key, Yes);
    }

    public void SetFlag(string key, string value)
    {
        if (IsKeptAtOnce(key))
        {
            PPManager.SetString(SaveKey(key), value, autoSave: false, autoSync: true);
            Remember(key, autoSave: true);
        }
        else
        {
            FlagDictionary[key] = value;
        }
        if (ListAutoRefresh.Contains(key))
            NotificationCenter.Instance?.PostNotification(key, value);
    }

    /// <summary>A kept flag is answered as it was last saved.</summary>
    public string GetFlag(string key) => IsKept(key) ? PPManager.GetString(SaveKey(key)) : FlagDictionary.GetValueOrDefault(key, "");

    public bool GetBoolFlag(string key)
    {
        string value = IsKeptAtOnce(key) ? "" : FlagDictionary.GetValueOrDefault(key, "");
        return (value == "" && IsKept(key) ? PPManager.GetString(SaveKey(key)) : value).ToBool();
    }

    /// <summary>A kept flag goes from the save, while its copy in memory stays for this stage.</summary>
    public void DeleteFlag(string key)
    {
        if (IsKept(key))
            PPManager.DeleteKey(SaveKey(key), autoSync: true);
        else
            FlagDictionary.Remove(key);
    }

    public bool ContainsFlag(string key) => FlagDictionary.ContainsKey(key);

    public void ClearAll() => FlagDictionary.Clear();

    /// <summary>Whether all flags of a script's condition are as it says. A bare name asks for a flag that does not hold.</summary>
    public bool AutoParseCondition(string text)
    {
        foreach (string item in text.Split(','))
        {
            (string key, bool expected) = SplitCondition(item, defaultValue: false);
            if ((key == AllOfOsoto ? json_StoryEndFlag.Names.All(GetBoolFlag) : GetBoolFlag(key)) != expected)
                return false;
        }
        return true;
    }

    /// <summary>The end of a stage: writes its kept flags, and gives the gallery what was shown.</summary>
    public void SaveDataToPrefs()
    {
        foreach ((string key, string value) in FlagDictionary.Where(flag => IsKept(flag.Key)).ToList())
        {
            PPManager.SetString(SaveKey(key), value, autoSave: false, autoSync: true);
            Remember(key, autoSave: false);
        }
        PPManager.SAVE();
        Get<GameStillController>()?.UnlockStill();
    }

    /// <summary>Saves the flags, and returns the stage.</summary>
    public string SaveStageStatus()
    {
        string stage = GlobalGameSetting.Current_Stage;
        SaveDataToPrefs();
        return stage;
    }

    public void CleatAutoSaveData() => SetFlag("Current_StageIndex", "");

    private static bool IsKept(string key) => key.StartsWith(Kept, StringComparison.Ordinal);

    /// <summary>Layers of a place ask in every frame.</summary>
    private static bool IsKeptAtOnce(string key)
    {
        foreach (string beginning in KeptAtOnce)
        {
            if (key.StartsWith(beginning, StringComparison.Ordinal))
                return true;
        }
        return false;
    }

    private static string SaveKey(string key) => $"string_{key}";

    /// <summary>Enters a flag in the list of all that are kept.</summary>
    private static void Remember(string key, bool autoSave)
    {
        IEnumerable<string> names = PPManager.GetString(PPKey.string_gamesaveflag).Split(',').Append(SaveKey(key));
        PPManager.SetString(PPKey.string_gamesaveflag, string.Join(',', names.Where(name => name != "").Distinct()), autoSave, autoSync: true);
    }
}
