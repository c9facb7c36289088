using System.Collections;
using Game.App;
using Game.Backend;
using Game.Framework;

namespace Game.Title;

/// <summary>
/// Links the save to an outside account, so that another device finds it. Whoever signs in there either links his own save to the account, or takes over the
/// one that is linked already. Every failure ends in the same notice, with the save unchanged.
/// </summary>
public sealed partial class ThirdPartyLoginManager : ExtendedBehaviour
{
    private const string Sheet = "AppCommon_DataLinkage";
    private const double LongestSignIn = 300;
    private const float PatientSeconds = 8f;
    private const float WindowPauseSeconds = 0.5f;

    // Set by the scene file
    public FacebookLoginManager _FacebookLoginManager = null!;
    public GooglePlayLoginManager _GooglePlayLoginManager = null!;
    public AppleLoginManager _AppleLoginManager = null!;
    public OpenIdConnectManager _OpenIdConnectManager = null!;
    public GoogleSignInManager _GoogleSignInManager = null!;

    /// <summary>Starts <see cref="TestOpenIDConnect"/> with the scene.</summary>
    public bool OpenIDAuthCheck;

    /// <summary>The one of the open scene; null if it has no sign-in.</summary>
    public static ThirdPartyLoginManager? Current => Tree.Tagged(nameof(ThirdPartyLoginManager))?.Get<ThirdPartyLoginManager>();

    /// <summary>The linkage id, by which the back end finds the save linked to the account of the last sign-in.</summary>
    public string SocialUserID { get; private set; } = "";

    /// <summary>The texts of these popups, by their keys.</summary>
    public Dictionary<string, string> DicText_UI { get; private set; } = [];

    private static AWS_APIManager Backend => AWS_APIManager.AWS_APIManagerInstance!;

    /// <summary>True if the linked save must be fetched even if it has this player's id, because the one on this device is incomplete or older.</summary>
    private static bool IsSuspended => PPManager.GetInt(PPKey.int_DataLinkage_Suspended) == 1 || !Backend._PlayEnable;

    /// <summary>A text of the sheet; "%a%" in it is the account.</summary>
    public string Words(string key, string type = "") =>
        DicText_UI.GetValueOrDefault(key, "").BreakLineReplacement().Replace("%a%", DicText_UI.GetValueOrDefault(type, "%a%"), StringComparison.Ordinal);

    /// <summary>Explains the advantages of signing in with this account.</summary>
    /// <param name="type">The linkage type, which is also the key of the account's name.</param>
    public void DataLinkageDescription(string type)
    {
        GC_PopupController.ShowPopupText(Popup.M, Words("AccountLinkage"), Words("LinkageDescription", type), "btn_close", Words("Btn_Linkage"),
            (PopupCallback button) =>
            {
                if (button == PopupCallback.ButtonClose)
                    GC_PopupController.PopupClose();
                else
                    CloseForNext(() => Run(ServerWait.Undisturbed(this, IEnumerator_DataLinkageDescription(type))));
            });
    }

    /// <summary>Signs in, looks up the save that is linked to the account, and asks the player what to do.</summary>
    public IEnumerator IEnumerator_DataLinkageDescription(string type)
    {
        LoadingView view = GC_AppScene.ShowConnectingView(background: false, black: true);
        bool? isSignedIn = null;
        bool? isFound = null;
        Run(OfferCancel(view, () => isFound = isSignedIn = false));
        Routine signIn = Run(SignIn(type, (success, userId) =>
        {
            if (isSignedIn is not null)
                return;                                     // the player has cancelled, and may have chosen another account
            isSignedIn = success;
            SocialUserID = userId;
        }));
        yield return new _WaitUntil(() => isSignedIn is not null, () => isSignedIn = false, LongestSignIn);
        signIn.Stop();
        if (isSignedIn == false)
            AccountProviders.Of(type)?.SignOut();           // so that it does not open another popup
        else
        {
            CloudSaveManager._SyncUserID = null;
            Run(Backend.GetUserAllDataByCloudSaveID(SocialUserID, (success, save) =>
            {
                if (isFound is not null)
                    return;
                isFound = success;
                CloudSaveManager._SyncUserID = save.Count > 0 ? save.Text(PPKey.string_USER_ID) : null;
            }));
            yield return new _WaitUntil(() => isFound is not null, () => isFound = false, LongestSignIn);
        }
        ShowConnectingView(show: false, blurOnePlay: false);
        if (isFound != true)
        {
            ShowSuspended();
            yield break;
        }
        string found = CloudSaveManager._SyncUserID ?? "";
        if (found == "" || found != AWS_APIManager.GetUserID() || IsSuspended)
            ConfirmDataLinkage(type, found);
        else
            ShowInfo(type, Popup.M, "Btn_Dislink", _ => ConfirmDislink(type));
    }

    /// <summary>Asks before a save is linked or replaced.</summary>
    /// <param name="serverUserId">The player to whom the account is linked; empty for none.</param>
    public void ConfirmDataLinkage(string type, string serverUserId)
    {
        string own = AWS_APIManager.GetUserID();
        string found = CloudSaveManager._SyncUserID ?? "";
        bool areTwo = serverUserId != "" && own != "" && serverUserId != own;
        bool isNone = own == "" && found == "";
        if (isNone)
            AccountProviders.Of(type)?.SignOut();           // so that the player can choose another account
        void Link(PopupCallback _)
        {
            GC_PopupController.CloseAllButKeepOverlay();
            RunDataLinkage(type);
        }

        PopUp_Common popup = areTwo
            ? ShowInfo(type, Popup.M, "Btn_Dislink", button =>
            {
                if (button == PopupCallback.Button1)
                    ConfirmDislink(type);
                else
                    Link(button);
            }, SuspendLater)
            : ShowInfo(type, Popup.S, isNone ? "" : "Btn_Linkage", Link, SuspendLater);
        if (areTwo)
        {
            popup.SetBtn_ImageChange(PopupBtnIndex.Btn1, "button_lacquer");
            popup.SetBtn(PopupBtnIndex.Btn2, Words("Btn_Linkage"));
        }
        popup.Button_BackgroundCloseinteractable = false;
        popup.TemplateObject!.Get<Popup_DataLinkageInfo>()!.SetLinkageConfirm();
    }

    public void ShowDataLinkageFinish(string type) => Wait(WindowPauseSeconds, () =>
    {
        ShowConnectingView(show: false, blurOnePlay: false);
        GC_PopupController.ShowPopupText(Popup.S, Words("LinkageFinishTitle"), Words("LinkageFinish", type), "btn_close", (PopupCallback _) =>
        {
            GC_PopupController.PopupClose(isAll: true);
            if (PPManager.GetInt(PPKey.int_DataLinkage_ToPrefs) == 1)
            {
                PPManager.SetInt(PPKey.int_DataLinkage_ToPrefs, 0);
                ApplicationRestartORQuit();
            }
            else
            {
                SceneLoadManager.Instance?.LoadScene(SceneName.Title, WindowPauseSeconds);
            }
        }).Button_BackgroundCloseinteractable = false;
    });

    /// <summary>Restarts the game, because parts of the old save are still in memory.</summary>
    public static void ApplicationRestartORQuit() => Device.Current.Restart();

    /// <summary>Reports a failure, with nothing changed.</summary>
    public void ShowSuspended() =>
        GC_PopupController.ShowPopupText(Popup.S, Words("LinkageSuspendedTitle"), Words("LinkageSuspended"), "btn_close", PopupCloseMode.AutoSingle);

    /// <summary>For developers: starts a sign-in with a browser, and logs the result.</summary>
    [FromContent]
    public void TestOpenIDConnect() => _OpenIdConnectManager.OpenIDConnectSingIn(isSignedIn => Log.Note($"OpenID Connect: {isSignedIn}"));

    protected override void OnUpdate(float delta)
    {
        if (!OpenIDAuthCheck)
            return;
        OpenIDAuthCheck = false;
        TestOpenIDConnect();
    }

    protected override void OnCreated()
    {
        TextLoader.Caches("appcommon", Sheet, TakeTexts);
        CloudSaveManager.InitializeAsync();
    }

    private void TakeTexts()
    {
        DicText_UI = TextLoader.LoadToDictionary("appcommon", Sheet);
        if (!PPManager.WasPutBack || !this.Exists())
            return;
        PPManager.WasPutBack = false;                       // the game was killed during a takeover
        PPManager.SetInt(PPKey.int_DataLinkage_Suspended, 1);
        Run(ShowSuspendedLater());
    }

    /// <summary>Waits for the general texts of popups, which may be loaded later than this class's own.</summary>
    private IEnumerator ShowSuspendedLater()
    {
        yield return Waits.Until(() => GlobalText.Find_Common("btn_close") is not null);
        ShowSuspended();
    }

    /// <param name="result">Gets the linkage id as its second argument.</param>
    private IEnumerator SignIn(string type, Action<bool, string> result)
    {
        void Opened(bool isSignedIn) => result(isSignedIn, CloudSaveManager.PlayerId);

        switch (type)
        {
            case AccountProviders.OpenIDConnect:
                GooglePlayLoginManager.SignOut();
                CloudSaveManager.SignOut();
                _GoogleSignInManager.SignInGoogle(result);
                break;
            case AccountProviders.FacebookAccount:
                yield return _FacebookLoginManager.IEnumerator_FacebookLogin(Opened);
                break;
            case AccountProviders.AppleID:
                _AppleLoginManager.LoginApple(Opened);
                break;
            case AccountProviders.GoogleAccount:
                _GooglePlayLoginManager.LoginGooglePlayGames(Opened);
                break;
        }
    }

    /// <summary>Lets the player cancel after some seconds, since the answer can take minutes or never come.</summary>
    private static IEnumerator OfferCancel(LoadingView view, Action cancel)
    {
        do
            yield return Waits.Seconds(PatientSeconds);
        while (GC_PopupController.isHavePopupShowing);
        if (view.Exists())
            view.OfferWayBack(cancel);
    }

    /// <summary>Closing the popup without a choice cancels everything.</summary>
    private void SuspendLater() => Wait(WindowPauseSeconds, ShowSuspended);

    private void CloseForNext(Action next)
    {
        GC_PopupController.CloseAllButKeepOverlay();
        Wait(WindowPauseSeconds, next);
    }

    /// <summary>Shows the popup that says whose save it is.</summary>
    private PopUp_Common ShowInfo(string type, Popup size, string firstButton, Action<PopupCallback> chosen, Action? closed = null)
    {
        PopUp_Common popup = GC_PopupController.ShowPopupTemplate(size, Words("Popup_DataLinkageInfoTitle"), Template.Of("Popup_DataLinkageInfo"), "btn_close",
            Words(firstButton), (PopupCallback button) =>
            {
                if (button != PopupCallback.ButtonClose)
                {
                    chosen(button);
                    return;
                }
                GC_PopupController.PopupClose();
                closed?.Invoke();
            });
        popup.Button_BackgroundCloseinteractable = false;
        popup.TemplateObject!.Get<Popup_DataLinkageInfo>()!._LinkageType = type;
        return popup;
    }
}
