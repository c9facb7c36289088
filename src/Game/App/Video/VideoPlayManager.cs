using System.Collections;
using Game.Framework;
using Game.Ui;

namespace Game.App;

/// <summary>
/// Plays a film over the whole scene. Whether it ends, is skipped or cannot be played, its callback is called exactly once, and nothing is left on the screen.
/// </summary>
public partial class VideoPlayManager : ExtendedBehaviour
{
    private const float LoadingSeconds = 0.5f;
    private const float EndSeconds = 0.5f;

    // Set by the template
    public Camera VideoPlayerCamera = null!;
    public FilmPlayer MainVideoPlayer = null!;
    public Group cgVideoCanvas = null!;

    /// <summary>If false, the sound fades out with the picture at the end.</summary>
    protected bool isSkipCheck = true;
    protected Action? VideoEndAction;

    private Camera? _mainCamera;
    private Camera? _uiCamera;
    private float _startTime;
    private bool _isStarted;
    private bool _isLoadingShown;
    private bool _isEnding;

    public enum enumPlayMode
    {
        Play = 0,
        Pause = 1,
        End = 2,
    }

    public Camera? MainCamera => SceneCamera.Keep(ref _mainCamera, SceneCamera.Main);

    public Camera? UICamera => SceneCamera.Keep(ref _uiCamera, SceneCamera.UI);

    /// <summary>Prepares a film: from a file if the path is an address, otherwise from the bundle with this name.</summary>
    public void ScVideoClipSet(string fileName, string filePath)
    {
        cgVideoCanvas.Node.Active = true;
        cgVideoCanvas.BlocksTaps = false;
        MainVideoPlayer.Pause();
        VideoAudioSetting();
        if (IsAddress(filePath))
        {
            MainVideoPlayer.Prepare(filePath, fileName);
            return;
        }
        string bundle = fileName.ToLowerInvariant();
        MainVideoPlayer.Prepare(AssetBundleLoader.Load<Template>(bundle, filePath), AssetBundleLoader.Load<SoundClip>(bundle, filePath));
    }

    /// <param name="checkSkip">If false, the sound fades out with the picture at the end.</param>
    public void ScVideoPlay(bool checkSkip, float startTime, Action? endAction)
    {
        _startTime = startTime;
        isSkipCheck = checkSkip;
        EnableVideoCamera(true);
        VideoEndAction = () =>
        {
            cgVideoCanvas.BlocksTaps = false;
            EnableVideoCamera(false);
        };
        VideoEndAction += endAction;
        MainVideoPlayer.EndReached += VideoEnd;
        MainVideoPlayer.Failed += VideoError;
        Run(IE_VideoPlay());
    }

    /// <summary>Returns whether the mode has changed anything.</summary>
    public bool VideoPlayMode(enumPlayMode mode)
    {
        switch (mode)
        {
            case enumPlayMode.Play:
                PlayVideoVolume();
                MainVideoPlayer.Play();
                if (_startTime > 0f)
                    MainVideoPlayer.Time = _startTime;
                cgVideoCanvas.BlocksTaps = true;
                return true;
            case enumPlayMode.Pause:
                if (!MainVideoPlayer.IsPlaying)
                    return false;
                MainVideoPlayer.Pause();
                return true;
            default:
                MainVideoPlayer.Clear();
                return true;
        }
    }

    /// <summary>Fades the film out and calls the callback.</summary>
    public void VideoEnd()
    {
        if (_isEnding)
            return;
        _isEnding = true;
        cgVideoCanvas.BlocksTaps = false;
        if (!isSkipCheck && MainVideoPlayer.IsPlaying)
            Tween.To(Node, () => MainVideoPlayer.Volume, volume => MainVideoPlayer.Volume = volume, 0f, EndSeconds, Ease.InSine);
        cgVideoCanvas.FadeTo(0f, EndSeconds, Ease.InSine).OnDone(LeadOn);
    }

    /// <summary>Called if the film cannot be played, or not to its end. The player is not told: the game continues.</summary>
    public void VideoError(string message)
    {
        if (_isEnding || !_isStarted)                   // without a network, the player is asked what to do
            return;
        _isEnding = true;
        HideLoading();
        LeadOn();
    }

    /// <summary>Switches between the film's camera and those of the scene below.</summary>
    public void EnableVideoCamera(bool isEnabled)
    {
        VideoPlayerCamera.Enabled = isEnabled;
        UICamera?.Enabled = !isEnabled;
        MainCamera?.Enabled = !isEnabled;
    }

    /// <summary>Mutes the film until it plays.</summary>
    public void VideoAudioSetting() => MainVideoPlayer.Volume = 0f;

    /// <summary>Sets the usual volume of music.</summary>
    public void PlayVideoVolume() => MainVideoPlayer.Volume = AudioManager.AudioManagerInstance?.fMasterBGMVolume ?? 1f;

    protected virtual void ShowPopUp_Skip() =>
        Ask(GlobalText.Get_Common("Popup_MovieSkip"), "btn_no", "btn_yes", () => Tween.Call(Node, 0.5f, MainVideoPlayer.Play).Unscaled(), VideoEnd);

    protected virtual void ShowPopUp_NotReachable() => Ask(GlobalText.Get_Common("NotReachableText"), "btn_no", "btn_yes", ReloadVideoPlay, VideoEnd);

    protected void ReloadVideoPlay()
    {
        MainVideoPlayer.PrepareAgain();
        Run(IE_VideoPlay());
    }

    private static bool IsAddress(string path) =>
        path.StartsWith("http", StringComparison.Ordinal) || path.StartsWith("C:", StringComparison.Ordinal) || path.StartsWith("D:", StringComparison.Ordinal);

    /// <summary>Behind the popup, the film is darkened and blurred like a scene.</summary>
    private void Ask(string text, string closeButton, string firstButton, Action onClose, Action onFirst)
    {
        Canvas screen = Get<Canvas>()!;
        screen.Picture = ScreenPicture.Main;
        GC_PopupController.ShowPopupText(Popup.S, GlobalText.Get_Common("Info_Title"), text, closeButton, firstButton, button =>
        {
            screen.Picture = ScreenPicture.UI;
            (button == PopupCallback.ButtonClose ? onClose : onFirst)();
        }, PopupCloseMode.AutoSingle);
    }

    private IEnumerator IE_VideoPlay()
    {
        if (_isStarted)
            yield break;
        _isStarted = true;
        if (MainVideoPlayer.Url.StartsWith("http", StringComparison.Ordinal) && !Network.IsReachable)
        {
            _isStarted = false;
            ShowPopUp_NotReachable();
            yield break;
        }
        using IDisposable taps = Taps.Block();
        AppScene.instance?.ShowNowLoadingView(background: true);
        _isLoadingShown = true;
        yield return Waits.Seconds(LoadingSeconds);
        if (MainVideoPlayer.Error is { } early)                 // it had failed before the handler was added
            VideoError(early);
        yield return Waits.Until(() => MainVideoPlayer.IsPrepared || _isEnding);
        HideLoading();
        if (!_isEnding)
            VideoPlayMode(enumPlayMode.Play);
    }

    private void HideLoading()
    {
        if (_isLoadingShown)
            AppScene.instance?.HideLoadingAndConnectingView(destroy: true);
        _isLoadingShown = false;
    }

    private void LeadOn()
    {
        VideoPlayMode(enumPlayMode.End);
        VideoEndAction?.Invoke();
    }
}
