using System.Collections;
using Game.Framework;
using Game.Ui;

namespace Game.App;

/// <summary>
/// Downloads bundles before an action that needs them. On a button, a tap starts this. Code that adds the component to a node of its own calls
/// <see cref="AddLoadingAssetBundle"/>; the component then removes itself at the end.
/// </summary>
public sealed class ButtonAssetBundle : ButtonElastic
{
    private const float QuestionClosingSeconds = 0.5f;

    // Set by the scene file
    public List<string> m_ListAssetBundle = [];

    /// <summary>If false, the action follows at once, whether the bundles are there or not.</summary>
    public bool AlwayShowConfirmSize = true;
    public bool isShowDownloadingView = true;
    public bool isShowNowloading;
    public bool isShowBackground = true;

    private Routine? _run;
    private LoadingView? _view;

    /// <summary>If set, called on a tap instead of the check. The handler must start the check itself with <see cref="isDone"/>.</summary>
    public event Action? invokeBeforeMethod;

    /// <summary>Raised once when the bundles are there.</summary>
    public event Action? invokeAfterMethod;

    /// <summary>The size, in MiB, from which the player is asked.</summary>
    private static int AskFrom => IsInGallery ? 50 : 20;

    /// <summary>The limit is higher in the gallery, where each bundle is only one of many things to look at.</summary>
    private static bool IsInGallery => SceneLoadManager.GetActiveSceneName() == SceneName.Gallery;

    /// <summary>Calls the action when all of these bundles are open. If they already are, it is called immediately.</summary>
    public void AddLoadingAssetBundle(Action action, IEnumerable<string> names, bool isConnectionView = false, bool showNowloading = true)
    {
        m_ListAssetBundle = [.. names];
        isShowDownloadingView = false;
        isShowNowloading = showNowloading;
        isShowBackground = false;
        invokeAfterMethod = () =>
        {
            action();
            Destroy();
        };
        isDone(isConnectionView);
    }

    /// <summary>Starts the check, or restarts it.</summary>
    public void isDone(bool isConnectionView)
    {
        _run?.Stop();
        _run = Run(LoadAndAct(isConnectionView));
    }

    /// <summary>The same as a tap.</summary>
    [FromContent]
    public void ForceClicked()
    {
        if (!Interactable)
            return;
        Interactable = false;
        if (invokeBeforeMethod is { } before)
            before();
        else
            isDone(isConnectionView: true);
    }

    public override void OnPointerDown(Pointer pointer)
    {
        if (IsInteractable && !IsTweening)
            AudioManager.PlaySound("button");
        base.OnPointerDown(pointer);
    }

    protected override void OnCreated() => Clicked += ForceClicked;

    private static void HideConnecting() => AppScene.instance?.HideLoadingAndConnectingView(destroy: true);

    private IEnumerator LoadAndAct(bool isConnectionView)
    {
        bool isReady = !AlwayShowConfirmSize;
        if (AssetBundleDownloader.Instance!.CheckLoadedAssetBundles(m_ListAssetBundle))
        {
            Interactable = true;
            HideConnecting();
            isReady = true;
        }
        if (!isReady)
        {
            bool isSeen = isConnectionView || isShowNowloading || isShowDownloadingView;
            IEnumerator loading = Load(isConnectionView, () => isReady = true);
            yield return isSeen ? ServerWait.Cancellable(this, loading) : loading;
        }
        if (!isReady)
        {
            Interactable = true;
            yield break;
        }
        Action? after = invokeAfterMethod;
        invokeAfterMethod = null;
        after?.Invoke();
    }

    /// <summary>Removes its own loading view at the end, even if the button is destroyed meanwhile.</summary>
    private IEnumerator Load(bool isConnectionView, Action then)
    {
        try
        {
            if (isConnectionView)
                AppScene.instance!.ShowConnectingView(background: false, black: true);
            bool isCurrent = false;
            string error = "";
            AssetBundleDownloader.Instance!.CheckCRCOfAssetBundles(m_ListAssetBundle, (current, problem) => (isCurrent, error) = (current, problem));
            if (error != "")
            {
                BundleDownload.ShowError(error, then: null);
                yield break;
            }
            if (!isCurrent)
            {
                bool isAccepted = false;
                yield return BundleDownload.Ask(m_ListAssetBundle, AskFrom, answer => isAccepted = answer, QuestionClosingSeconds);
                if (!isAccepted)
                    yield break;
                HideConnecting();
                _view = AppScene.instance!.ShowDownloadAssetbundleView(isShowDownloadingView, isShowNowloading, isShowBackground);
            }
            string? failure = null;
            yield return BundleDownload.Run(m_ListAssetBundle, _view, problem => failure = problem);
            if (failure is null)
                then();
            else
                BundleDownload.ShowError(failure, IsInGallery ? null : _ => SceneLoadManager.Instance!.LoadScene_PreviousScene());
        }
        finally
        {
            if (isConnectionView)
                HideConnecting();
            if (_view is not null)
                AppScene.instance?.HideLoadingView(ref _view);
        }
    }
}
