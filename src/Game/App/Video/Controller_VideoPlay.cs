using Game.Framework;
using Game.Ui;

namespace Game.App;

/// <summary>A film that the player can skip by holding a finger on it. Some can only be skipped after they have been watched once.</summary>
public sealed class Controller_VideoPlay : VideoPlayManager, IBackKeyScene
{
    // Set by the template
    public Image Image_gauge = null!;
    public Group _CanvasGroup = null!;
    public LongPressGetValue LPGV = null!;

    private string _film = "Unknown";
    private SkipGauge? _gauge;

    /// <summary>If true, the film can only be skipped after it was watched to its end once. Must be set before the film is loaded.</summary>
    public bool isVideoFirstNotSkip { get; set; }

    private string WatchedKey => $"int_VideoFlg_Watch_{_film}";

    /// <summary>If the film in the bundle is damaged, the one on the web is used.</summary>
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

    /// <summary>Asks whether to skip the film, unless it has to be watched.</summary>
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
