using Game.Framework;

namespace Game.Story;

/// <summary>
/// The flags of a stage. Most of them are dropped at its end. Those that start with "save_" are saved then, and a few of these immediately. Scripts use
/// conditions: "door:true,key" is true if the flag "door" is set and "key" is not.
/// </summary>
public sealed partial class GameAutoSaveController : Component
{
    private const string Kept = "save_";
    private const string Yes = "yes";

    /// <summary>In a condition this name means that four flags must all be set.</summary>
    private const string AllOfOsoto = "count_osoto";

    private static readonly string[] KeptAtOnce = ["save_gc", "save_archive", "save_now"];

    public OrderedDictionary<string, string> FlagDictionary { get; } = new(StringComparer.Ordinal);

    /// <summary>Flags whose changes are posted as notifications.</summary>
    public List<string> ListAutoRefresh { get; } = [];

    public List<string> ListItemsHaving { get; } = [];

    public int _CurrentCSVRow { get; set; }

    /// <summary>Reads a condition for one flag. Without ":true" or ":false" the default is used.</summary>
    public static (string Key, bool Value) SplitCondition(string text, bool defaultValue) =>
        text.Split(':') is [var key, var value, ..] ? (key, value.ToBool()) : (text, defaultValue);

    /// <summary>"door:open" sets a value; a name alone gets the value "yes".</summary>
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

    /// <summary>Returns the value of a flag; for one that is kept, the saved value.</summary>
    public string GetFlag(string key) => IsKept(key) ? PPManager.GetString(SaveKey(key)) : FlagDictionary.GetValueOrDefault(key, "");

    public bool GetBoolFlag(string key)
    {
        string value = IsKeptAtOnce(key) ? "" : FlagDictionary.GetValueOrDefault(key, "");
        return (value == "" && IsKept(key) ? PPManager.GetString(SaveKey(key)) : value).ToBool();
    }

    /// <summary>Deletes a flag. One that is kept is deleted from the save only; its copy in memory remains until the end of the stage.</summary>
    public void DeleteFlag(string key)
    {
        if (IsKept(key))
            PPManager.DeleteKey(SaveKey(key), autoSync: true);
        else
            FlagDictionary.Remove(key);
    }

    public bool ContainsFlag(string key) => FlagDictionary.ContainsKey(key);

    public void ClearAll() => FlagDictionary.Clear();

    /// <summary>Whether a condition of a script is true. A name alone means that the flag must not be set.</summary>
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

    /// <summary>Called at the end of a stage: saves the flags that are kept, and adds the pictures that were shown to the gallery.</summary>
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

    /// <summary>Uses no lambda, because layers of a place call this in every frame.</summary>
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

    /// <summary>Adds a flag to the list of all flags that are kept.</summary>
    private static void Remember(string key, bool autoSave)
    {
        IEnumerable<string> names = PPManager.GetString(PPKey.string_gamesaveflag).Split(',').Append(SaveKey(key));
        PPManager.SetString(PPKey.string_gamesaveflag, string.Join(',', names.Where(name => name != "").Distinct()), autoSave, autoSync: true);
    }
}
