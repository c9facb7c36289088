using System.Collections;
using Game.App;
using Game.Framework;
using Game.Ui;

namespace Game.MiniGame;

/// <summary>A shift: somebody is working, waiting for his turn, or done and waiting for his wages.</summary>
public sealed class ShiftController : TimeJobGameAbstract
{
    private const float FallSeconds = 0.5f;

    private static readonly Color Waiting = new(0.55f, 0.55f, 0.65f);

    // Set by the template
    public Image Panel = null!;
    public Node MainUI = null!;
    public UIButton btn_Spot = null!;
    public UIButton Btn_Cancel = null!;
    public UIButton Btn_Finish = null!;
    public Node Effect_star = null!;
    public TimeRemaining TimeRemainingObj = null!;

    private readonly TimeJobTimeData _times = new();
    private EasyTimer? _timer;

    public TimeJobStatus? Job { get; private set; }

    /// <summary>Shows a job; null for a free shift.</summary>
    public void Show(TimeJobStatus? job)
    {
        Job = job;
        _timer = null;
        MainUI.Active = job is not null;
        Node.Part("Empty").Active = job is null;
        if (job is null)
        {
            Panel.Sprite = Assets.Sprite("Atlas_AssistCommon/shift_empty");
            return;
        }
        string spot = job.PlayingData.SpotName;
        btn_Spot.Node.Part<Image>("Picture").Sprite = Assets.Sprite($"Atlas_AssistShift/assist_shiftlist_{spot}");
        MainUI.Part<Text>("Text_Title").Value = SceneManager.NameOf(spot, SceneManager.LoadSpotSaveData(spot).Lv);
        _times.SetJobTimes(job.PlayingData);
        TimeRemainingObj.SetSliderTime(_times.StartTime, _times.EndTime, isItemUse: true);
        _timer = new EasyTimer(1f, _ => UpdateJobTimer());
        ShowState(enumTimeJobState.Standby);
        UpdateJobTimer();
    }

    /// <summary>Marks a job that has just been added.</summary>
    public void PlayEffect_star()
    {
        Effect_star.Active = true;
        Effect_star.ScaleTo(1.2f, 0.3f).From(new System.Numerics.Vector2(0.4f));
        Effect_star.Fade(1f, 0f, 0.4f).Delay(0.1f).OnDone(() => Effect_star.Active = false);
        Node.TurnTo(0f, 0.3f, Ease.OutBack).From(4f);
    }

    protected override void OnCreated()
    {
        GC_TimeJobMainMng.InitBtnSetting_Gingerale(TimeRemainingObj.Tea, _ => _times.TimeRemaining ?? TimeSpan.Zero, Shorten);
        btn_Spot.Clicked += () => GC_TimeJobMainMng.GC_PlayingSpot.Open(Job!);
        Btn_Cancel.Clicked += Cancel;
        Btn_Finish.Clicked += Finish;
    }

    protected override void OnUpdate(float delta) => _timer?.Update_RealTime();

    private void UpdateJobTimer()
    {
        if (TrustedNow.Value is not { } now || _times.TimeRemaining is not { } left || now < _times.StartTime)
            return;
        ShowState(left > TimeSpan.Zero ? enumTimeJobState.Playing : enumTimeJobState.End);
        TimeRemainingObj.SetNowTimeRemaining(left > TimeSpan.Zero ? left : TimeSpan.Zero);
    }

    private void ShowState(enumTimeJobState state)
    {
        _times.TimeJobState = state;
        bool isOver = state == enumTimeJobState.End;
        Panel.Sprite = Assets.Sprite(state == enumTimeJobState.Standby ? "Atlas_AssistCommon/shift_wait" : "Atlas_AssistCommon/shift");
        btn_Spot.Interactable = _times.isPlaying;
        btn_Spot.Node.Part("assist_shift_look").Active = _times.isPlaying;
        btn_Spot.Node.Part<Image>("Picture").Color = state == enumTimeJobState.Standby ? Waiting : Color.White;
        Btn_Cancel.Node.Active = !isOver;
        Btn_Finish.Node.Active = isOver;
        TimeRemainingObj.Node.Active = !isOver;
        TimeRemainingObj.ChangeGageUI(_times.isPlaying);
        if (!isOver)
            return;
        _timer = null;
        TimeRemainingObj.CloseTea();
    }

    /// <summary>Cancels the job. If it has already started, the player is asked first.</summary>
    private void Cancel()
    {
        TimeJobStatus job = Job!;
        if (_times.isPlaying)
            GC_TimeJobMainMng.Btn_TimeJobStopCheck_Click(job, Leave);
        else
            CheckInternetAndNTPtime(now => Leave(now!.Value));

        void Leave(DateTime now)
        {
            job.Leave(now);
            GC_TimeJobMainMng.GC_SelectSpot.ShowFreeShift();
        }
    }

    private void Finish()
    {
        TimeJobGame_SelectSpot board = GC_TimeJobMainMng.GC_SelectSpot;
        string spot = Job!.PlayingData.SpotName;
        GC_Result.Show(Job, () =>
        {
            board.ShowFreeShift();
            board.SpotDataUpdate(spot);
            board.ALLSpotUI_Update();
        });
    }

    private void Shorten(int minutes, DateTime now)
    {
        Job!.Shorten(minutes, now);
        Run(ShowCut(minutes));
    }

    private IEnumerator ShowCut(int minutes)
    {
        using var taps = Taps.Block();
        yield return ShowCut(TimeRemainingObj.ItemUseAnim, _timer, () =>
        {
            _times.SetJobTimes(Job!.PlayingData);
            TimeRemainingObj.DOAnimation(minutes);
            UpdateJobTimer();
        });
        yield return Waits.Seconds(FallSeconds);
        GC_TimeJobMainMng.GC_SelectSpot.UpdateALLShiftParameter();
    }
}
