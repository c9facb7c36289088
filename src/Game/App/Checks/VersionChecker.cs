using System.Collections;
using AngleSharp.Html.Parser;
using Game.Framework;

namespace Game.App;

/// <summary>Asks the content host whether this version is too old, and leads the player to the new one.</summary>
public sealed partial class VersionChecker : WaitBehaviour
{
    public const int ForcedUpdate = 2;
    public const int OptionalUpdate = 1;
    public const int NoUpdate = 0;
    public const int Unreadable = -1;

    private const string Tag = "home";
    private const string Sheet = "Zuv_Home_VersionCheck";

    /// <summary>If true, the newest version is read from the host's list, otherwise from the store's page.</summary>
    public bool CheckJsonOnly = true;

    /// <summary>An address with {0} for the game's id; set by the scene file. Without a host it is a page on the content host.</summary>
    public string _Android_Store = "";

    private TargetOSClass _target = new();
    private bool _showsPopup;
    private bool _mustStop;
    private bool _quitsAfterwards = true;

    public string GetStoaURL => ServerAddresses.Current.PageAt(_Android_Store.Replace("{0}", AppInfo.Identifier, StringComparison.Ordinal));

    /// <summary>The version that the player does not want to be notified of again. By default this is the running version.</summary>
    public static string LoadSkipVersion => PPManager.GetString(PPKey.string_VERSION_UP_CHECK_KEY, AppInfo.Version);

    public void SaveSkipVersion() => PPManager.SetString(PPKey.string_VERSION_UP_CHECK_KEY, _target.NewVersion);

    /// <summary>Calls back with true if the title must not continue, because a popup leads the player away.</summary>
    public IEnumerator AppVersionCheck(Action<bool> result)
    {
        bool isRead = true;
        yield return getJsonFile(() => isRead = false);
        if (!isRead)
        {
            result(true);
            yield break;
        }
        if (_showsPopup)
        {
            if (CheckJsonOnly)
                ShowUpdatePopup(VersionComparative(""));
            else
                yield return VersionCheck_Android();
        }
        result(_mustStop);
    }

    public int VersionComparative(string storeVersion)
    {
        if (storeVersion != "")
            _target.NewVersion = storeVersion;
        int result = Compare();
        _mustStop = result != NoUpdate;
        return result;
    }

    /// <summary>Reads the newest version from the store's page.</summary>
    public IEnumerator VersionCheck_Android()
    {
        using WebRequest request = WebRequest.Get(GetStoaURL);
        yield return request;
        string version = request.Error is null
            ? new HtmlParser().ParseDocument(request.Text).QuerySelectorAll("span.htlgb").ElementAtOrDefault(7)?.TextContent ?? ""
            : "";
        ShowUpdatePopup(VersionComparative(version));
    }

    /// <summary>Loads the texts before they are needed. Otherwise the title would take another tap on its button shortly before the popup appears.</summary>
    protected override void OnCreated() => TextLoader.AlwaysCaches(Tag, Sheet);

    private static Version? Read(string text) => Version.TryParse(text, out Version? version) ? version : null;

    private int Compare()
    {
        if (Read(AppInfo.Version) is not { } running || Read(LoadSkipVersion) is not { } skip ||
            Read(_target.MinimumTargetVersion) is not { } minimum || Read(_target.NewVersion) is not { } newest)
            return Unreadable;
        if (running < minimum)
            return ForcedUpdate;
        return (skip < running ? running : skip) < newest ? OptionalUpdate : NoUpdate;
    }

    private IEnumerator getJsonFile(Action fail)
    {
        DateTime? now = null;
        yield return TrustedNow.Read(time => now = time);
        if (now is null)
            yield break;
        using WebRequest request = WebRequest.Get(NetworkExtensions.WithDate($"{ServerAddresses.Current.ContentHost}Json/VersionCheckList.json", now.Value));
        yield return request;
        if (request.Error is not null || JsonRecord.Read<VersionCheckList>(request.Text) is not { Android: not null } list)
        {
            ShowUpdatePopup(Unreadable);
            fail();
            yield break;
        }
        _target = list.Android;
        _showsPopup = list.ShowPopup;
        _quitsAfterwards = list.ApplicationQuit;
    }

    private void ShowUpdatePopup(int popupType)
    {
        if (popupType != NoUpdate)
            TextLoader.AlwaysCaches(Tag, Sheet, () => OpenPopup(popupType));
    }

    private static string getUIText(string key) => TextLoader.LoadText(Tag, Sheet, key).BreakLineReplacement();

    private void OpenPopup(int popupType)
    {
        if (!this.Exists())
            return;
        PopupController popups = ExtendedBehaviour.GC_PopupController;
        if (popupType == Unreadable)
        {
            popups.ShowPopupText(Popup.S, getUIText("Popup_VersionUp_TitleError"), getUIText("Popup_VersionUp_BodyTextError"), "btn_close",
                (PopupCallback _) => SceneLoadManager.Instance?.RefreshThisScene(), PopupCloseMode.AutoAll).SetBtn_Sound(PopupBtnIndex.BtnClose, "button");
            return;
        }
        bool isForced = popupType == ForcedUpdate;
        popups.ShowPopupText(Popup.S, getUIText("VersionUp_Popup_Title"), getUIText(isForced ? "VersionUp_Popup_BodyTextForced" : "VersionUp_Popup_BodyText"),
            isForced ? "" : "btn_cancel", getUIText("VersionUp_Btn_Store"), Answer);
    }

    private void Answer(PopupCallback button)
    {
        if (button == PopupCallback.Button1)
        {
            Run(GoToStore());
            return;
        }
        SaveSkipVersion();
        ExtendedBehaviour.GC_PopupController.PopupClose();
    }

    private IEnumerator GoToStore()
    {
        using var taps = Taps.Block();
        ExtendedBehaviour.ShowConnectingView(show: true, blurOnePlay: false);
        PPManager.SAVE();
        yield return Waits.RealSeconds(0.5f);
        ExtendedBehaviour.ShowConnectingView(show: false, blurOnePlay: false);
        Device.Current.OpenPage(GetStoaURL);
        if (_quitsAfterwards)
            Device.Current.Quit();
        else
            ExtendedBehaviour.GC_PopupController.GetShowPopupObjct()?.Get<PopUpManager>()?.TapReaction(true);       // the page may be needed again
    }

    private sealed class VersionCheckList
    {
        public TargetOSClass Android = new();
        public bool ShowPopup;
        public bool ApplicationQuit;
    }

    private sealed class TargetOSClass
    {
        public string MinimumTargetVersion = "";
        public string NewVersion = "";
    }
}
