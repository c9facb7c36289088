using System.Collections;
using Game.Framework;
using Game.Ui;

namespace Game.App;

/// <summary>
/// The manager of a scene. Two methods start the scene, in either order: one is called when its sheets are loaded, the other after the fade-in, if this device
/// may still play this save.
/// </summary>
public abstract partial class SceneBaseManager : ExtendedBehaviour
{
    private const float RetrySeconds = 1f;

    private readonly Dictionary<string, string> _uiTexts = new(StringComparer.Ordinal);
    private readonly HashSet<string> _textSheets = [];
    private bool _isCheckChangeDey = true;
    private Routine? _resumeCheck;

    /// <summary>The scene's cameras, canvases and panels. By default this is the component beside this manager; the scene file can set another one.</summary>
    public SceneMainObject SceneObject { get => field ??= Get<SceneMainObject>()!; set; } = null!;

    /// <summary>Suspends the day check after the game was in the background, for example during an animation that must not be interrupted.</summary>
    public bool isSetCheckChangeDey { set => _isCheckChangeDey = value; }

    /// <summary>Called after the fade-in, if this device may still play this save. The day check may still be running.</summary>
    public virtual void EventsAfterSceneLoadCompletion()
    {
    }

    /// <summary>Called when the scene's sheets are loaded.</summary>
    public virtual void ActionAfterCSVLoadisComplete()
    {
    }

    [FromContent]
    public void MoveTo(SceneName scene) => SceneLoadManager.Instance?.LoadScene(scene);

    /// <summary>Shows the header for a scene that is reached from the lobby.</summary>
    protected void ShowHeader(HeaderManager.HeaderTitle title)
    {
        if (AppScene.HeaderMng is not { } header)
            return;
        header.InitHeaderMode_Common();
        header.SetHeaderTitle(title);
        header.AddBackAction = () => MoveTo(SceneName.Home);
    }

    /// <summary>Called when the scene has faded in. Never continues in the title, which has its own checks.</summary>
    public void SceneLoadCompletion() => Run(CheckDataLinkageVersion(mayPlay =>
    {
        if (!mayPlay)
            return;
        CheckChangeDey();
        EventsAfterSceneLoadCompletion();
    }));

    /// <summary>
    /// Calls back with whether this save still belongs to this device, now and as long as the scene is open. If another device has taken it over, the player
    /// cannot continue here.
    /// </summary>
    public IEnumerator CheckDataLinkageVersion(Action<bool> result)
    {
        if (SceneLoadManager.GetActiveSceneName() == SceneName.Title || AppScene.Features is not { } features)
            yield break;
        if (SceneLoadManager.Instance?.GetNextSceneName() == SceneName.Title)
        {
            result(true);                                   // on the way to the title, where the save can be fetched back
            yield break;
        }
        yield return features.CheckDataLinkageVersion(mayPlay =>
        {
            result(mayPlay);
            if (!mayPlay)
                ShowCanNotPlay();
        });
    }

    /// <summary>The day check after the game was in the background. It waits until nothing is open that it would close.</summary>
    public void Call_CheckChangeDey()
    {
        if (GC_PopupController.isHavePopupShowing || GC_PopupController.isShowCustomPopup || !_isCheckChangeDey)
            _resumeCheck = Run(CheckLater());
        else
            CheckChangeDey();
    }

    /// <summary>Adds the texts of a sheet. Existing ones are not replaced.</summary>
    public void Set_UIText_Via_Tag(string tag, string sheet) => Merge($"{tag}/{sheet}", TextLoader.LoadToDictionary(tag, sheet));

    public string Get_UIText(string key)
    {
        if (_uiTexts.TryGetValue(key, out string? text))
            return text.Replace('@', '\n');
        if (_textSheets.Count > 0)                          // otherwise the sheets are not loaded yet
            TextLoader.ReportMissing($"{Scenes.Active}: {string.Join(", ", _textSheets)}", key);
        return "UIText Dictionary";
    }

    protected override void OnPause(bool isPaused)
    {
        if (isPaused)
            _resumeCheck?.Stop();
        else if (!IsRetryShown)
            Call_CheckChangeDey();
    }

    protected override void OnDestroyed() => AudioManager.AudioManagerInstance?.UnloadAllAudio();

    /// <summary>
    /// Called when another device has taken over the save. The player can fetch it back, which starts at the title, or quit; the back key does neither.
    /// </summary>
    protected static void ShowCanNotPlay() => TextLoader.Caches("appcommon", "AppCommon_DataLinkage", () =>
    {
        AppScene.instance?.HideLoadingAndConnectingView(destroy: true);     // nothing is being loaded any more
        string text = TextLoader.LoadText("appcommon", "AppCommon_DataLinkage", "CanNotPlay");
        GC_PopupController.ShowPopupText(PopupType.M, GlobalText.Get_Common("Info_Title"), text, "", GlobalText.Get_Common("Popup_DataLinkage"),
            GlobalText.Get_Common("btn_leave"), button =>
            {
                if (button != PopupCallback.Button1)
                    Device.Current.Quit();
                else if (SceneLoadManager.GetActiveSceneName() == SceneName.Title)
                    ShowDataLinkagePopup();
                else
                    SceneLoadManager.Instance?.LoadScene(SceneName.Title);
            });
    });

    private void Merge(string sheet, Dictionary<string, string> texts)
    {
        _textSheets.Add(sheet);
        foreach ((string key, string text) in texts)
            _uiTexts.TryAdd(key, text);
    }

    private IEnumerator CheckLater()
    {
        yield return Waits.Seconds(RetrySeconds);
        Call_CheckChangeDey();
    }
}
