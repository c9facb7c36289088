using System.Collections;
using Game.App;
using Game.Framework;
using Game.Framework.Util;
using Game.Ui;

namespace Game.MiniGame;

/// <summary>The jobs on board: the player sends somebody to work, which continues while the game is closed.</summary>
public sealed partial class TimeJobGame_MainManager : ExtendedBehaviour<SM_MiniGame>
{
    public const int MaxSpotLv = 10;

    internal const string Music = "bgm/assist_bgm";

    /// <summary>The number of finds at each workplace.</summary>
    private const int WholeCollection = 9;
    private const string Tutorial = "assist_tutorial";
    private const float OpeningSeconds = 0.8f;
    private const float HistoryPause = 0.1f;

    private static readonly PerWorld<List<TimeJobGame_DropData>> Levels =
        new(() => TableAsset.Load<SODB_TimeJobGame_DropData>("SODB_TimeJobGame_DropData")?.SODataBase ?? []);

    // Set by the scene file
    public TimeJobGame_Result GC_Result = null!;
    public TimeJobGame_CreateReward GC_CreateReward = null!;
    public Node Panel_TimeJob = null!;

    private Node? _background;

    /// <summary>The levels of a workplace, starting with level 1.</summary>
    public static IReadOnlyList<TimeJobGame_DropData> DropDataList => Levels.Value;

    public TimeJobGame_SelectSpot GC_SelectSpot => Panel_TimeJob.Part<TimeJobGame_SelectSpot>("UI_TimeJob");

    public TimeJobGame_PlayingSpot GC_PlayingSpot => Panel_TimeJob.Part<TimeJobGame_PlayingSpot>("UI_TimeJob");

    public Panel_TimeJob GC_Panel_TimeJob => Panel_TimeJob.Get<Panel_TimeJob>()!;

    /// <summary>How much the finds of a workplace shorten the work: two percent each, and twenty for all nine.</summary>
    /// <param name="inHundredths">If true, the result is a percentage for display, otherwise a fraction.</param>
    public static float GetPercentageToShorten(json_TimeJob_SpotData spot, bool inHundredths)
    {
        int count = spot.Collection.Count(digit => digit == '1');
        float percentage = count == WholeCollection ? 20f : 2f * count;
        return inHundredths ? percentage : percentage / 100f;
    }

    /// <summary>Converts the minutes of a job to seconds, shortened by the finds of the workplace.</summary>
    public static int GetConvertedSecondsJobTime(int minutes, json_TimeJob_SpotData spot)
    {
        int seconds = 60 * minutes;
        // Not corrected: as a float, the fraction is slightly smaller than written, so some jobs take a second longer
        return seconds - (int)Math.Floor(seconds * (double)GetPercentageToShorten(spot, inHundredths: false));
    }

    public void ShowGame()
    {
        GlobalData.MiniGame_Mode = MiniGameMode.TimeJob;
        Panel_TimeJob.Active = true;
        SceneManager.TapJobGameMainMng.LoadMyRoomStatus();           // 小滿 announces new ranks, in her current outfit
        GC_PlayingSpot.OnDisableEvent();
        GC_SelectSpot.OnEnableEvent();
        AudioExtentions.Play(Music);
        GC_Panel_TimeJob.Attention_archive();
        if (!_background.Exists())
            _background = SceneManager.Create_MiniGameBackground("works_bg_common", isBackground: true);
        if (TutorialManager.isTutorialComplete(Tutorial))
        {
            Run(InitDropItemHistory());
        }
        else
        {
            ShowTutorial();
            PPManager.SetInt(PPKey.int_Minigame_InitDropItemHistory, 1, autoSync: true);
            HideNowLoadingView(OpeningSeconds);
        }
        UIButton help = AppScene.HeaderMng!.Scene_header_tutorialbtn;
        help.Node.Active = true;
        help.SetListener(ShowTutorial);
    }

    public void HideGame()
    {
        Panel_TimeJob.Active = false;
        UITools.Destroy(_background);
        Assets.Release();
    }

    /// <summary>Sends somebody to work, and reports whether he went.</summary>
    public void PlayJob(JobSpot spot, Action<bool> then) =>
        CheckInternetAndNTPtime(now => then(now is { } time && GC_CreateReward.CreateTimeJobReward(time, spot)));

    /// <summary>Asks whether to cancel a job, and does so.</summary>
    /// <param name="deleteAction">Called with the time of the cancellation.</param>
    public void Btn_TimeJobStopCheck_Click(TimeJobStatus job, Action<DateTime> deleteAction, Action? closeAction = null) =>
        Run(AskAndStop(job.PlayingData, deleteAction, closeAction));

    /// <summary>Shows a renovated workplace, with the person who runs it.</summary>
    public void SpotLvUPAnimation(JobSpot spot, int newLevel, string detail, Action? closeAction)
    {
        string name = SM_MiniGameEx.ToStringFromEnum(spot);
        ShowBoard(false);
        GA_TimeJobBgBase? room = GC_PlayingSpot.CreateRoom(name, newLevel);
        Node? popup = GC_PopupController.ShowCustomPopup(AssetBundleLoader.Load<Template>("statusup_popup", "Popup/statusup_popup/StatusUP_Popup")!);
        GC_PopupController.PopupOverlayEnable(overlay: false, blur: false);
        Device.Current.Vibrate(Haptic.Failure);
        StatusUP window = popup.Get<StatusUP>()!;
        window.startPlaceLvUPAnim($"{Workplace.Of(spot).Worker}_lvup", newLevel - 1, newLevel, detail);
        window.SetSpotLabel(SceneManager.Words(name), Assets.Sprite($"Atlas_AssistCommon/assist_result_{name}"));
        window.CloseTapAction = () =>
        {
            GC_PopupController.CloseCustomPopup(ref popup);
            room?.Node.Destroy();
            ShowBoard(true);
            GC_PlayingSpot.PlayMusic();
            closeAction?.Invoke();
        };
    }

    /// <summary>The wall behind the board.</summary>
    internal void ShowWall(bool isShown)
    {
        if (_background.Exists())
            _background.Active = isShown;
    }

    private void ShowBoard(bool isShown)
    {
        GC_SelectSpot.TargetObject.Active = isShown;
        AppScene.HeaderMng?.SetHeaderEnable(isShown);
    }

    private static void ShowTutorial() => TutorialManager.TutorialPopup(Tutorial);

    /// <summary>Reports finds from before the back end recorded them, once.</summary>
    private IEnumerator InitDropItemHistory()
    {
        if (GlobalData.isRunInitDropItemHistory && PPManager.GetInt(PPKey.int_Minigame_InitDropItemHistory) != 1)
        {
            using var taps = Taps.Block();
            ShowConnectingView(show: true, blurOnePlay: false);
            foreach (JobSpot spot in SM_MiniGameEx.Spots)
            {
                json_TimeJob_SpotData record = SceneManager.LoadSpotSaveData(spot);
                yield return ReportAll(record.Archive, number => TimeJobGame_Result.ReportArchive(this, spot, number));
                yield return ReportAll(record.Collection, number => TimeJobGame_Result.ReportCollection(this, spot, number));
            }
            PPManager.SetInt(PPKey.int_Minigame_InitDropItemHistory, 1, autoSync: true);
        }
        HideNowLoadingView(OpeningSeconds);

        static IEnumerator ReportAll(string digits, Action<int> report)
        {
            for (int i = 0; i < digits.Length; i++)
            {
                if (digits.StatusAt(i) == StatusDigitString.None)
                    continue;
                report(i + 1);
                yield return Waits.Seconds(HistoryPause);
            }
        }
    }

    private IEnumerator AskAndStop(Json_TimeJob_Playing job, Action<DateTime> deleteAction, Action? closeAction)
    {
        var times = new TimeJobTimeData();
        times.SetJobTimes(job);
        Answer<bool> stops = GC_PopupController.Ask(SceneManager.Words("AssistStop_popup_Title"), no: "btn_cancel", yes: SceneManager.Words("AssistStop_popup_btn1"),
            size: Popup.M, body: Template.Of("TimeJobStopCheck"));
        Node body = stops.Window.TemplateObject!;
        body.Part<SpotPicture>("Picture").Show(job.SpotName, job.SpotLv);
        body.Part<Text>("Text").Value = SceneManager.Words("AssistStop_popup_Detail1");
        TimeRemaining left = body.Part<TimeRemaining>("TimeRemaining");
        left.SetSliderTime(times.StartTime, times.EndTime, isItemUse: false);
        left.SetNowTimeRemaining(times.TimeRemaining ?? TimeSpan.Zero);
        yield return stops;
        if (!stops)
            yield break;
        bool isInTime = false;
        bool isAnswered = false;
        CheckInternetAndNTPtime(time =>
        {
            isInTime = time < times.EndTime;            // the minutes that tea has saved do not count here
            if (isInTime)
                deleteAction(time!.Value);
            isAnswered = true;
        });
        yield return Waits.Until(() => isAnswered);
        yield return GC_PopupController.Ask(GlobalText.Text_Info_Title, SceneManager.Words(isInTime ? "AssistStop_popup_Detail2" : "AssistStop_popup_Detail3"), "btn_close", "");
        closeAction?.Invoke();
    }
}
