using System.Collections;
using Game.App;
using Game.Backend;
using Game.Framework;
using Game.Story;
using Game.Ui;

namespace Game.Title;

/// <summary>The title: the ship on the river, and the button that starts the game after all checks.</summary>
public sealed partial class SM_Title : SceneBaseManager, IBackKeyScene
{
    private const float HeaderSeconds = 0.1f;
    private const float ArrivalSeconds = 0.6f;

    // Set by the scene file
    public Text TextUserID = null!;
    public Text TextVersion = null!;
    public Text TextCopyright = null!;
    public MaintenanceChecker MaintenanceChecker = null!;
    public VersionChecker VersionChecker = null!;
    public NetworkTextManager GC_NetworkTextManager = null!;
    public ButtonAssetBundle buttonAssetBundle = null!;
    public TitleAnimation titleAnimation = null!;

    /// <summary>Covers the screen until the texts are there.</summary>
    public Image spFadeObj = null!;
    public Image imgLogo = null!;

    public override void ActionAfterCSVLoadisComplete()
    {
        fadeInOut(fadeIn: true, ArrivalSeconds);
        Run(PlayBGM_TitleLogo());
        if (AWS_APIManager.GetUserID() != "")
            Run(CheckPlayEnable());
    }

    protected override void OnCreated() => PPManager.isPauseEs3Save = true;

    protected override void OnStart()
    {
        AppScene.HeaderMng?.SetHeaderEnable(false, HeaderSeconds);
        AudioManager.AudioManagerInstance?._SetData_BGM(MusicName, RegisteredMusicVolume, loop: true);
        Run(IEnumerator_InitTitle());
        ViewAppInformation();
        ViewUserInformation();
        EaseSaveSetting();
    }

    private IEnumerator IEnumerator_InitTitle()
    {
        yield return Waits.Until(() => AWS_APIManager.AWS_APIManagerInstance is not null);
        titleAnimation.ChangeTitle(StageDataManager.Instance?.GetTitleStillInfo() ?? 0);
    }

    private void ViewAppInformation()
    {
        TextVersion.Value = $"Ver:{AppInfo.Version}";
        TextCopyright.Value = "© 歲時號影戲團";
    }

    private void ViewUserInformation() => TextUserID.Value = $"ID:{AWS_APIManager.GetUserID()}";

    /// <summary>Checks whether this device still owns the save, and then uploads what the back end does not have yet.</summary>
    private IEnumerator CheckPlayEnable()
    {
        AWS_APIManager backend = AWS_APIManager.AWS_APIManagerInstance!;
        yield return Waits.Seconds(ArrivalSeconds);     // the title should appear first
        yield return Waits.Until(() => backend._PlayEnableCheck);
        if (backend._PlayEnable)
            yield return backend.StartUploading();
        if (!backend._PlayEnable)                       // the upload checks again
            ShowCanNotPlay();
    }
}
