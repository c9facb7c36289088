using System.Collections;
using System.Globalization;
using Game.Framework;

namespace Game.App;

/// <summary>Shared by everything that downloads bundles while the player watches.</summary>
public static class BundleDownload
{
    private static readonly PerWorld<int> Latest = new(() => int.MaxValue);

    /// <summary>How long a full gauge stays visible.</summary>
    private const float MomentSeconds = 0.2f;

    /// <summary>In MiB: from this size on the player is always asked, even where he would only be asked for more.</summary>
    public static int AskAtLatestFrom { get => Latest.Value; set => Latest.Value = value; }

    private enum VoiceFiles
    {
        Asked = 0,
        Brought = 1,
        Left = 2,
    }

    private static VoiceFiles Voices => (VoiceFiles)PPManager.GetInt(PPKey.int_Option_iDownload_Voice);

    /// <summary>Without the voices that the player does not want to download. What is on this device stays.</summary>
    public static string[] Wanted(IEnumerable<string> names) => [.. names.Where(name => Voices != VoiceFiles.Left || !IsVoice(name) || IsHere(name))];

    /// <summary>Asks the player whether these bundles may be downloaded, if that is much. Answers yes by itself for less.</summary>
    /// <param name="names">The bundles; those whose copies are current cost nothing.</param>
    /// <param name="askFrom">In MiB.</param>
    /// <param name="answer">Called once, before the routine ends.</param>
    /// <param name="closingSeconds">A pause after the player has answered.</param>
    public static IEnumerator Ask(IEnumerable<string> names, int askFrom, Action<bool> answer, float closingSeconds = MomentSeconds)
    {
        double size = 0;
        IEnumerable<string> asked = names.Where(name => Voices == VoiceFiles.Asked || !IsVoice(name));
        yield return AssetBundleDownloader.Instance!._GetSizeMustDownload(asked, megabytes => size = megabytes);
        int whole = (int)Math.Ceiling(size);
        askFrom = Math.Min(askFrom, AskAtLatestFrom);
        bool isAsked = whole >= askFrom;
        bool isAccepted = true;
        if (isAsked)
        {
            AppScene.instance!.HideLoadingAndConnectingView(destroy: true);
            ExtendedBehaviour.TapEnable();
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

    /// <summary>Shows an error in words for the player; the technical reason is in the log.</summary>
    public static void Tell(string problem, Action<PopupCallback>? then)
    {
        Log.Note($"Bundles: {problem}");
        string text = GlobalText.Get_Common(problem == AssetBundleDownloader.en_CannotWrite ? "Err_CannotWrite" : "Err_Download", $"ERROR: \n{problem}");
        ExtendedBehaviour.GC_PopupController.ShowPopupText(Popup.S, GlobalText.Get_Common("ErrTitle", "ERROR"), text, "btn_close", then, PopupCloseMode.AutoAll);
    }

    /// <summary>Opens bundles and downloads those that are missing, with the gauge of a view. Passes on the error, or null.</summary>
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
