using System.Collections;
using Game.Framework;
using Game.Ui;

namespace Game.App;

public abstract partial class ExtendedBehaviour
{
    private Action<DateTime?>? _pendingAnswer;
    private int _answers;
    private bool _isRetryShown;
    private Routine? _dayCheck;

    public static string Csv_Info_ReloadInternet => GlobalText.Get_Common("Info_ReloadInternet");

    public static string Csv_Info_NoNTP => GlobalText.Get_Common("Info_NoNTP");

    public static string Csv_Info_UnknowError => GlobalText.Get_Common("Info_UnknowError");

    /// <summary>If true, this component's checks always request the time from a server.</summary>
    public bool SetNTP_forceGet { private get; set; }

    /// <summary>True while a retry popup of this component is open.</summary>
    protected bool IsRetryShown => _isRetryShown;

    /// <summary>
    /// Calls back with the trusted time as soon as there is a network and a time. Until then, a popup offers to try again or to return to the title. While one
    /// check is waiting, the callback of a second one is dropped.
    /// </summary>
    public void CheckInternetAndNTPtime(Action<DateTime?> callback)
    {
        _pendingAnswer ??= callback;
        AskForTime();
    }

    /// <summary>The same check for a routine. It accepts any success of this component, because its own callback may be dropped.</summary>
    protected IEnumerator WaitForInternetAndNTPtime()
    {
        int answersBefore = _answers;
        CheckInternetAndNTPtime(_ => { });
        while (_answers == answersBefore)               // usually the time is known, and no frame passes
            yield return null;
    }

    public void ShowPopup_RecursionInternetAndNTPtime(string description, bool returnTitleOnly)
    {
        SetNetworkCheck(false);                         // otherwise the popup could not be tapped
        if (!_isRetryShown)
            GC_PopupController.PopupClose();
        _isRetryShown = true;
        GC_PopupController.ShowPopupText(Popup.S, GlobalText.Get_Common("Info_Title"), description, returnTitleOnly ? "btn_ok" : "btn_backtitle",
            returnTitleOnly ? "" : "btn_retry", AnswerRetry, PopupCloseMode.AutoSingle);
    }

    public void ShowPopup_UnknownError_BackTittle() => ShowPopup_RecursionInternetAndNTPtime(Csv_Info_UnknowError, returnTitleOnly: true);

    public static void ShowPopupCheckInternet(Action? onClose = null) =>
        GC_PopupController.ShowPopupText(Popup.S, GlobalText.Get_Common("Info_Title"), Csv_Info_ReloadInternet, "btn_yes",
            (PopupCallback _) => onClose?.Invoke(), PopupCloseMode.AutoSingle);

    /// <summary>Sends the player back to the title if a new game day has started. Only some scenes check this.</summary>
    public void CheckChangeDey()
    {
        if (_dayCheck is null && CheckChangeDayTargetScene())
        {
            _dayCheck = Run(CheckDay());
            return;
        }
        NTPTimeManager.Instance?.GetNow(_ => { }, forceGet: false);
        vir_CheckChangeDeyComplete(false);
    }

    public static bool CheckChangeDayTargetScene() =>
        SceneLoadManager.GetActiveSceneName() is SceneName.Home or SceneName.MiniGame or SceneName.StorySelect or SceneName.Shop or SceneName.Mission or
            SceneName.Gallery;

    /// <summary>Called when the day check has ended.</summary>
    protected virtual void vir_CheckChangeDeyComplete(bool isDayChanged)
    {
    }

    private static void SetNetworkCheck(bool isRunning)
    {
        if (MainEventSystem.Instance is { } gate)
            gate.TapControl_NetworkCheck = isRunning;
    }

    private void AskForTime()
    {
        SetNetworkCheck(true);
        if (!Network.IsReachable)
            ShowPopup_RecursionInternetAndNTPtime(Csv_Info_ReloadInternet, returnTitleOnly: false);
        else
            Background.Run(TrustedNow.Read(TakeTime, SetNTP_forceGet));
    }

    /// <summary>May be called after this component was destroyed. The network block is global, so it must be removed anyway.</summary>
    private void TakeTime(DateTime? time)
    {
        if (!this.Exists())
        {
            SetNetworkCheck(false);
            return;
        }
        if (time is null)
        {
            ShowPopup_RecursionInternetAndNTPtime(Csv_Info_NoNTP, returnTitleOnly: false);
            return;
        }
        Action<DateTime?>? answer = _pendingAnswer;
        _pendingAnswer = null;
        _answers++;
        SetNetworkCheck(false);
        _isRetryShown = false;
        answer?.Invoke(time);
    }

    private void AnswerRetry(PopupCallback button)
    {
        if (button == PopupCallback.Button1)
            AskForTime();
        else
            ReturnToTitle();
    }

    private void ReturnToTitle()
    {
        SceneLoadManager.Instance?.LoadScene(SceneName.Title, 0f);
        _dayCheck = null;
    }

    private IEnumerator CheckDay()
    {
        if (NTPTimeManager.Instance is null)
        {
            _dayCheck = null;
            yield break;
        }
        ShowConnectingView(show: true, blurOnePlay: false);
        yield return WaitForInternetAndNTPtime();
        bool? isChanged = null;
        AppScene.Features?.CheckGiftOfDay(changed => isChanged = changed);
        yield return Waits.Until(() => isChanged is not null);
        ShowConnectingView(show: false, blurOnePlay: false);
        if (isChanged == true)
            ShowPopup_RecursionInternetAndNTPtime(GlobalText.Get_Common("Date_Change"), returnTitleOnly: true);
        else
            _dayCheck = null;
        vir_CheckChangeDeyComplete(isChanged == true);
    }
}
