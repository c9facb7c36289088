using System.Collections;
using System.Security.Cryptography;
using Game.App;
using Game.Framework;

namespace Game.Backend;

/// <summary>The player's registration with the back end. He is only known by an id of eight characters.</summary>
public sealed partial class AWS_APIManager
{
    private const string ID_CHARS = "0123456789abcdefghijklmnopqrstuvwxyzABCDEFGHIJKLMNOPQRSTUVWXYZ";
    private const int IdLength = 8;
    private const int MostTakenIds = 3;
    private const int Android = 1;                      // the only platform that the back end knows for this build

    /// <summary>
    /// Under this key the game stores the name of a registration request that has not been answered yet. The name starts with the requested id.
    /// </summary>
    private const string PendingRequest = "CreateUserRequest";
    private const int Taken = 409;

    private Routine? _creation;
    private bool is_exists = true;                      // whether the last id that was checked is taken
    private int iTryCnt;

    private static string PendingId => string.Concat(PPManager.GetDeviceText(PendingRequest).Take(IdLength));

    /// <summary>An id must not be guessable, because anybody who knows it can act as that player.</summary>
    public static string GenerateID(int length) => RandomNumberGenerator.GetString(ID_CHARS, length);

    /// <summary>
    /// Registers a new player under an unused id, with the values of every new player. If it is called again meanwhile, for example after the player has
    /// cancelled, the new request replaces the old one. Both ask for the same player.
    /// </summary>
    public IEnumerator IEnumerator_CreateUserDataRecord(Action<bool> result)
    {
        _creation?.Stop();
        bool isCreated = false;
        _creation = Run(Register(isDone => isCreated = isDone));
        yield return _creation;
        result(isCreated);
    }

    /// <summary>The same within this frame, for a write without a registered player. The id is not checked, and the only value is the time.</summary>
    public bool CreateUserDataRecord()
    {
        if (GetUserID() != "")
            return true;
        var player = new UserData { id = PendingId is var pending and not "" ? pending : GenerateID(IdLength) };
        Routine.RunToEnd(CreateUser(player));
        if (!isSuccess)
        {
            ShowErrorPopup("UserIDErr", LoadScene);
            return false;
        }
        PPManager.SetString(PPKey.string_USER_ID, player.id);           // saved immediately and permanently: without it the account would be lost
        PPManager.SetDataTime(PPKey.string_UserCreate_Time, TrustedNow.Value ?? Clock.Date, autoSync: true);
        return true;
    }

    public IEnumerator _UpdateUserData(Action<bool> result, params IEnumerable<ColumnChange> changes) =>
        Write("update-user", new UserData { updateSet = ColumnChange.Write(changes) }, result);

    /// <summary>Saves, here and on the back end, how often the player has logged in, and when the save was last backed up.</summary>
    public IEnumerator _UpdateUserData(int logintCount, string backupDate, Action<bool>? result)
    {
        PPManager.SetString(PPKey.string_BackupDate, backupDate);
        PPManager.SetInt(PPKey.int_LogintCount, logintCount);
        return IEnumerator_UpdateMultiple(result, PPKey.string_BackupDate, PPKey.int_LogintCount);
    }

    /// <summary>Marks the player as deleted.</summary>
    public IEnumerator _UpdateUserDataDeleted(Action<bool> result) =>
        Write("update-user-deleted-at", new UserData(), result, IfUnregistered.Skip);

    public void IEnumerator_UpdateLastLogin(Action<bool> result) => Run(_UpdateLastLogin(result));

    private IEnumerator _UpdateLastLogin(Action<bool> result)
    {
        if (bWriteFlg && !CreateUserDataRecord())
            result(false);
        else
            yield return Write("update-last-login", new UserData(), result);
    }

    private IEnumerator Register(Action<bool> result)
    {
        if (GetUserID() != "")
        {
            result(true);
            yield break;
        }
        yield return Waits.While(() => NTPTime.WaitStatus == NTPStatus.Waitting);
        if (TrustedNow.Value is { } now)
            PPManager.SetDataTime(PPKey.string_UserCreate_Time, now);
        var player = new UserData { id = PendingId, rulesOnUse = PPManager.GetInt(PPKey.int_AppFlg_RulesOnUse), platform = Android };
        for (bool isFree = player.id != ""; !isFree; isFree = !is_exists)
        {
            player.id = GenerateID(IdLength);
            yield return PostToTables("checkuserid", player);
            if (isSuccess && Row.First(jsonText) is { Count: > 0 } answer)
                is_exists = answer.Truth("result");
            if (!isSuccess || is_exists && ++iTryCnt >= MostTakenIds)
            {
                result(false);
                yield break;
            }
        }
        yield return CreateUser(player);
        if (!isSuccess)
        {
            result(false);
            yield break;
        }
        PPManager.SetString(PPKey.string_USER_ID, player.id);
        PPManager.SetInt(PPKey.int_DataLinkage_Ver, 0);
        PPManager.SetInt(PPKey.int_DataLinkage_InProgress, 0);
        PPManager.SetString(PPKey.string_Platform, OSExtension.GetOSName());
        yield return IEnumerator_UpdateMultiple(null,
            PPKey.string_UserCreate_Time, PPKey.int_DataLinkage_Ver, PPKey.int_DataLinkage_InProgress, PPKey.int_AppFlg_RulesOnUse, PPKey.string_Platform);
        result(true);                                   // even if these values did not arrive: the next full upload sends them, too
    }

    /// <summary>
    /// Sends the request under a saved name. If the answer is lost or the game ends, the next attempt repeats the same request and does not create a second
    /// player.
    /// </summary>
    private IEnumerator CreateUser(UserData player)
    {
        if (PendingId != player.id)
        {
            PPManager.SetDeviceText(PendingRequest, player.id + GenerateID(IdLength));
            PPManager.SAVE();
        }
        yield return PostToTables("create-user", player, PPManager.GetDeviceText(PendingRequest));
        if (isSuccess || _status == Taken)
            PPManager.RemoveDeviceTexts(PendingRequest);
    }
}
