// These members work, but the game itself does not call them.

namespace Game.Framework;

public static partial class GlobalGameSetting
{
    /// <summary>The value of a story flag that is kept after its stage. False for all other names.</summary>
    public static bool GetGameFlag(string key)
    {
        if (!key.StartsWith("save_gc", StringComparison.Ordinal) && !key.StartsWith("save_archive", StringComparison.Ordinal))
            return false;
        return PPManager.GetString($"string_{key}").ToBool();
    }

    /// <summary>The stage in the automatic save; empty if there is none.</summary>
    public static string GetAutoSavingStage()
    {
        foreach (string entry in PPManager.GetString(PPKey.string_AutoSave).Split('@'))
        {
            string[] pair = entry.Split('=', 2);
            if (pair[0] == "Current_StageIndex")
                return pair.Length > 1 ? pair[1] : "";
        }
        return "";
    }
}
