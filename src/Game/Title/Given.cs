// These members work, but the game itself does not call them.

using System.Collections;
using System.Net.Sockets;
using System.Numerics;
using Game.App;
using Game.Backend;
using Game.Framework;
using Game.Story;

namespace Game.Title;

public sealed partial class AppleLoginManager
{
    public IEnumerator LinkWithAppleAsync(string idToken) => LinkAsync(AccountProviders.AppleID, idToken);
}

public static partial class CloudSaveManager
{
    private const float PauseSeconds = 0.01f;

    private static string[] SavedKeys => [.. PPManager.Keys.Where(key => PPManager.KindOf(key) is not null)];

    public static void SignInAnonymouslyAsync(Action<bool> callback)
    {
        GameServices services = GameServices.Current;
        if (!services.IsInitialized)
            return;
        if (services.IsSignedIn)
        {
            callback(true);
            return;
        }
        services.SignedIn += SignedInCallback;
        Background.Run(services.SignInAnonymously(error =>
        {
            services.SignedIn -= SignedInCallback;
            Note(error);
            if (error is null)
                callback(true);
        }));
    }

    public static void SignedInCallback() => _IsLoggedIn = true;

    /// <summary>Null if nobody is signed in; empty if there is no such entry.</summary>
    public static Task<string?> ReadData(string key) => Background.ToTask<string?>(done => Load([key], entries => done(entries is null ? null : entries.GetValueOrDefault(key, ""))));

    public static Task<string[]?> ListAllKeys() => Background.ToTask<string[]?>(done => Load([], entries => done(entries is null ? null : [.. entries.Keys])));

    public static void DeleteData(string key) => Background.Run(Delete(key));

    public static Task<bool> AsyncWriteData(string key) => Background.ToTask<bool>(done => Write(nameof(AsyncWriteData), key, ValueOf(key), done));

    /// <summary>Makes the copy equal to this device's save, entry by entry, until one is refused.</summary>
    public static void SaveAllPrefsDataToCloud(Action<bool> callback) => Background.Run(SaveAll(callback));

    /// <summary>Copies entries to the save, except the progress of stages and missions.</summary>
    /// <exception cref="FormatException">An entry has the wrong type for its key. Then none is saved.</exception>
    public static void WritePrefs(IReadOnlyDictionary<string, string> entries) => Take(entries.Where(entry =>
        !entry.Key.StartsWith("json_StoryNormalStage", StringComparison.Ordinal) && !entry.Key.StartsWith("int_Mission_", StringComparison.Ordinal)));

    /// <exception cref="FormatException">An entry has the wrong type for its key. Then none is saved.</exception>
    internal static void Take(IEnumerable<KeyValuePair<string, string>> entries)
    {
        (string Key, SaveValue Value)[] values = [.. entries.Select(entry => (entry.Key, SaveValue.Parse(KindOf(entry.Key), entry.Value)))];
        foreach ((string key, SaveValue value) in values)
            PPManager.Set(key, value);
        PPManager.SAVE();
    }

    private static SaveKind KindOf(string key) =>
        key.StartsWith("GachaGroupIndex", StringComparison.Ordinal) ? SaveKind.Int : PPManager.KindOf(key) ?? SaveKind.Text;

    private static IEnumerator Delete(string key)
    {
        Task<string?> reading = ReadData(key);
        yield return reading;
        if (reading.Result is null or "")
            Log.Note($"The game services have no entry {key}.");
        else
            yield return GameServices.Current.Delete(key, Note);
    }

    private static IEnumerator SaveAll(Action<bool> callback)
    {
        Task<string[]?> listing = ListAllKeys();
        yield return listing;
        if (listing.Result is not { } stored)
        {
            callback(false);
            yield break;
        }
        string[] keys = SavedKeys;
        foreach (string key in keys)
        {
            Task<bool> writing = AsyncWriteData(key);
            yield return writing;
            if (!writing.Result)
            {
                callback(false);
                yield break;
            }
            yield return Waits.Seconds(PauseSeconds);
        }
        foreach (string key in stored.Except(keys))
            yield return Delete(key);                   // otherwise it would return with the next resume
        PPManager.SetInt(PPKey.int_WriteToCloud_Finish, 1, autoSync: true);
        callback(true);
    }
}

public sealed partial class FacebookLoginManager
{
    public IEnumerator LinkWithFacebookAsync(string accessToken) => LinkAsync(AccountProviders.FacebookAccount, accessToken);
}

/// <summary>An animated title: two figures, one in front and one behind, whose animations depend on the player's progress.</summary>
public sealed class GA_Title_Mng : ExtendedBehaviour
{
    private const string AllClear = "all_clear";
    private const float MixSeconds = 0.1f;
    private const float AllClearHeight = 1132f;
    private const float AllClearWay = -1125f;

    private static readonly string[] Crowd = ["tagata", "kuro", "shiro"];

    /// <summary>The clips for each pattern, one per track.</summary>
    private static readonly Dictionary<string, (string[] Front, string[] Behind)> Patterns = new(StringComparer.Ordinal)
    {
        ["defo"] = (["Bg"], []),
        ["ed3"] = (["Bg", "Mai"], []),
        ["ed6"] = (["Bg", "Mai", "Imigo", .. Crowd], []),
        ["ed9"] = (["Bg", "Mai", "Imigo_ed9", .. Crowd], []),
        ["ed12"] = (["Bg", "Mai_ed12", "Imigo_ed12", .. Crowd], []),
        ["ura_defo"] = ([], ["Bg"]),
        ["ura_2_1"] = ([], ["Bg", "yuma", "ima", .. Crowd]),
        ["ura_2_8"] = ([], ["Bg", "yuma", "ima_2_8", .. Crowd]),
        [AllClear] = (["Bg", "Mai_ed12", "Imigo_ed12", .. Crowd], ["Bg", "yuma", "ima_2_8", .. Crowd]),
    };

    // Set by the template
    public Puppet skanime = null!;
    public Puppet skanime_ura = null!;
    public Node goTitle = null!;
    public Node goUraTitle = null!;
    public Node trsMove_Allclear = null!;
    public Node goRedPointUnder = null!;
    public Node goRedPointUp = null!;
    public string[] strTitlePetern = [];

    private string _shown = "";
    private bool _isMoving;

    /// <summary>Shows a pattern, unless it is already shown or the end is playing.</summary>
    [FromContent]
    public void ChangeTitleView(int pattern)
    {
        if (_isMoving || strTitlePetern[pattern] == _shown)
            return;
        _shown = strTitlePetern[pattern];
        for (int track = 0; track < Patterns[AllClear].Front.Length; track++)
        {
            skanime.Stop(track, MixSeconds);
            skanime_ura.Stop(track, MixSeconds);
        }
        goTitle.LocalPosition = goUraTitle.LocalPosition = Vector2.Zero;
        trsMove_Allclear.LocalPosition = trsMove_Allclear.LocalPosition with { Y = 0f };
        change_title(_shown);
    }

    /// <summary>Moves down from one title to the other, which then remains.</summary>
    [FromContent]
    public void PlayMoveAllClear()
    {
        _isMoving = true;
        trsMove_Allclear.MoveYTo(AllClearWay, 10f, Ease.InOutQuad).Delay(3f);
        Wait(11f, () =>
        {
            redParticleScreen(isUnder: true);
            _isMoving = false;
            Wait(2f, goUraTitle.Destroy);
        });
    }

    public void change_title(string pattern)
    {
        if (!Patterns.TryGetValue(pattern, out (string[] Front, string[] Behind) clips))
            return;
        bool isAllClear = pattern == AllClear;
        Play(skanime, clips.Front);
        Play(skanime_ura, clips.Behind);
        titleObjOnOff(isReverse: clips.Front.Length == 0, isAllClear);
        if (isAllClear)
            goTitle.LocalPosition = goTitle.LocalPosition with { Y = AllClearHeight };
        redParticleScreen(isUnder: clips.Front.Length > 0);
        if (isAllClear)
            goRedPointUnder.Active = goRedPointUp.Active = false;
    }

    private static void Play(Puppet puppet, string[] clips)
    {
        for (int track = 0; track < clips.Length; track++)
            puppet.Play(clips[track], track, loops: true);
    }

    private void titleObjOnOff(bool isReverse, bool isAllClear)
    {
        goTitle.Active = !isReverse || isAllClear;
        goUraTitle.Active = isReverse || isAllClear;
    }

    private void redParticleScreen(bool isUnder)
    {
        goRedPointUnder.Active = isUnder;
        goRedPointUp.Active = !isUnder;
    }
}

public sealed partial class GameServices
{
    /// <summary>Signs in as an anonymous player, who cannot be found again after the game has ended.</summary>
    public IEnumerator SignInAnonymously(Action<ServiceError?> result) =>
        Post("sign-in-anonymously", new { }, (error, session) => Open(error, session, result));

    /// <summary>Links another account to the signed-in player. Fails if that belongs to another player.</summary>
    public IEnumerator Link(string provider, string token, Action<ServiceError?> result) =>
        Post("link-with-token", new { provider, token }, (error, _) => result(error));

    public IEnumerator Delete(string key, Action<ServiceError?> result) => Post("delete-entry", new { key }, (error, _) => result(error));
}

public abstract partial class LoginManager
{
    /// <summary>Links another account to the signed-in player.</summary>
    protected IEnumerator LinkAsync(string provider, string token) => GameServices.Current.Link(provider, token, Answer);
}

public sealed partial class OpenIdConnectManager
{
    public IEnumerator LinkWithOpenIdConnectAsync(string provider, string idToken) => LinkAsync(provider, idToken);

    /// <summary>Returns a free port.</summary>
    public static int GetRandomPort()
    {
        using var listener = new TcpListener(System.Net.IPAddress.Loopback, 0);
        listener.Start();
        return ((System.Net.IPEndPoint)listener.LocalEndpoint).Port;
    }
}

public sealed partial class Popup_TitleMenu
{
    private string _debugVersion = "";

    /// <summary>Returns the version for testing the linkage; an empty text if there is none.</summary>
    public void GetDebugVersion(Action<string> callback) => Run(TrustedNow.Read(now =>
    {
        if (now is not null)
            Run(ReadDebugVersion(now.Value, callback));
    }));

    private IEnumerator ReadDebugVersion(DateTime now, Action<string> callback)
    {
        using WebRequest request = WebRequest.Get(NetworkExtensions.WithDate($"{ServerAddresses.Current.ContentHost}Text/DataLinkageDebugVer.txt", now));
        yield return request;
        if (request.Error is null)
            _debugVersion = request.Text;
        callback(request.Error is null ? _debugVersion : "");
    }
}

public sealed partial class SM_Title
{
    private bool _isSavingEnergy;

    /// <summary>Continues an interrupted takeover, if there is one. The task ends as soon as its entries are saved.</summary>
    public Task DataLinkage()
    {
        if (PPManager.GetInt(PPKey.int_DataLinkage_InProgress) != 1 || ThirdPartyLoginManager.Current is not { } accounts)
            return Task.CompletedTask;
        TapDisable();
        ShowConnectingView(show: true, blurOnePlay: false);
        return accounts.AsyncGetAllKeys("", isShowPopup: false);
    }

    /// <summary>Halves the frame rate, or restores it.</summary>
    [FromContent]
    public void Btn_EnergySavingMode_Click(Node button)
    {
        _isSavingEnergy = !_isSavingEnergy;
        int rate = _isSavingEnergy ? 30 : 60;
        Device.Current.FrameRate = rate;
        AppScene.instance?.ShowOverflowNotice($"省エネモード{(_isSavingEnergy ? "に変更" : "を解除")} [Target FPS {rate}]");
        button.Part<Text>("Text").Value = $"省エネモード [{(_isSavingEnergy ? "ON" : "OFF")}]\nFPS:{rate}";
    }
}

public sealed partial class ThirdPartyLoginManager
{
    private const double LongestTableWrite = 60;
    private const double LongestCloudWrite = 150;

    /// <summary>
    /// Continues an interrupted takeover: the entries of the game services and the player's rows become the save. The task ends before the rows have arrived.
    /// </summary>
    /// <param name="type">The account, for the final notice.</param>
    /// <param name="isShowPopup">Whether to show that notice.</param>
    public Task AsyncGetAllKeys(string type, bool isShowPopup) => Background.ToTask<bool>(done => Resume(type, isShowPopup, done));

    /// <summary>Saves these entries.</summary>
    /// <exception cref="FormatException">An entry has the wrong type for its key. Then none is saved.</exception>
    public static void WritePrefsFromCloudSave(Dictionary<string, string> entries)
    {
        PPManager.SAVE();
        CloudSaveManager.Take(entries);
        PPManager.SetInt(PPKey.int_DataLinkage_Finish, 1);
    }

    /// <summary>Uploads the whole save to the game services.</summary>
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
        if (reading.Result is not { } entries)              // nobody is signed in, so there is nothing to continue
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
