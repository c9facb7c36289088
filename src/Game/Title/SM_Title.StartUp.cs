using System.Collections;
using Game.App;
using Game.Backend;
using Game.Engagement;
using Game.Framework;
using Game.Story;

namespace Game.Title;

/// <summary>
/// What is checked and brought before the player may go aboard. Each tap on the start button begins a new run. It ends at the first step that does not
/// pass, and that step has told the player why and leads him on.
/// </summary>
public sealed partial class SM_Title
{
    /// <summary>A check that takes longer may be broken off.</summary>
    private const float PatientSeconds = 1f;
    private const double StepLimitSeconds = 30;
    private const double CampaignsLimitSeconds = 5;
    private const float BonusFadeSeconds = 1.5f;

    /// <summary>From this step of the first lesson on the player knows the way to the lobby.</summary>
    private const int LastLessonBeforeHome = 9;

    private Routine? _checks;

    /// <summary>In their order. Each is given what it calls when the way is free.</summary>
    private Func<Action, IEnumerator>[] Steps =>
    [
        CheckMaintenance, CheckVersion, AskNewPlayer, Check_RulesOnUse, CreatePlayer, GreetBackend, RepairSave, TakePushedChanges, ReadCampaigns, BringContent,
    ];

    [FromContent]
    public void btn_InitApplication_click()
    {
        if (!OpenSave())
        {
            FullDiskNotice.Tell();
            buttonAssetBundle.Interactable = true;
            return;
        }
        if (AWS_APIManager.AWS_APIManagerInstance is { _PlayEnable: false })
        {
            ShowCanNotPlay();
            return;
        }
        _checks?.Stop();
        _checks = Run(IEnumerator_CheckAppInformation_click());
    }

    /// <summary>The start button's check has passed: leaves the title. Who has not finished the first lesson goes on with it.</summary>
    [FromContent]
    public void ScreenTap_AfterChecked()
    {
        EventManager.Instance?.FirebaseLogEvent("login");
        int lesson = PPManager.GetInt(PPKey.int_Tutorial_StorySelect);
        if (lesson <= LastLessonBeforeHome)
            SceneLoadManager.Instance?.LoadScene(SceneName.StorySelect);
        else if (lesson == Tutorial_StorySelect.AfterChapter1)
            GoAboard(hasBonus: false);                  // who wants to know how the story goes on gets his gift at the next visit
        else
            CheckLoginBonus(GoAboard);
    }

    /// <summary>Breaks off what keeps the player waiting, and leaves the question whether he is new.</summary>
    public bool CloseByBackKey()
    {
        if (_firstRun.Exists() && GC_PopupController.GetShowPopupObjct() == _firstRun.Node)
            GC_PopupController.PopupClose();
        else if (_checks is null or { IsOver: true } || GC_PopupController.isPopupShowing)
            return false;
        _checks?.Stop();
        Stop();
        return true;
    }

    /// <summary>A disk that has refused the player's files at the start is asked again; then his settings hold from here on.</summary>
    private static bool OpenSave()
    {
        if (PPManager.IsOpen)
            return true;
        if (PPManager.TryOpen())
            AppManager.InitAppData();
        return PPManager.IsOpen;
    }

    private static void HideViews() => AppScene.instance?.HideLoadingAndConnectingView(destroy: true);

    private IEnumerator IEnumerator_CheckAppInformation_click()
    {
        buttonAssetBundle.Interactable = false;
        PlaySound("start");
        foreach (Func<Action, IEnumerator> step in Steps)
        {
            TapDisable();
            bool isPassed = false;
            Routine offer = Run(OfferWayBackLater());
            try
            {
                yield return step(() => isPassed = true);
            }
            finally
            {
                offer.Stop();
            }
            if (!isPassed)
                yield break;
        }
    }

    private IEnumerator OfferWayBackLater()
    {
        yield return Waits.RealSeconds(PatientSeconds);
        if (GC_PopupController.isPopupShowing)
            yield break;                                // it is the player who keeps the game waiting
        OfferWayBack();
        TapEnable();
    }

    private void OfferWayBack() => AppScene.instance!.ShowConnectingView(background: false, black: true).OfferWayBack(() => CloseByBackKey());

    private void Stop()
    {
        HideViews();
        TapEnable();
        buttonAssetBundle.Interactable = true;
    }

    /// <summary>The player has lost the connection; or his disk is full, which keeps servers on this machine from taking anything.</summary>
    private void ShowError()
    {
        Stop();
        if (PPManager.IsDiskFull)
            FullDiskNotice.Tell();
        else
            ShowPopupCheckInternet(() => SceneLoadManager.Instance?.RefreshThisScene());
    }

    private IEnumerator CheckMaintenance(Action pass)
    {
        int maintenance = MaintenanceChecker.NotReadable;
        yield return MaintenanceChecker.MaintenanceCheck("AppMaintenance.json", result => maintenance = result);
        if (maintenance == MaintenanceChecker.DoesNotApply)
        {
            pass();
            yield break;
        }
        Stop();
        if (maintenance == MaintenanceChecker.Applies)
            MaintenanceChecker_Popup(MaintenanceChecker.TextPopupTitle, MaintenanceChecker.TextPopupDestination);
        else
            MaintenanceChecker_PopupError();
    }

    private IEnumerator CheckVersion(Action pass)
    {
        bool mustStop = false;
        yield return VersionChecker.AppVersionCheck(result => mustStop = result);
        if (mustStop)
            Stop();
        else
            pass();
    }

    private IEnumerator CreatePlayer(Action pass)
    {
        ShowConnectingView(show: true, blurOnePlay: false);
        bool? isOnList = null;
        Run(AWS_APIManager.AWS_APIManagerInstance!.IEnumerator_CreateUserDataRecord(result => isOnList ??= result));
        yield return new _WaitUntil(() => isOnList is not null, () => isOnList = false, StepLimitSeconds);
        if (isOnList == true)
        {
            ViewUserInformation();
            pass();
        }
        else
        {
            ShowError();
        }
    }

    /// <summary>Reports the start to the back end, and fetches the remote settings. Nothing waits for that.</summary>
    private static IEnumerator GreetBackend(Action pass)
    {
        AWS_APIManager backend = AWS_APIManager.AWS_APIManagerInstance!;
        backend.IEnumerator_UpdateLastLogin(_ => { });
        Background.Run(backend._UpdateUserData(_ => { }, ColumnChange.Set("app_language", "tc")));
        Background.Run(RemoteSettings.Fetch(settings => GlobalGameSetting.iOSReview = settings.iOSReview));
        pass();
        yield break;
    }

    /// <summary>Those that came with the game must do when the published ones are late.</summary>
    private static IEnumerator ReadCampaigns(Action pass)
    {
        yield return new _WaitUntil(() => LoginBonusManager.IsListRead, () => { }, CampaignsLimitSeconds);
        pass();
    }

    /// <summary>Passes on whether a gift of a campaign waits for the player today.</summary>
    private void CheckLoginBonus(Action<bool> callback) => Run(TrustedNow.Read(now =>
    {
        if (now is null)
        {
            ShowError();
            return;
        }
        LoginBonusManager.CheckAllBonus(now.Value);
        callback(LoginBonusManager.GetCheckResultList().Count > 0);
    }, forceGet: false));

    private static void GoAboard(bool hasBonus)
    {
        if (hasBonus)
        {
            SceneLoadManager.Instance?.LoadScene(SceneName.CampaignBonus, BonusFadeSeconds);
            return;
        }
        LoginBonusManager._LoginCheck = true;
        SceneLoadManager.Instance?.LoadScene(SceneName.Home);
    }
}
