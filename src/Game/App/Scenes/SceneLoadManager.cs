using System.Collections;
using Game.Framework;
using Game.Ui;

namespace Game.App;

/// <summary>
/// Every change from one screen to another: out through black, through the loading scene, and in again. A request for the scene that is
/// pending already is ignored; one for another scene takes its place.
/// </summary>
public sealed partial class SceneLoadManager : ExtendedBehaviour
{
    public const float DEFAULT_MOVE_LOADSCENE_WAIT = 0.25f;
    public const float DEFAULT_MOVE_NEXTSCENE_WAIT = 0.5f;
    private const float MusicFadeSeconds = 0.5f;

    /// <summary>The only ways on which the music plays on.</summary>
    private static readonly (SceneName From, SceneName To)[] MusicGoesOn =
    [
        (SceneName.Title, SceneName.CampaignBonus),
        (SceneName.Home, SceneName.Mission),
        (SceneName.Mission, SceneName.Home),
    ];

    private static readonly Singleton<SceneLoadManager> One = new();

    public FadeMng C_FadeMng = null!;                   // set by the scene file

    private SceneName _before;
    private SceneName _next;
    private Routine? _leaving;
    private Routine? _arrival;

    public static SceneLoadManager? Instance => One.Instance;

    /// <summary>From a request until the loading scene is asked for. Timers rest meanwhile.</summary>
    public bool isSceneLoading { get; set; }

    /// <summary>From a request until the scene has finished opening.</summary>
    public bool IsOnTheWay => _next != SceneName.None || _leaving is { IsOver: false } || _arrival is { IsOver: false };

    public float NextSceneWaitTime { get; private set; } = DEFAULT_MOVE_NEXTSCENE_WAIT;

    /// <summary>A picture of the scene that was left, as long as the change may still ask something.</summary>
    public Photo? LastSeen { get; private set; }

    public float LoadCompletionWaitTime { get; set; } = DEFAULT_MOVE_LOADSCENE_WAIT;

    public static SceneName GetActiveSceneName() => Enum.TryParse(Scenes.Active, out SceneName name) ? name : SceneName.None;

    public SceneName GetBeforeSceneName() => _before;

    /// <summary>The pending target; none when no change is under way.</summary>
    public SceneName GetNextSceneName() => _next;

    public void LoadScene(SceneName target, float fadeTime = DEFAULT_MOVE_NEXTSCENE_WAIT) => LoadScene_SMLoad(target, fadeTime, fadeTime);

    public void LoadScene(SceneName target, float fadeOutTime, float fadeInTime) => LoadScene_SMLoad(target, fadeOutTime, fadeInTime);

    public void LoadScene_SMLoad(SceneName target, float fadeOutTime, float fadeInTime)
    {
        if (_next != SceneName.None && target == _next)
            return;
        isSceneLoading = true;
        _before = GetActiveSceneName();
        _next = target;
        if (!MusicGoesOn.Contains((_before, target)))
            AudioManager.AudioManagerInstance?.StopBGM(MusicFadeSeconds);
        TapDisable();
        LastSeen = GlobalAssetbundleSetting.LoadFromLocal() || _before is SceneName.None or SceneName.Load ? null : Device.Current.TakePhoto();
        NextSceneWaitTime = fadeInTime;
        LoadCompletionWaitTime = DEFAULT_MOVE_LOADSCENE_WAIT;
        Leave(fadeOutTime, OpenLoadingScene);
    }

    /// <summary>
    /// Reloads the active scene, as after an error of the server. If another one is already loading, nothing is needed: it will read everything that is saved.
    /// </summary>
    public void RefreshThisScene()
    {
        if (_next == SceneName.None)
            LoadScene(GetActiveSceneName());
    }

    /// <summary>From the loading scene on to the target.</summary>
    public void LoadScene_NextScene(float fadeOutTime)
    {
        LoadCompletionWaitTime = NextSceneWaitTime;
        MoveOn(fadeOutTime);
    }

    /// <summary>Back to where the player came from, past the loading scene.</summary>
    public void LoadScene_PreviousScene()
    {
        LoadCompletionWaitTime = DEFAULT_MOVE_LOADSCENE_WAIT;
        AssetBundleDownloader.Instance?.ExpectNothing();
        _next = _before;
        MoveOn(DEFAULT_MOVE_LOADSCENE_WAIT);
    }

    protected override void OnCreated() => One.Claim(this);

    protected override void OnStart()
    {
        Scenes.Loaded += SceneLoaded;
        Scenes.Unloaded += SceneUnloaded;
    }

    protected override void OnDestroyed()
    {
        Scenes.Loaded -= SceneLoaded;
        Scenes.Unloaded -= SceneUnloaded;
    }

    private void OpenLoadingScene()
    {
        GC_PopupController.GoWithScene();
        Tween.KillAll();
        Scenes.Open(nameof(SceneName.Load));
        isSceneLoading = false;
    }

    private void MoveOn(float fadeOutTime)
    {
        if (_next == SceneName.None)
            Open(SceneName.Title);
        else
            Leave(fadeOutTime, () => Open(_next));
    }

    private void Open(SceneName scene)
    {
        _next = SceneName.None;
        LastSeen = null;
        isSceneLoading = false;                         // set by a request that this way has replaced
        AppScene.instance?.HideLoadingAndConnectingView(destroy: true);
        Scenes.Open(scene.ToString());
    }

    private void SceneLoaded(string name)
    {
        AppScene.instance?.InitCanvasCamera();
        if (_leaving is { IsOver: false })              // asked for while this scene was about to open
            return;
        C_FadeMng.FadeInBlack(LoadCompletionWaitTime);
        _arrival = Run(Arrive());
    }

    private void SceneUnloaded(string name) => AppScene.instance?.InitCanvasCamera();

    /// <summary>It measures the time itself: scenes fade with the same cover, and a fade that is interrupted never ends.</summary>
    private void Leave(float fadeOutTime, Action open)
    {
        _arrival?.Stop();
        _leaving?.Stop();
        if (fadeOutTime > 0f)
            C_FadeMng.FadeOutBlack(fadeOutTime);
        _leaving = Run(OpenAfter(fadeOutTime, open));
    }

    private static IEnumerator OpenAfter(float seconds, Action open)
    {
        using var taps = Taps.Block();                  // the scene that leaves may still get its sheets and switch them on
        if (seconds > 0f)
            yield return Waits.Seconds(seconds);
        open();
    }

    private IEnumerator Arrive()
    {
        using var taps = Taps.Block();                  // until the scene's checks have begun: they would swallow a tap
        yield return Waits.Seconds(LoadCompletionWaitTime);
        Tree.Tagged(GlobalData.Tag_SceneManager)?.Get<SceneBaseManager>()?.SceneLoadCompletion();
        yield return null;
    }
}
