using System.Numerics;

namespace Game.App;

public sealed partial class AppScene
{
    private LoadingView? _loading;
    private OverflowNotice? _notice;

    /// <summary>Set when "connecting" or "now loading" is shown, and cleared when any loading view is hidden.</summary>
    public bool isShowLoadingView { get; set; }

    public bool isEnableLodingView => _loading.Exists() && _loading.Node.ActiveInTree;

    public bool OffersWayBack => _loading.Exists() && _loading.WayBack.Node.ActiveInTree;

    public LoadingView ShowConnectingView(bool background, bool black)
    {
        LoadingView view = ShowLoadingView(background, isConnecting: true);
        view.ShowConnecting(true, black);
        return view;
    }

    public LoadingView ShowNowLoadingView(bool background)
    {
        LoadingView view = ShowLoadingView(background);
        view.ShowNowLoad(true);
        return view;
    }

    /// <summary>A separate view. The caller keeps it and removes it with <see cref="HideLoadingView"/>.</summary>
    public LoadingView ShowDownloadAssetbundleView(bool download, bool nowLoading, bool background)
    {
        LoadingView view = CreateLoadingView(background);
        view.ShowDownloadAssetbundle(download, nowLoading, background);
        return view;
    }

    /// <summary>A single call ends the view, however often it was shown before.</summary>
    public void HideLoadingAndConnectingView(bool destroy)
    {
        isShowLoadingView = false;
        if (!_loading.Exists())
            return;
        if (!destroy)
        {
            _loading.Node.Active = false;
            return;
        }
        _loading.Node.Destroy();
        _loading = null;
    }

    public void HideLoadingView(ref LoadingView? view)
    {
        isShowLoadingView = false;
        if (view.Exists())
            view.Node.Destroy();
        view = null;
    }

    /// <summary>Shows a line of text for a short time, replacing the previous one. Returns for how many seconds.</summary>
    public float ShowOverflowNotice(string text)
    {
        EndNotice();
        _notice = Template.Of("OverflowNotice").Create(goCanvasPopup).Get<OverflowNotice>()!;
        return _notice.StartAnimation(text, EndNotice);
    }

    private void EndNotice()
    {
        if (_notice.Exists())
        {
            _notice.StopAnimation();
            _notice.Node.Destroy();
        }
        _notice = null;
    }

    private LoadingView ShowLoadingView(bool background, bool isConnecting = false)
    {
        if (!_loading.Exists())
            _loading = CreateLoadingView(background);
        if (!background)
        {
            _loading.Node.Active = true;
            _loading.Node.Index = int.MaxValue;
        }
        isShowLoadingView = true;
        _loading.InitALLUIHide(keepsConnecting: isConnecting);
        _loading.ShowBackground(background);
        return _loading;
    }

    private LoadingView CreateLoadingView(bool background)
    {
        Node parent = background ? _popup!.goCanvasPopup_Back : _popup!.goCanvasPopup;
        Node view = Template.Of("LoadingView").Create(parent);
        view.Index = background ? 0 : int.MaxValue;
        view.AnchoredPosition = Vector2.Zero;
        view.SizeDelta = Vector2.Zero;
        return view.Get<LoadingView>()!;
    }
}
