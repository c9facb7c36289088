using System.Collections;
using System.Security.Cryptography;
using Game.App;
using Game.Framework;

namespace Game.Backend;

/// <summary>The player on the back end's list: an id of eight characters, which is all that he is known by.</summary>
public sealed partial class AWS_APIManager
{
    private const string ID_CHARS = "0123456789abcdefghijklmnopqrstuvwxyzABCDEFGHIJKLMNOPQRSTUVWXYZ";
    private const int IdLength = 8;
    private const int MostTakenIds = 3;
    private const int Android = 1;                      // the only platform that the back end knows for this build

    /// <summary>Where the name of the request stands that has found no answer yet. It begins with the id that was asked for.</summary>
    private const string AskedFor = "CreateUserRequest";
    private const int Taken = 409;

    private Routine? _creation;
    private bool is_exists = true;                      // the last answer whether an id is taken
    private int iTryCnt;

    private static string AskedId => string.Concat(PPManager.GetDeviceText(AskedFor).Take(IdLength));

    /// <summary>Whoever knows an id can act as that player, so it must not be guessable.</summary>
    public static string GenerateID(int length) => RandomNumberGenerator.GetString(ID_CHARS, length);

    /// <summary>
    /// Registers a new player under an unused id, with the values with which every player starts. A second request meanwhile, as after a cancelled one,
    /// replaces the first. Both ask for the same player.
    /// </summary>
    public IEnumerator IEnumerator_CreateUserDataRecord(Action<bool> result)
    {
        _creation?.Stop();
        bool isCreated = false;
        _creation = Run(PutOnList(isDone => isCreated = isDone));
        yield return _creation;
        result(isCreated);
    }

    /// <summary>The same within this frame, for a write that finds no player: no check, and no values but the time.</summary>
    public bool CreateUserDataRecord()
    {
        if (GetUserID() != "")
            return true;
        var player = new UserData { id = AskedId is var asked and not "" ? asked : GenerateID(IdLength) };
        Routine.RunToEnd(CreateUser(player));
        if (!isSuccess)
        {
            ShowErrorPopup("UserIDErr", LoadScene);
            return false;
        }
        PPManager.SetString(PPKey.string_USER_ID, player.id);           // at once and for good: without it the account would be lost
        PPManager.SetDataTime(PPKey.string_UserCreate_Time, TrustedNow.Value ?? Clock.Date, autoSync: true);
        return true;
    }

    public IEnumerator _UpdateUserData(Action<bool> result, params IEnumerable<ColumnChange> changes) =>
        Write("update-user", new UserData { updateSet = ColumnChange.Write(changes) }, result);

    /// <summary>Notes here and on the back end how often the player has logged in, and when the save was last copied.</summary>
    public IEnumerator _UpdateUserData(int logintCount, string backupDate, Action<bool>? result)
    {
        PPManager.SetString(PPKey.string_BackupDate, backupDate);
        PPManager.SetInt(PPKey.int_LogintCount, logintCount);
        return IEnumerator_UpdateMultiple(result, PPKey.string_BackupDate, PPKey.int_LogintCount);
    }

    /// <summary>The player leaves for good.</summary>
    public IEnumerator _UpdateUserDataDeleted(Action<bool> result) =>
        Write("update-user-deleted-at", new UserData(), result, Stranger.HasNothingToWrite);

    public void IEnumerator_UpdateLastLogin(Action<bool> result) => Run(_UpdateLastLogin(result));

    private IEnumerator _UpdateLastLogin(Action<bool> result)
    {
        if (bWriteFlg && !CreateUserDataRecord())
            result(false);
        else
            yield return Write("update-last-login", new UserData(), result);
    }

    private IEnumerator PutOnList(Action<bool> result)
    {
        if (GetUserID() != "")
        {
            result(true);
            yield break;
        }
        yield return Waits.While(() => NTPTime.WaitStatus == NTPStatus.Waitting);
        if (TrustedNow.Value is { } now)
            PPManager.SetDataTime(PPKey.string_UserCreate_Time, now);
        var player = new UserData { id = AskedId, rulesOnUse = PPManager.GetInt(PPKey.int_AppFlg_RulesOnUse), platform = Android };
        for (bool isFree = player.id != ""; !isFree; isFree = !is_exists)
        {
            player.id = GenerateID(IdLength);
            yield return Ask("checkuserid", player);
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
        result(true);                                   // whatever became of these: the next full upload sends them, too
    }

    /// <summary>Asks under a name that outlives a lost answer and the end of the game: the next try is then the same request, and no second player.</summary>
    private IEnumerator CreateUser(UserData player)
    {
        if (AskedId != player.id)
        {
            PPManager.SetDeviceText(AskedFor, player.id + GenerateID(IdLength));
            PPManager.SAVE();
        }
        yield return Ask("create-user", player, PPManager.GetDeviceText(AskedFor));
        if (isSuccess || _status == Taken)
            PPManager.RemoveDeviceTexts(AskedFor);
    }
}
