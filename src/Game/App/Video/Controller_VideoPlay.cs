using Game.Framework;
using Game.Ui;

namespace Game.App;

/// <summary>A film that the player can skip by holding a finger on it. Some must have been seen once before.</summary>
public sealed class Controller_VideoPlay : VideoPlayManager, IBackKeyScene
{
    // Set by the template
    public Image Image_gauge = null!;
    public Group _CanvasGroup = null!;
    public LongPressGetValue LPGV = null!;

    private string _film = "Unknown";
    private SkipGauge? _gauge;

    /// <summary>It can only be skipped after it was once watched to its end. Set it before the film is loaded.</summary>
    public bool isVideoFirstNotSkip { get; set; }

    private string WatchedKey => $"int_VideoFlg_Watch_{_film}";

    /// <summary>A film that is damaged in its bundle may be sound on the web.</summary>
    public void LoadVideoClip(string name, string path)
    {
        _film = name;
        ScVideoClipSet(name, path);
        if (MainVideoPlayer is { HasSource: true, Error: not null, Url: "" })
            ScVideoClipSet(name, $"{ServerAddresses.Current.VideoHost}{name}.mp4");
    }

    public void PlayVideoClip(Action endAction, bool checkSkip, float startSeconds, bool stopsMusic)
    {
        if (stopsMusic)
            AudioManager.AudioManagerInstance?.StopBGM(0f);
        ScVideoPlay(checkSkip, startSeconds, endAction + MarkWatched);
    }

    /// <summary>Asks whether to skip the film, unless it must be watched.</summary>
    bool IBackKeyScene.CloseByBackKey()
    {
        if (GC_PopupController.isHavePopupShowing)
            return false;
        if (_gauge is not null && VideoPlayMode(enumPlayMode.Pause))
            ShowPopUp_Skip();
        return true;
    }

    protected override void OnCreated() => BackKeyManager.Instance?.Cover = this;

    protected override void OnStart()
    {
        _CanvasGroup.Alpha = 0f;
        if (!isVideoFirstNotSkip || PPManager.GetBool(WatchedKey))
            _gauge = new SkipGauge(_CanvasGroup, Image_gauge, LPGV);
    }

    protected override void OnUpdate(float delta)
    {
        if (_gauge?.IsFilledBy(delta) != true)
            return;
        _gauge = null;
        VideoEnd();
    }

    private void MarkWatched()
    {
        if (isVideoFirstNotSkip)
            PPManager.SetBool(WatchedKey, true, autoSync: true);
    }
}
