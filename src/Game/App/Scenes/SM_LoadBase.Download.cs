using System.Collections;
using Game.Framework;

namespace Game.App;

public abstract partial class SM_LoadBase
{
    /// <summary>The size from which the player is asked.</summary>
    private const int AskFromMegabytes = 20;

    private LoadingView? _view;

    private IEnumerator Download(string[] names, SceneName target)
    {
        AssetBundleDownloader.Instance!.Expect(names);
        names = BundleDownload.Wanted(names);
        if (names.Length > 0)
        {
            yield return WaitForInternetAndNTPtime();
            AppScene.instance!.ShowConnectingView(background: false, black: true);
            (bool mustDownload, string missing) = (false, "");
            AssetBundleDownloader.Instance!.CheckCRCOfAssetBundles(names, (isCurrent, error) => (mustDownload, missing) = (!isCurrent, error));
            if (missing != "")
            {
                ShowError(missing);
                yield break;
            }
            if (mustDownload)
            {
                bool isAccepted = false;
                yield return BundleDownload.Ask(names, AskFromMegabytes, answer => isAccepted = answer);
                if (!isAccepted)
                {
                    BackToPreviousScene();
                    yield break;
                }
                img_Bg.FadeTo(1f, 0.3f, Ease.Linear);
            }
            AppScene.instance.HideLoadingAndConnectingView(destroy: true);
            _view = AppScene.instance.ShowDownloadAssetbundleView(mustDownload, nowLoading: !mustDownload, background: mustDownload);
            string? problem = null;
            yield return BundleDownload.Run(names, _view, error => problem = error);
            if (problem is not null)
            {
                ShowError(problem);
                yield break;
            }
            AppScene.instance.HideLoadingView(ref _view);
        }
        yield return DownloadCompleteEvent(target);
        MoveNextScene(0);
    }

    private void ShowError(string error)
    {
        AppScene.instance!.HideLoadingAndConnectingView(destroy: true);
        BundleDownload.ShowError(error, _ =>
        {
            AppScene.instance.HideLoadingView(ref _view);
            BackToPreviousScene();
        });
    }
}
