using System.Collections;
using Game.Framework;
using Game.Ui;

namespace Game.App;

/// <summary>
/// Every change of scene: fade to black, loading scene, fade in. A request for the scene that is already pending is ignored; one for another scene replaces it.
/// </summary>
public sealed partial class SceneLoadManager : ExtendedBehaviour
{
    public const float DEFAULT_MOVE_LOADSCENE_WAIT = 0.25f;
    public const float DEFAULT_MOVE_NEXTSCENE_WAIT = 0.5f;
    private const float MusicFadeSeconds = 0.5f;

    /// <summary>The only changes of scene during which the music continues.</summary>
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

    /// <summary>True from a request until the loading scene opens. Timers pause meanwhile.</summary>
    public bool isSceneLoading { get; set; }

    /// <summary>True from a request until the new scene is completely open.</summary>
    public bool IsOnTheWay => _next != SceneName.None || _leaving is { IsOver: false } || _arrival is { IsOver: false };

    public float NextSceneWaitTime { get; private set; } = DEFAULT_MOVE_NEXTSCENE_WAIT;

    public float LoadCompletionWaitTime { get; set; } = DEFAULT_MOVE_LOADSCENE_WAIT;

    public static SceneName GetActiveSceneName() => Enum.TryParse(Scenes.Active, out SceneName name) ? name : SceneName.None;

    public SceneName GetBeforeSceneName() => _before;

    /// <summary>The pending scene; None if there is no change.</summary>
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
        if (!MusicGoesOn.Contains((_before, target)) && AudioManager.AudioManagerInstance is { } sound)
        {
            sound.StopBGM(MusicFadeSeconds);
            sound.IsMusicOver = true;
        }
        NextSceneWaitTime = fadeInTime;
        LoadCompletionWaitTime = DEFAULT_MOVE_LOADSCENE_WAIT;
        Leave(fadeOutTime, OpenLoadingScene);
    }

    /// <summary>
    /// Reloads the current scene, for example after an error of the server. If another scene is already being loaded, nothing happens, because that will read
    /// all saved values anyway.
    /// </summary>
    public void RefreshThisScene()
    {
        if (_next == SceneName.None)
            LoadScene(GetActiveSceneName());
    }

    /// <summary>Opens the pending scene, from the loading scene.</summary>
    public void LoadScene_NextScene(float fadeOutTime)
    {
        LoadCompletionWaitTime = NextSceneWaitTime;
        MoveOn(fadeOutTime);
    }

    /// <summary>Returns to the previous scene, without the loading scene.</summary>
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
        isSceneLoading = false;                         // may still be set by a request that was replaced by this change
        AppScene.instance?.HideLoadingAndConnectingView(destroy: true);
        Scenes.Open(scene.ToString());
    }

    private void SceneLoaded(string name)
    {
        AppScene.instance?.InitCanvasCamera();
        if (_leaving is { IsOver: false })              // another scene was requested while this one was about to open
        {
            Taps.Block(this);                           // the first block has ended with the old scene
            return;
        }
        C_FadeMng.FadeInBlack(LoadCompletionWaitTime);
        _arrival = Run(Arrive());
    }

    private void SceneUnloaded(string name)
    {
        AppScene.instance?.InitCanvasCamera();
        AudioManager.AudioManagerInstance?.IsMusicOver = false;
    }

    /// <summary>Measures the time itself instead of waiting for the fade: scenes use the same overlay, and an interrupted fade never calls back.</summary>
    private void Leave(float fadeOutTime, Action open)
    {
        _arrival?.Stop();
        _leaving?.Stop();
        Taps.Block(this);                               // ends with the scene
        if (fadeOutTime > 0f)
            C_FadeMng.FadeOutBlack(fadeOutTime);
        _leaving = Run(OpenAfter(fadeOutTime, open));
    }

    private static IEnumerator OpenAfter(float seconds, Action open)
    {
        if (seconds > 0f)
            yield return Waits.Seconds(seconds);
        open();
    }

    private IEnumerator Arrive()
    {
        using var taps = Taps.Block();                  // until the scene's checks have started, which would ignore a tap
        yield return Waits.Seconds(LoadCompletionWaitTime);
        Tree.Tagged(GlobalData.Tag_SceneManager)?.Get<SceneBaseManager>()?.SceneLoadCompletion();
        yield return null;
    }
}
