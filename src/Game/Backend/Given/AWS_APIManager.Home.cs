// These members work, but the game itself does not call them.

using System.Collections;
using Game.Framework;

namespace Game.Backend;

/// <summary>The rows of the lobby and its prize wheel. The dictionaries find the column that contains a saved value.</summary>
public sealed partial class AWS_APIManager
{
    private Dictionary<string, string> HomeSettingColumn = [];

    private Dictionary<string, string> RouletteStateColumn = [];

    public void SetHomeSettingColumn()
    {
        HomeSettingColumn = new()
        {
            [PPKey.string_Home_Character] = "home_character",
            [PPKey.string_Home_Background] = "home_background",
            [PPKey.string_Home_BGM] = "home_bgm",
        };
        RouletteStateColumn = new()
        {
            [PPKey.int_Home_RouletteState] = "roulette_state",
            [PPKey.int_Home_RouletteFixNo] = "roulette_fix_no",
            [PPKey.json_Home_RouletteState] = "json_roulette_state",
            [PPKey.int_Home_FixRoulette] = "fix_roulette",
            [PPKey.time_RecentFutureRouletteTime] = "time_recent_futurer_roulette",
        };
    }

    public string? GetHomeSettingColumn(string key) => HomeSettingColumn.GetValueOrDefault(key);

    public IEnumerator IsExistUserHomeSetting(Action<bool, bool> result) => IsExist(new UserHomeSetting(), result);

    public IEnumerator IEnumerator_GetUserHomeSetting(Action<bool, UserHomeSetting> result) => Read(new UserHomeSetting(), result);

    public IEnumerator IsExistUserRouletteState(Action<bool, bool> result) => IsExist(new UserRouletteState(), result);

    public IEnumerator IEnumerator_GetUserRouletteState(Action<bool, UserRouletteState> result) => Read(new UserRouletteState(), result);

    public IEnumerator IEnumerator_UpdateRouletteState(Action<bool> result) => Update(new UserRouletteState { updateSet = Saved(RouletteStateColumn) }, result);

    /// <summary>Sets each column to the value that is saved here.</summary>
    private static string Saved(IEnumerable<KeyValuePair<string, string>> columns) =>
        ColumnChange.Write(columns.Select(pair => ColumnChange.Set(pair.Value, $"{ValueOf(pair.Key)}")));
}

public sealed record UserHomeSetting() : TableRecord("user-home-setting")
{
    public string updateSet = "";
    public string csButtonUnlok = "";
    public string spButtonUnlok = "";
    public string homeCharacter = "";
    public string homeBackground = "";
    public string homeBgm = "";
}

public sealed record UserRouletteState() : TableRecord("user-roulette-state", readFrom: "user-home-setting")
{
    public string updateSet = "";
    public string rouletteState = "";
    public string rouletteFixNo = "";
    public string jsonRouletteState = "";
    public string fixRoulette = "";
    public string timeRecentFuturerRoulette = "";
}
