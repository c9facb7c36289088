using System.Collections;
using Game.App;
using Game.Backend;
using Game.Engagement;
using Game.Framework;

namespace Game.Title;

/// <summary>Links a save to an account, replaces it by the linked one, or unlinks it.</summary>
public sealed partial class ThirdPartyLoginManager
{
    /// <summary>
    /// Does what the player has confirmed. The save that is linked to the account replaces this one, unless there is none, or it is the same.
    /// </summary>
    public void RunDataLinkage(string type)
    {
        string found = CloudSaveManager._SyncUserID ?? "";
        bool isOwn = found == AWS_APIManager.GetUserID();
        if (found == "" || isOwn && !IsSuspended)
            Run(LinkSave(type));
        else
            Run(TakeOver(type, found));
    }

    public void ConfirmDislink(string type) => ShowInfo(type, Popup.M, "Btn_Dislink", _ => CloseForNext(() => Dislink(type)))
        .TemplateObject!.Get<Popup_DataLinkageInfo>()!.SetDislinkConfirm();

    /// <summary>Unlinks the account from its save, and this device's save from any account.</summary>
    public void Dislink(string type) => Run(UnlinkSave(type));

    public void ShowDataDislinkFinish() => GC_PopupController.ShowPopupText(Popup.S, Words("DislinkFinishTitle"), Words("DislinkFinish"), "btn_close",
        PopupCloseMode.AutoSingle);

    /// <summary>If there is no answer, restores the previous link; otherwise the next upload would link it without the player's knowledge.</summary>
    private IEnumerator LinkSave(string type)
    {
        Dictionary<string, SaveValue?> before = PPManager.Copy([PPKey.string_CloudSaveId]);
        PPManager.SetString(PPKey.string_CloudSaveId, SocialUserID);
        bool isLinked = false;
        yield return ServerWait.For(Backend.IEnumerator_UpdateUserKeyValueData(PPKey.string_CloudSaveId, isSent => isLinked = isSent, isWriteForce: true));
        if (!isLinked)
        {
            PPManager.PutBack(before);
            ShowSuspended();
            yield break;
        }
        PPManager.SetInt(PPKey.int_DataLinkage_Suspended, 0);
        ShowDataLinkageFinish(type);
    }

    private IEnumerator TakeOver(string type, string userId)
    {
        if (!PPManager.BeginTakeover())
        {
            FullDiskNotice.TryShow();
            yield break;
        }
        bool isDone = false;
        Backend.StopUploading();
        yield return ServerWait.For(Backend.Alone(Exchange(userId, success => isDone = success)), endsWithPlayer: true);
        if (isDone)
        {
            NotificationsManager.CancelNotification(-1);                // they are about the jobs of the old save
            ShowDataLinkageFinish(type);
            yield break;
        }
        ShowId(AWS_APIManager.GetUserID());
        ShowSuspended();
    }

    /// <summary>Replaces the save completely or not at all: half of another save would be uploaded over the complete one at the next start.</summary>
    private static IEnumerator Exchange(string userId, Action<bool> result)
    {
        bool isDone = false;
        try
        {
            yield return Fetch(userId, success => isDone = success);
        }
        finally
        {
            if (isDone)
            {
                PPManager.EndTakeover();
            }
            else
            {
                PPManager.UndoTakeover();
                PPManager.SetInt(PPKey.int_DataLinkage_Suspended, 1);
            }
        }
        result(isDone);
    }

    /// <summary>As soon as the user id is saved, all requests of the game refer to the other player.</summary>
    private static IEnumerator Fetch(string userId, Action<bool> result)
    {
        PPManager.SetInt(PPKey.int_DataLinkage_InProgress, 1);
        PPManager.SetInt(PPKey.int_AppFlg_RulesOnUse, 1);
        PPManager.SetString(PPKey.string_USER_ID, userId);
        ShowId(userId);
        PPManager.SetInt(PPKey.int_DataLinkage_ToPrefs, 1);
        Row? save = null;
        yield return Backend.GetUserAllKeyValueData((isRead, attributes) => save = isRead ? attributes : null);
        if (save is null)
            yield break;
        foreach (string key in PPManager.Keys.Where(key => IsOfSave(key) && !save.ContainsKey(key)).ToArray())
            PPManager.DELETE_KEY(key);
        PPManager.SetInt(PPKey.int_UploadData_Finish, 1);
        bool? isTaken = null;
        Backend.DownloadDBData(success => isTaken = success, updateData: true, skipData: false);
        yield return Waits.Until(() => isTaken is not null);
        if (isTaken == false)
            yield break;
        PPManager.SetInt(PPKey.int_AppFlg_RulesOnUse, 1);
        PPManager.SetString(PPKey.string_Platform, OSExtension.GetOSName());
        PPManager.SetInt(PPKey.int_DataLinkage_Ver, save.Number(PPKey.int_DataLinkage_Ver) + 1);
        PPManager.SetInt(PPKey.int_DataLinkage_InProgress, 0);
        PPManager.SetInt(PPKey.int_DataLinkage_Suspended, 0);
        yield return Backend.SendMultiple(result, PPKey.int_DataLinkage_Ver, PPKey.int_AppFlg_RulesOnUse, PPKey.string_Platform,
            PPKey.int_UploadData_Finish);                   // other devices notice the change by the version
    }

    /// <summary>Whether a value belongs to the save. Those of this device and of the takeover itself do not.</summary>
    private static bool IsOfSave(string key) =>
        PPManager.KindOf(key) is not null && key != PPKey.string_USER_ID && !key.Contains("int_DataLinkage_", StringComparison.Ordinal);

    private static void ShowId(string userId)
    {
        if (Tree.Find("Text_Id")?.Get<Text>() is { } text)
            text.Value = $"ID:{userId}";
    }

    /// <summary>Frees the account first. Nothing has changed until that has succeeded, and this device's save follows automatically.</summary>
    private IEnumerator UnlinkSave(string type)
    {
        bool? isFree = null;
        yield return ServerWait.For(SignOut(type, isDeleted => isFree = isDeleted));
        if (isFree != true)
        {
            Backend.ShowErrorPopup("ConnectionErr", customAction: null);
            yield break;
        }
        CloudSaveManager._IsLoggedIn = false;
        CloudSaveManager._SyncUserID = null;
        PPManager.SetString(PPKey.string_CloudSaveId, "");
        Background.Run(Backend.IEnumerator_DeleteUserKeyValueData(PPKey.string_CloudSaveId, callback: null, isWriteForce: true));
        ShowDataDislinkFinish();
    }

    private IEnumerator SignOut(string type, Action<bool> result)
    {
        yield return Waits.For(done => StartSignOut(type, isDeleted =>
        {
            result(isDeleted);
            done();
        }));
    }

    private void StartSignOut(string type, Action<bool> result)
    {
        switch (type)
        {
            case AccountProviders.OpenIDConnect:
                _GoogleSignInManager.SignOut();
                Background.Run(Backend.IEnumerator_DeleteUserKeyValueDataByUserID(CloudSaveManager._SyncUserID ?? "", PPKey.string_CloudSaveId, result));
                break;
            case AccountProviders.FacebookAccount:
                FacebookLoginManager.LogoutFacebook(result);
                break;
            case AccountProviders.AppleID:
                AppleLoginManager.LogoutAppleID(result);
                break;
            case AccountProviders.GoogleAccount:
                GooglePlayLoginManager.LogoutGooglePlayGames(result);
                break;
            default:
                result(true);
                break;
        }
    }
}
