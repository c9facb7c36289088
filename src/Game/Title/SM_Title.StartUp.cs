using System.Collections;
using Game.App;
using Game.Backend;
using Game.Engagement;
using Game.Framework;

namespace Game.Title;

/// <summary>
/// The checks and downloads before the player can enter the game. Each tap on the start button starts them again. They stop at the first step that fails, which
/// has told the player why.
/// </summary>
public sealed partial class SM_Title
{
    /// <summary>After this time the player can cancel a check.</summary>
    private const float PatientSeconds = 1f;
    private const double StepLimitSeconds = 30;
    private const double CampaignsLimitSeconds = 5;
    private const float BonusFadeSeconds = 1.5f;

    /// <summary>Up to this step of the first lesson, the title leads back to it; after that, to the lobby.</summary>
    private const int LastLessonBeforeHome = 9;

    private Routine? _checks;

    /// <summary>The steps in order. Each gets the action to call when it has succeeded.</summary>
    private Func<Action, IEnumerator>[] Steps =>
    [
        CheckMaintenance, CheckVersion, AskNewPlayer, Check_RulesOnUse, CreatePlayer, ReportStart, RepairSave, TakePushedChanges, ReadCampaigns, LoadContent,
    ];

    [FromContent]
    public void btn_InitApplication_click()
    {
        if (!OpenSave())
        {
            FullDiskNotice.TryShow();
            buttonAssetBundle.Interactable = true;
            return;
        }
        if (AWS_APIManager.AWS_APIManagerInstance is { _PlayEnable: false })
        {
            ShowCanNotPlay();
            return;
        }
        _checks?.Stop();
        _checks = Run(ServerWait.Undisturbed(this, IEnumerator_CheckAppInformation_click()));
    }

    /// <summary>Leaves the title after all checks. A player who has not finished the first lesson continues with it.</summary>
    [FromContent]
    public void ScreenTap_AfterChecked()
    {
        EventManager.Instance?.FirebaseLogEvent("login");
        if (PPManager.GetInt(PPKey.int_Tutorial_StorySelect) <= LastLessonBeforeHome)
        {
            LoginBonusManager._LoginCheck = true;       // there are no gifts yet, but the first day begins
            SceneLoadManager.Instance?.LoadScene(SceneName.StorySelect);
        }
        else
        {
            CheckLoginBonus(GoAboard);
        }
    }

    /// <summary>Cancels whatever the player is waiting for, or the question whether he is new.</summary>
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

    /// <summary>Tries again to open the save if the disk refused it at the start, and then applies its settings.</summary>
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
        if (!GC_PopupController.isPopupShowing)         // the player may still be reading a popup
            OfferWayBack();
    }

    private void OfferWayBack() => AppScene.instance!.ShowConnectingView(background: false, black: true).OfferWayBack(() => CloseByBackKey());

    private void Stop()
    {
        HideViews();
        buttonAssetBundle.Interactable = true;
    }

    /// <summary>Reports a lost connection, or a full disk, which makes the local servers fail.</summary>
    private void ShowError()
    {
        Stop();
        if (PPManager.IsDiskFull)
            FullDiskNotice.TryShow();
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

    /// <summary>Reports the start to the back end, and loads the remote settings, in the background.</summary>
    private static IEnumerator ReportStart(Action pass)
    {
        AWS_APIManager backend = AWS_APIManager.AWS_APIManagerInstance!;
        backend.IEnumerator_UpdateLastLogin(_ => { });
        Background.Run(backend._UpdateUserData(_ => { }, ColumnChange.Set("app_language", "tc")));
        Background.Run(RemoteSettings.Fetch(settings => GlobalGameSetting.iOSReview = settings.iOSReview));
        pass();
        yield break;
    }

    /// <summary>Waits for the published campaigns; if they take too long, the built-in ones are used.</summary>
    private static IEnumerator ReadCampaigns(Action pass)
    {
        yield return new _WaitUntil(() => LoginBonusManager.IsListRead, () => { }, CampaignsLimitSeconds);
        pass();
    }

    /// <summary>Returns whether a campaign has a gift for the player today.</summary>
    private void CheckLoginBonus(Action<bool> callback) => Run(ServerWait.Undisturbed(this, TrustedNow.Read(now =>
    {
        if (now is null)
        {
            ShowError();
            return;
        }
        LoginBonusManager.CheckAllBonus(now.Value);
        callback(LoginBonusManager.GetCheckResultList().Count > 0);
    }, forceGet: false)));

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
