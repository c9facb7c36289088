using System.Collections;
using Game.Framework;
using Game.Ui;

namespace Game.App;

/// <summary>
/// The manager of a scene. Each scene is started by two calls that come in either order: one when its sheets can be read, and one after
/// the fade-in, when this device may still play this save and the day has not turned.
/// </summary>
public abstract partial class SceneBaseManager : ExtendedBehaviour
{
    private const float RetrySeconds = 1f;

    private readonly Dictionary<string, string> _uiTexts = new(StringComparer.Ordinal);
    private readonly HashSet<string> _textSheets = [];
    private bool _isCheckChangeDey = true;
    private Routine? _resumeCheck;

    /// <summary>The scene's cameras, canvases and panels: those beside this manager, unless the scene file names others.</summary>
    public SceneMainObject SceneObject { get => field ??= Get<SceneMainObject>()!; set; } = null!;

    /// <summary>Suspends the day check after a resume, for instance while an animation must not be interrupted.</summary>
    public bool isSetCheckChangeDey { set => _isCheckChangeDey = value; }

    /// <summary>The scene's start after the fade-in and the checks.</summary>
    public virtual void EventsAfterSceneLoadCompletion()
    {
    }

    /// <summary>The scene's start once its sheets are there.</summary>
    public virtual void ActionAfterCSVLoadisComplete()
    {
    }

    [FromContent]
    public void MoveTo(SceneName scene) => SceneLoadManager.Instance?.LoadScene(scene);

    /// <summary>The header of a room that lies off the lobby.</summary>
    protected void ShowHeader(HeaderManager.HeaderTitle title)
    {
        if (AppScene.HeaderMng is not { } header)
            return;
        header.InitHeaderMode_Common();
        header.SetHeaderTitle(title);
        header.AddBackAction = () => MoveTo(SceneName.Home);
    }

    /// <summary>The scene has faded in. The title never goes on from here: it has checks of its own.</summary>
    public void SceneLoadCompletion() => Run(CheckDataLinkageVersion(mayPlay =>
    {
        if (!mayPlay)
            return;
        CheckChangeDey();
        EventsAfterSceneLoadCompletion();
    }));

    /// <summary>Whether this save still belongs to this device, now and as long as the scene is open. When another one has taken it over, play ends here.</summary>
    public IEnumerator CheckDataLinkageVersion(Action<bool> result)
    {
        if (SceneLoadManager.GetActiveSceneName() == SceneName.Title || AppScene.Features is not { } features)
            yield break;
        if (SceneLoadManager.Instance?.GetNextSceneName() == SceneName.Title)
        {
            result(true);                                   // on the way there, where the save can be fetched back
            yield break;
        }
        yield return features.CheckDataLinkageVersion(mayPlay =>
        {
            result(mayPlay);
            if (!mayPlay)
                ShowCanNotPlay();
        });
    }

    /// <summary>The day check after a resume; it waits until nothing is open that it would tear down.</summary>
    public void Call_CheckChangeDey()
    {
        if (GC_PopupController.isHavePopupShowing || GC_PopupController.isShowCustomPopup || !_isCheckChangeDey)
            _resumeCheck = Run(CheckLater());
        else
            CheckChangeDey();
    }

    /// <summary>Adds texts from a sheet; what is there already stays.</summary>
    public void Set_UIText_Via_Tag(string tag, string sheet) => Merge($"{tag}/{sheet}", TextLoader.LoadToDictionary(tag, sheet));

    public string Get_UIText(string key)
    {
        if (_uiTexts.TryGetValue(key, out string? text))
            return text.Replace('@', '\n');
        if (_textSheets.Count > 0)                          // else the sheets are not there yet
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

    /// <summary>Another device has the save. The player can bring it back from there, which begins at the title, or leave; the back key does neither.</summary>
    protected static void ShowCanNotPlay() => TextLoader.Caches("appcommon", "AppCommon_DataLinkage", () =>
    {
        AppScene.instance?.HideLoadingAndConnectingView(destroy: true);     // nothing is loading any more
        TapEnable();                                        // the scene may not have come so far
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
