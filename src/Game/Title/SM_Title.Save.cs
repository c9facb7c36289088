using System.Collections;
using Game.Backend;
using Game.Framework;
using Game.Framework.Util;
using Game.MiniGame;

namespace Game.Title;

/// <summary>Compares the save with its backup, and applies changes that the back end has requested.</summary>
public sealed partial class SM_Title
{
    private static int LoginsInStore => PPManager.GetInt(PPKey.int_Mission_Login);

    private static int LoginsInBackup => PPManager.BackupValue(PPKey.int_Mission_Login)?.Int ?? 0;

    /// <summary>Updates the backup from the save, unless the backup has more logins: then it is the better one, and is kept.</summary>
    private static void EaseSaveSetting()
    {
        if (LoginsInStore < LoginsInBackup)
        {
            PPManager.isSaveableEs3Save = false;
            PPManager.Es3ResetTempBackupData();
            ReportBackup($"{DateOf(PPManager.GetString(PPManager.LastBackupTime))}-{DateOf(PPManager.BackupValue(PPManager.LastBackupTime)?.Text)}");
            return;
        }
        PPManager.isSaveableEs3Save = true;
        PPManager.isPauseEs3Save = false;
        if (PPManager.Es3CreateBackup(isOverwrite: false))
            PPManager.Es3ResetTempBackupData();
        else
            PPManager.Es3PauseDataBackup();
    }

    private static string DateOf(string? stamp) => stamp?.ToDateTimeFormat(PPManager.DateText)?.ToStringFormat(GlobalData.DataTimeJPFormat) ?? "none";

    /// <summary>Reports the player's progress and the state of the backup to the back end, in the background.</summary>
    private static void ReportBackup(string text) => Background.Run(AWS_APIManager.AWS_APIManagerInstance!._UpdateUserData(LoginsInStore, text, null));

    private static IEnumerator RepairSave(Action pass)
    {
        AutoRecovery();
        if (GlobalData.isTimeJobConsistencyCheck)
        {
            for (int slot = 0; slot < Shifts.Most; slot++)
                DropHalfOf(PPKey.Json_TimeJob_Playing(slot), PPKey.json_TimeJob_Reward(slot));
        }
        pass();
        yield break;
    }

    /// <summary>Restores a save that is older than its backup, if the back end allows it.</summary>
    private static void AutoRecovery()
    {
        if (LoginsInStore >= LoginsInBackup || !GlobalData.isEs3RestoreBackup)
            return;
        PPManager.isSaveableEs3Save = true;
        PPManager.Es3RestoreBackup();
        ReportBackup("Recovery");
    }

    /// <summary>Deletes a job without its reward, or a reward without its job.</summary>
    private static void DropHalfOf(string job, string reward)
    {
        if (PPManager.HasKey(job) != PPManager.HasKey(reward))
            PPManager.DELETE_KEY(PPManager.HasKey(job) ? job : reward, autoSync: true);
    }

    private IEnumerator TakePushedChanges(Action pass)
    {
        bool? isDone = null;
        Routine taking = Run(IEnumerator_GetPrefsSync(success => isDone ??= success));
        yield return new _WaitUntil(() => isDone is not null, () => isDone = false, StepLimitSeconds);
        taking.Stop();
        if (isDone == false)
        {
            ShowError();
            yield break;
        }
        PPManager.SetInt(PPKey.int_UploadData_Finish, 1, autoSync: true);
        pass();
    }

    /// <summary>
    /// Applies changes of the save that the back end has requested. It deletes them from its list before they are applied, so they are recorded here first: if
    /// the game ends in between, they are applied the next time.
    /// </summary>
    private static IEnumerator IEnumerator_GetPrefsSync(Action<bool> callback)
    {
        AWS_APIManager backend = AWS_APIManager.AWS_APIManagerInstance!;
        List<Row>? requested = null;
        yield return backend.IEnumerator_GetPrefsSync((_, changes) => requested = changes);
        if (requested is null)
        {
            callback(false);
            yield break;
        }
        List<Row> changes = UnappliedChanges.Add(requested);
        bool isAcknowledged = requested.Count == 0;
        if (!isAcknowledged)
            yield return backend.IEnumerator_UpdatePrefsSync([.. requested.Select(change => change.Number("id"))], success => isAcknowledged = success);
        if (isAcknowledged && changes.Count > 0)
        {
            backend.ApplyPrefsSync(changes);
            UnappliedChanges.Clear();
        }
        callback(isAcknowledged);
    }
}
