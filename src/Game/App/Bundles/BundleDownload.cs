using System.Collections;
using System.Globalization;
using Game.Framework;

namespace Game.App;

/// <summary>Shared code for everything that downloads bundles while the player waits.</summary>
public static class BundleDownload
{
    private static readonly PerWorld<int> Latest = new(() => int.MaxValue);

    /// <summary>How long a full gauge stays visible.</summary>
    private const float MomentSeconds = 0.2f;

    /// <summary>In MiB: the player is always asked about downloads of this size or more, even where the limit is normally higher.</summary>
    public static int AskAtLatestFrom { get => Latest.Value; set => Latest.Value = value; }

    private enum VoiceDownload
    {
        Undecided = 0,
        Accepted = 1,
        Declined = 2,
    }

    private static VoiceDownload Voices => (VoiceDownload)PPManager.GetInt(PPKey.int_Option_iDownload_Voice);

    /// <summary>Leaves out the voices that the player does not want to download. Those that are already on this device are kept.</summary>
    public static string[] Wanted(IEnumerable<string> names) => [.. names.Where(name => Voices != VoiceDownload.Declined || !IsVoice(name) || IsHere(name))];

    /// <summary>Asks the player whether these bundles may be downloaded. For a small download the answer is yes without a question.</summary>
    /// <param name="names">The bundles. Those whose copies are current do not count.</param>
    /// <param name="askFrom">The size, in MiB, from which the player is asked.</param>
    /// <param name="answer">Called once, before the routine ends.</param>
    /// <param name="closingSeconds">How long to wait after the player has answered.</param>
    public static IEnumerator Ask(IEnumerable<string> names, int askFrom, Action<bool> answer, float closingSeconds = MomentSeconds)
    {
        double size = 0;
        IEnumerable<string> counted = names.Where(name => Voices == VoiceDownload.Undecided || !IsVoice(name));
        yield return AssetBundleDownloader.Instance!._GetSizeMustDownload(counted, megabytes => size = megabytes);
        int whole = (int)Math.Ceiling(size);
        askFrom = Math.Min(askFrom, AskAtLatestFrom);
        bool isAsked = whole >= askFrom;
        bool isAccepted = true;
        if (isAsked)
        {
            AppScene.instance!.HideLoadingAndConnectingView(destroy: true);
            string body = GlobalText.Get_Common("Body_ConfirmABDL")
                .Replace("%s", string.Create(CultureInfo.InvariantCulture, $"{whole} MB"), StringComparison.Ordinal);
            Answer<bool> accepts = ExtendedBehaviour.GC_PopupController.Ask(GlobalText.Get_Common("Header_ConfirmABDL"), body);
            accepts.Window.Button_BackgroundCloseinteractable = false;
            yield return accepts;
            isAccepted = accepts;
        }
        yield return Waits.Seconds(isAsked ? closingSeconds : MomentSeconds);
        answer(isAccepted);
    }

    public static void ShowError(string problem, Action<PopupCallback>? then)
    {
        Log.Note($"Bundles: {problem}");
        ExtendedBehaviour.GC_PopupController.ShowPopupText(Popup.S, "ERROR", $"ERROR: \n{problem}", "btn_close", then, PopupCloseMode.AutoAll);
    }

    /// <summary>Opens bundles and downloads missing ones, with the gauge of a view. Calls back with the error, or null.</summary>
    public static IEnumerator Run(IReadOnlyList<string> names, LoadingView? view, Action<string?> then)
    {
        bool isOver = false;
        string? problem = null;
        AssetBundleDownloader.Instance!.DownloadAssetBundle(names, (progress, isComplete, error) =>
        {
            if (isOver)
                return;
            isOver = isComplete || error is not null;
            problem = error;
            if (error is null && view.Exists())
                view.DownloadGageAdd(isComplete ? 1f : progress);
        });
        yield return Waits.Until(() => isOver);
        if (problem is null && view.Exists() && view.Download.ActiveInTree)
            yield return Waits.Seconds(MomentSeconds);
        then(problem);
    }

    private static bool IsVoice(string name) => name.StartsWith("voice_", StringComparison.Ordinal);

    private static bool IsHere(string name)
    {
        bool isHere = false;
        AssetBundleDownloader.Instance!.CheckCRCOfAssetBundles([name], (isCurrent, _) => isHere = isCurrent);
        return isHere;
    }
}
