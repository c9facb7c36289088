using System.Collections;
using Game.Backend;
using Game.Framework;
using Game.Story;

namespace Game.Title;

/// <summary>The same with the copy that the game services keep, and the back end's tables.</summary>
public sealed partial class ThirdPartyLoginManager
{
    private const double LongestTableWrite = 60;
    private const double LongestCloudWrite = 150;

    /// <summary>Goes on with a takeover that was broken off: the entries of the game services and the player's rows become the save. The task ends before the rows are there.</summary>
    /// <param name="type">The account, for the notice at the end.</param>
    /// <param name="isShowPopup">Whether there is one.</param>
    public Task AsyncGetAllKeys(string type, bool isShowPopup) => Background.Ask<bool>(done => Resume(type, isShowPopup, done));

    /// <summary>Takes entries over into the save.</summary>
    /// <exception cref="FormatException">One of them does not have the kind of its key; then none is taken.</exception>
    public static void WritePrefsFromCloudSave(Dictionary<string, string> entries)
    {
        PPManager.SAVE();
        CloudSaveManager.Take(entries);
        PPManager.SetInt(PPKey.int_DataLinkage_Finish, 1);
    }

    /// <summary>Writes the whole save to the back end's tables and the game services.</summary>
    public IEnumerator WriteToCloud(string type)
    {
        bool? isWritten = null;
        Run(Backend.IEnumerator_WriteAllToDatabase(success => isWritten ??= success));
        yield return new _WaitUntil(() => isWritten is not null, () => isWritten = false, LongestTableWrite);
        if (isWritten == false)
        {
            yield return Suspend();
            yield break;
        }
        bool? isCopied = null;
        CloudSaveManager.SaveAllPrefsDataToCloud(success => isCopied ??= success);
        yield return new _WaitUntil(() => isCopied is not null, () => isCopied = false, LongestCloudWrite);
        TapEnable();
        if (isCopied == false)
        {
            GC_PopupController.PopupOverlayEnable(false);
            yield return Suspend();
            yield break;
        }
        ShowDataLinkageFinish(type);
        yield return Backend.updateUserAllData();
    }

    private IEnumerator Suspend()
    {
        yield return Backend.updateUserAllData(null, cloudSaveId: "", AWS_APIManager.GetUserID());
        ShowConnectingView(show: false, blurOnePlay: false);
        ShowSuspended();
    }

    private IEnumerator Resume(string type, bool isShowPopup, Action<bool> done)
    {
        PPManager.SetInt(PPKey.int_DataLinkage_InProgress, 1, autoSync: true);
        Task<Dictionary<string, string>?> reading = CloudSaveManager.ReadAllData();
        yield return reading;
        if (reading.Result is not { } entries)              // nobody is signed in, so there is nothing to go on with
        {
            EndResume(type, isShowPopup, isDone: false);
            done(false);
            yield break;
        }
        WritePrefsFromCloudSave(entries);
        Background.Run(Backend.IEnumerator_WriteAllToPrefs(isDone => EndResume(type, isShowPopup, isDone)));
        done(true);
    }

    private void EndResume(string type, bool isShowPopup, bool isDone)
    {
        TapEnable();
        ShowConnectingView(show: false, blurOnePlay: false);
        if (!isDone)
        {
            PPManager.SetInt(PPKey.int_DataLinkage_Suspended, 1, autoSync: true);
            ShowSuspended();
            return;
        }
        if (isShowPopup)
        {
            PPManager.SetInt(PPKey.int_DataLinkage_ToPrefs, 1);
            ShowDataLinkageFinish(type);
        }
        StageDataManager.Instance?.CheckChapterRelease();
        PPManager.SetInt(PPKey.int_DataLinkage_Suspended, 0, autoSync: true);
        PPManager.SetInt(PPKey.int_DataLinkage_InProgress, 0, autoSync: true);
    }
}
