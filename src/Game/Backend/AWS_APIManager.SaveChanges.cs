using System.Collections;
using Game.Framework;

namespace Game.Backend;

/// <summary>Changes to the save that the back end requests. They stay there until the game confirms that it will apply them.</summary>
public sealed partial class AWS_APIManager
{
    /// <summary>Calls back only if it has succeeded.</summary>
    public IEnumerator IEnumerator_GetPrefsSync(Action<bool, List<Row>> result)
    {
        yield return PostToTables("get-prefs-sync", new PrefsSync(""));
        if (isSuccess)
            result(true, Row.All(jsonText));
    }

    public IEnumerator IEnumerator_UpdatePrefsSync(int[] ids, Action<bool> result) =>
        Write("update-prefs-sync-deleted-at", new PrefsSync(string.Join(',', ids)), result);

    /// <summary>Applies the changes in order. Then the save is copied into the backup, or, if a change requests that, restored from it.</summary>
    public void ApplyPrefsSync(List<Row> changes)
    {
        PPManager.isSaveableEs3Save = false;
        PPManager.Es3ResetTempBackupData();
        changes.ForEach(PushedChange.Apply);
        PPManager.RaiseReplaced();
        PPManager.isSaveableEs3Save = true;
        if (!changes.Exists(change => change.Text("prefs_key") == PushedChange.DataRecovery))
        {
            PPManager.Es3CreateBackup(isOverwrite: true);
            return;
        }
        PPManager.Es3RestoreBackup();
        Run(_UpdateUserData(PPManager.GetInt(PPKey.int_Mission_Login), "Recovery", null));
    }
}

public sealed record PrefsSync(string IDs) : PlayerRecord;
