using System.Collections;
using System.Globalization;
using Game.Ui;

namespace Game.Framework;

public abstract partial class SM_LoadBase
{
    /// <summary>From this size on the player is asked.</summary>
    private const int AskFromMegabytes = 20;

    private LoadingView? _view;

    private IEnumerator Download(string[] names, SceneName target)
    {
        if (names.Length > 0)
        {
            yield return WaitForNetworkAndTime();
            AppScene.instance!.ShowConnectingView(background: false, black: true);
            AssetBundleDownloader bundles = AssetBundleDownloader.Instance!;
            (bool IsCurrent, string Error)? verdict = null;
            bundles.CheckCRCOfAssetBundles(names, (isCurrent, error) => verdict = (isCurrent, error));
            yield return Engine.Wait.Until(() => verdict is not null);
            if (verdict!.Value.Error != "")
            {
                AppScene.instance.HideLoadingAndConnectingView(destroy: true);
                ShowError(verdict.Value.Error);
                yield break;
            }
            bool mustDownload = !verdict.Value.IsCurrent;
            if (mustDownload)
            {
                bool? isAccepted = null;
                yield return AskForDownload(names, answer => isAccepted = answer);
                if (isAccepted != true)
                {
                    BackToPreviousScene();
                    yield break;
                }
                img_Bg.ColorTo(Color.White, 0.3f, Ease.Linear);
            }
            AppScene.instance.HideLoadingAndConnectingView(destroy: true);
            _view = AppScene.instance.ShowDownloadAssetbundleView(mustDownload, nowLoading: !mustDownload, background: mustDownload);
            DownloadingStatus status = DownloadingStatus.Waitting;
            bundles.DownloadAssetBundle(names, (progress, isComplete, error) => status = Report(status, progress, isComplete, error));
            yield return Engine.Wait.Until(() => status != DownloadingStatus.Waitting);
            if (status == DownloadingStatus.Fail)
                yield break;
            if (mustDownload)
                yield return Engine.Wait.Seconds(0.2f);
            AppScene.instance.HideLoadingView(ref _view);
            AppScene.instance.HideLoadingAndConnectingView(destroy: true);
        }
        yield return DownloadCompleteEvent(target);
        MoveNextScene(0);
    }

    /// <summary>Answers whether the player takes the download; a small one is not asked about.</summary>
    private static IEnumerator AskForDownload(string[] names, Action<bool> answer)
    {
        double? size = null;
        AssetBundleDownloader.Instance!.GetSizeMustDownload(names, megabytes => size = megabytes);
        yield return Engine.Wait.Until(() => size is not null);
        int whole = (int)Math.Ceiling(size!.Value);
        bool? isAccepted = whole < AskFromMegabytes ? true : null;
        if (isAccepted is null)
        {
            AppScene.instance!.HideLoadingAndConnectingView(destroy: true);
            string body = GlobalText.Get_Common("Body_ConfirmABDL").Replace("%s", string.Create(CultureInfo.InvariantCulture, $"{whole} MB"), StringComparison.Ordinal);
            GC_PopupController.ShowPopupText(Popup.S, GlobalText.Get_Common("Header_ConfirmABDL"), body, "btn_no", "btn_yes",
                (PopupCallback button) => isAccepted = button == PopupCallback.Button1, PopupCloseMode.AutoAll).Button_BackgroundCloseinteractable = false;
        }
        yield return Engine.Wait.Until(() => isAccepted is not null);
        yield return Engine.Wait.Seconds(0.2f);
        answer(isAccepted!.Value);
    }

    /// <summary>Only the first error counts, and nothing after it.</summary>
    private DownloadingStatus Report(DownloadingStatus status, float progress, bool isComplete, string? error)
    {
        if (status != DownloadingStatus.Waitting)
            return status;
        if (error is not null)
        {
            ShowError(error);
            return DownloadingStatus.Fail;
        }
        _view?.DownloadGageAdd(isComplete ? 1f : progress);
        return isComplete ? DownloadingStatus.Success : status;
    }

    private void ShowError(string error) =>
        GC_PopupController.ShowPopupText(Popup.S, "ERROR", $"ERROR: \n{error}", "btn_close", (PopupCallback _) =>
        {
            AppScene.instance!.HideLoadingView(ref _view);
            BackToPreviousScene();
        });
}
