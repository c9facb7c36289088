using System.Collections;
using System.Globalization;
using System.Text;
using Game.App;
using Game.Framework;

namespace Game.Backend;

/// <summary>The whole save. Its differences are sent from the title on and then regularly; a device that takes the save over reads all of it.</summary>
public sealed partial class AWS_APIManager
{
    private const int BatchSize = 11;
    private const float BatchPauseSeconds = 0.2f;
    private const float SendAgainSeconds = 120f;
    private const double QuitLimitSeconds = 2;

    private Routine? _uploading;
    private bool _isSaveMoving;                         // true while a whole save is being sent or read

    /// <summary>Sends every value that differs from the back end's copy, and deletes those there that this device no longer has.</summary>
    public IEnumerator IEnumerator_UploadPrefsData(Action<bool>? callback) => Alone(Upload(callback));

    /// <summary>The same in the background. The player has not requested it, so a failure is silent, and missing values follow later.</summary>
    public Routine StartUploading()
    {
        StopUploading();
        return _uploading = Run(IEnumerator_UploadPrefsData(null));
    }

    public void StopUploading() => _uploading?.Stop();

    /// <summary>
    /// Makes sure that only one routine at a time moves a whole save: an upload in the middle of a takeover would mix the saves of two players.
    /// </summary>
    public IEnumerator Alone(IEnumerator steps)
    {
        yield return Waits.While(() => _isSaveMoving);
        _isSaveMoving = true;
        try
        {
            yield return steps;
        }
        finally
        {
            _isSaveMoving = false;
        }
    }

    /// <summary>
    /// Reads the save of the player whose id this device has taken over. Before the first full upload there is nothing to read, so the save is sent instead.
    /// </summary>
    public void DownloadDBData(Action<bool> callback, bool updateData, bool skipData)
    {
        if (PPManager.GetInt(PPKey.int_UploadData_Finish) != 0)
            CheckDBData(callback, updateData, showPopup: false, skipData);
        else
            Run(IEnumerator_UploadPrefsData(null));
    }

    /// <summary>Compares the back end's copy with the values on this device, and takes it over or reports the differences.</summary>
    public void CheckDBData(Action<bool> callback, bool updateData, bool showPopup, bool skipData) => Run(Compare(callback, updateData, showPopup, skipData));

    /// <summary>After the game's window has closed, the last changes are still sent, with a short timeout.</summary>
    protected override void OnQuit()
    {
        StopUploading();
        if (!_isSaveMoving)
            Routine.RunToEnd(SendChanges(), until: Clock.RealTime + QuitLimitSeconds);
    }

    /// <summary>Converts an attribute to a value of the key's type. Returns null if that is not possible.</summary>
    private static SaveValue? Read(string key, string text) => KindOf(key) switch
    {
        SaveKind.Int when int.TryParse(text, CultureInfo.InvariantCulture, out int number) => SaveValue.Of(number),
        SaveKind.Float when float.TryParse(text, CultureInfo.InvariantCulture, out float number) => SaveValue.Of(number),
        SaveKind.Text => SaveValue.Of(text),
        _ => null,
    };

    private static bool Differs(string key, string text) => Read(key, text) != ValueOf(key);

    private static IEnumerable<string> ChangedSince(Row server) =>
        PPManager.Keys.Where(key => server.ContainsKey(key) ? Differs(key, server.Text(key)) : KindOf(key) is not null);

    private static bool IsKeptHere(string key) => key is PPKey.json_User_Coin or PPKey.json_UserInfo or PPKey.int_Mission_Gacha
        || key.Contains("json_TimeJob_Playing", StringComparison.Ordinal) || key.Contains("json_TimeJob_Reward", StringComparison.Ordinal);

    /// <summary>Sends changes regularly: another device can take the save over at any time, even if this game was killed.</summary>
    private IEnumerator SendRegularly()
    {
        while (true)
        {
            yield return Waits.RealSeconds(SendAgainSeconds);
            yield return Waits.While(() => _isSaveMoving);
            yield return _uploading = Run(Alone(SendChangesAndCheck()));
        }
    }

    /// <summary>
    /// Also checks whether another device has taken the save over: a player who only reads changes nothing, but must be told that he can no longer play here.
    /// </summary>
    private IEnumerator SendChangesAndCheck()
    {
        yield return SendChanges();
        yield return IEnumerator_CheckDataLinkageVersion();
    }

    /// <summary>Sends all changes in one request, so that no copy contains a price without what it has paid for.</summary>
    private IEnumerator SendChanges()
    {
        if (GetUserID() == "" || !_PlayEnable || !Changes().Any())
            yield break;
        bool isOwn = false;
        yield return ReadCopy(result => isOwn = result);
        if (isOwn)
            yield return SendMultiple(isDone => PPManager.SetInt(PPKey.int_UploadData_Finish, isDone ? 1 : 0), [.. Changes()]);

        IEnumerable<string> Changes() => ChangedSince(AllUserData)
            .Concat(AllUserData.Keys.Where(key => KindOf(key) is not null && key != PPKey.string_CloudSaveId && !PPManager.HasKey(key)));
    }

    private IEnumerator Upload(Action<bool>? callback)
    {
        AnalyticsManager.SetAnalytics("upload_prefs_data", "", 0);
        isWriteKeyValue = true;
        bool isDone = false;
        try
        {
            bool isOwn = false;
            yield return ReadCopy(result => isOwn = result);
            if (isOwn)
                yield return SendDifferences(AllUserData, success => isDone = success);
            PPManager.SetInt(PPKey.int_UploadData_Finish, isDone ? 1 : 0);
        }
        finally
        {
            isWriteKeyValue = false;
        }
        callback?.Invoke(isDone);
    }

    /// <summary>
    /// Calls back with whether this device may write: an old save must not replace one that is being played on another device. Without an answer it may not
    /// write either.
    /// </summary>
    private IEnumerator ReadCopy(Action<bool> isOwn)
    {
        int? version = null;
        yield return GetUserAllKeyValueData((isRead, copy) => version = isRead ? copy.Number(PPKey.int_DataLinkage_Ver) : null);
        if (version is null)                            // all attributes together were too much for a slow connection
            yield return IEnumerator_GetUserKeyValueData(PPKey.int_DataLinkage_Ver, 0, (isRead, value) => version = isRead ? value : null);
        if (version is { } current && IsTakenOver(current, AllUserData.Number(PPKey.int_DataLinkage_InProgress)))
            _PlayEnable = false;
        isOwn(version is not null && _PlayEnable);
    }

    private IEnumerator SendDifferences(Row server, Action<bool> result)
    {
        bool isDone = true;
        foreach (string[] batch in ChangedSince(server).ToArray().Chunk(BatchSize))
        {
            yield return SendMultiple(success => isDone = success, batch);
            if (batch.Length == BatchSize)
                yield return Waits.Seconds(BatchPauseSeconds);
            if (!isDone)
                break;
        }
        if (isDone && server.ContainsKey(PPKey.string_CloudSaveId) && !PPManager.HasKey(PPKey.string_CloudSaveId))
            PPManager.SetString(PPKey.string_CloudSaveId, server.Text(PPKey.string_CloudSaveId));       // linked to an account from another device
        string[] gone = [.. server.Keys.Where(name => name != "updated_at" && !PPManager.HasKey(name))];
        if (isDone && gone.Length > 0)
            yield return IEnumerator_DeleteMultiple(success => isDone = success, gone);
        result(isDone);
    }

    private IEnumerator Compare(Action<bool> callback, bool updateData, bool showPopup, bool skipData)
    {
        bool isRead = false;
        yield return GetUserAllKeyValueData((success, _) => isRead = success);
        if (!isRead)
        {
            callback(false);
            yield break;
        }
        var report = new StringBuilder();
        foreach (string key in AllUserData.Keys)
        {
            string text = AllUserData.Text(key);
            if (key.Contains("int_DataLinkage_", StringComparison.Ordinal) || skipData && IsKeptHere(key) || !Differs(key, text))
                continue;
            report.Append(Difference(key, text));
            if (updateData && Read(key, text) is { } value)
                PPManager.Set(key, value);
        }
        PPManager.SAVE();
        callback(true);
        if (showPopup)
            ShowReport(report.Length > 0 ? report.ToString() : "No Different");
    }

    /// <summary>Hides the refresh token, which gives access to the player's account: this text is meant to be passed on.</summary>
    private static string Difference(string key, string text)
    {
        bool isSecret = key == PPKey.string_RefreshToken;
        string kind = KindOf(key) switch { SaveKind.Int => "GetInt", SaveKind.Float => "GetFloat", _ => "GetString" };
        return $"{key} , \n {kind}  ::: {(isSecret ? "***" : ValueOf(key))}\n DB  ::: {(isSecret ? "***" : text)}\n\n ";
    }

    private static void ShowReport(string report)
    {
        Device.Current.Clipboard = report;
        GC_PopupController.ShowPopupText(Popup.L, "Check Complete", report, "btn_close", PopupCloseMode.AutoSingle);
    }
}
