using System.Collections;
using Game.App;
using Game.Backend;
using Game.Framework;
using Game.Ui;

namespace Game.Title;

/// <summary>The title: the ship on the river, and the button that takes the player aboard once everything is in order.</summary>
public sealed class SM_Title : SceneBaseManager, IBackKeyScene
{
    /// <summary>Checks that take longer may be broken off.</summary>
    private const float PatientSeconds = 1f;

    private const double StepLimitSeconds = 30;
    private const float SecondsBeforeMusic = 2f;
    private const float MusicVolume = 0.1f;

    /// <summary>From this step of the first lesson on the player knows the way to the lobby.</summary>
    private const int LastLessonBeforeHome = 9;

    // Set by the scene file
    public Text TextUserID = null!;
    public Text TextVersion = null!;
    public MaintenanceChecker MaintenanceChecker = null!;
    public VersionChecker VersionChecker = null!;
    public UIButton StartButton = null!;

    private Routine? _checks;

    [FromContent]
    public void btn_InitApplication_click()
    {
        if (!OpenSave())
        {
            FullDiskNotice.Tell();
            return;
        }
        _checks = Run(IEnumerator_CheckAppInformation_click());
        Run(OfferWayBack(_checks));
    }

    /// <summary>Breaks off the checks that keep the player waiting.</summary>
    public bool CloseByBackKey()
    {
        if (_checks is null or { IsOver: true })
            return false;
        _checks.Stop();
        Stop();
        return true;
    }

    /// <summary>Leaves the title. Who has not finished the first lesson goes on with it.</summary>
    public void ScreenTap_AfterChecked() =>
        MoveTo(PPManager.GetInt(PPKey.int_Tutorial_StorySelect) > LastLessonBeforeHome ? SceneName.Home : SceneName.StorySelect);

    public override void ActionAfterCSVLoadisComplete() => Run(PlayBGM_TitleLogo());

    protected override void OnCreated() => PPManager.isPauseEs3Save = true;

    protected override void OnStart()
    {
        TapDisable();                                   // until the texts are there
        AppScene.HeaderMng?.SetHeaderEnable(false);
        TextVersion.Value = $"Ver:{AppInfo.Version}";
        ViewUserInformation();
    }

    /// <summary>A moment of quiet, then the river waltz.</summary>
    private static IEnumerator PlayBGM_TitleLogo()
    {
        yield return Waits.Seconds(SecondsBeforeMusic);
        AudioManager.AudioManagerInstance?.PlayBGM("title", MusicVolume);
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

    private void ViewUserInformation()
    {
        string id = AWS_APIManager.GetUserID();
        TextUserID.Value = id == "" ? "" : $"ID:{id}";
    }

    /// <summary>One run of the checks. It ends at the first thing that keeps the player ashore; the next tap begins anew.</summary>
    private IEnumerator IEnumerator_CheckAppInformation_click()
    {
        TapDisable();
        StartButton.Interactable = false;
        AudioManager.AudioManagerInstance?.PlaySE("start", 0.4f);

        int maintenance = MaintenanceChecker.NotReadable;
        yield return MaintenanceChecker.MaintenanceCheck("AppMaintenance.json", result => maintenance = result);
        if (maintenance != MaintenanceChecker.DoesNotApply)
        {
            Stop();
            if (maintenance == MaintenanceChecker.Applies)
                MaintenanceChecker_Popup(MaintenanceChecker.TextPopupTitle, MaintenanceChecker.TextPopupDestination);
            else
                MaintenanceChecker_PopupError();
            yield break;
        }

        bool mustStop = false;
        yield return VersionChecker.AppVersionCheck(result => mustStop = result);
        if (mustStop)
        {
            Stop();
            yield break;
        }

        ShowConnectingView(show: true, blurOnePlay: false);
        bool? isOnList = null;
        Run(AWS_APIManager.AWS_APIManagerInstance!.IEnumerator_CreateUserDataRecord(result => isOnList ??= result));
        yield return new _WaitUntil(() => isOnList is not null, () => isOnList = false, StepLimitSeconds);
        HideViews();
        if (isOnList == false)
        {
            Stop();                                     // the back key closes the popup, too
            if (PPManager.IsDiskFull)                   // which keeps the servers on this machine from making a player
                FullDiskNotice.Tell();
            else
                ShowPopupCheckInternet(() => SceneLoadManager.Instance?.RefreshThisScene());
            yield break;
        }
        ViewUserInformation();
        AWS_APIManager.AWS_APIManagerInstance.IEnumerator_UpdateLastLogin(_ => { });
        ScreenTap_AfterChecked();
    }

    private IEnumerator OfferWayBack(Routine checks)
    {
        yield return Waits.RealSeconds(PatientSeconds);
        if (checks.IsOver)
            yield break;
        AppScene.instance!.ShowConnectingView(background: false, black: true).OfferWayBack(() => CloseByBackKey());
        TapEnable();
    }

    private void Stop()
    {
        HideViews();
        TapEnable();
        StartButton.Interactable = true;
    }
}
