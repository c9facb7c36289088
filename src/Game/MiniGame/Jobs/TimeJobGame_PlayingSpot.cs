using System.Collections;
using System.Numerics;
using Game.App;
using Game.Framework;
using Game.Framework.Util;
using Game.Ui;

namespace Game.MiniGame;

/// <summary>A look into a place while somebody works there: who comes and goes, what has been earned so far, and now and then something that pays.</summary>
public sealed partial class TimeJobGame_PlayingSpot : TimeJobGameAbstract
{
    private const float TeaSeconds = 0.5f;
    private const float MusicAfterSeconds = 0.2f;

    /// <summary>The rooms are drawn larger than they are seen.</summary>
    private const float RoomScale = 0.56f;

    // What a tap pays comes again after so many minutes
    private const int SoonestTap = 10;
    private const int LatestTap = 19;

    // Set by the template
    public Node TargetObject = null!;
    public TimeView NowTimeView = null!;
    public TimeJobGame_AcquisitionStatus AcquisitionStatus = null!;
    public Btn_ItemUseAnim ItemUseAnim_Btn = null!;
    public Coin_Reward Coin_Reward = null!;
    public Node CoinPostion = null!;
    public Node Btn_stop = null!;
    public UIButton Btn_Finish = null!;

    private readonly TimeJobTimeData JobTimeData = new();
    private TimeJobStatus? ThisTimeJobStatus;
    private GA_TimeJobBgBase? SpotObject;
    private DateTime? CreateTapObjectTime;
    private EasyTimer? JobTimer;

    private Json_TimeJob_Playing Playing => ThisTimeJobStatus!.PlayingData;

    /// <summary>What the job earns in a second, whatever shortens it.</summary>
    private float OneSecond_AddCoin => (float)ThisTimeJobStatus!.RewardData.CoinReward / JobTimeData.SecondsPlayTime;

    public void Open(TimeJobStatus job)
    {
        GC_TimeJobMainMng.GC_SelectSpot.OnDisableEvent();
        InitTimeJobStatus(job);
        OnEnableEvent();
    }

    public void InitTimeJobStatus(TimeJobStatus job)
    {
        ThisTimeJobStatus = job;
        JobTimeData.SetJobTimes(job.PlayingData);
        JobTimeData.TimeJobState = enumTimeJobState.Playing;
    }

    public void OnEnableEvent()
    {
        TargetObject.Active = true;
        Btn_Finish.Node.Active = false;
        Btn_stop.Active = ItemUseAnim_Btn.Node.Active = true;
        CreateSpineBackground_Spot();
        JobTimer = new EasyTimer(1f, _ => UpdateJobTimer());
        AcquisitionStatus.InitStatus();
        CheckInternetAndNTPtime(_ =>
        {
            JobTimer?.Reset_Time();
            CheckReward(isInit: true);
        });
        SetHeader();
        CreateTapObjectTime = Playing.CreateTapObjectTime.ToDateTimeFormat(PPManager.DateText);
        CreateTapObject(isFadeAnimation: false);
        UpdateJobTimer();
    }

    public void OnDisableEvent()
    {
        TargetObject.Active = false;
        if (ItemUseAnim_Btn.isShowFukidashi)
            ItemUseAnim_Btn.FukidashiClose();
        JobTimer = null;
        CloseRoom();
    }

    /// <summary>Leads back to where the jobs are given out.</summary>
    public void OnDestroyEvent()
    {
        OnDisableEvent();
        ThisTimeJobStatus = null;
        AppScene.HeaderMng?.AddBackAction = null;
        GC_TimeJobMainMng.GC_SelectSpot.OnEnableEvent();
    }

    /// <summary>What pays was tapped, at this place on the screen.</summary>
    public void SpotBgObjectTap(Vector2 position)
    {
        if (ThisTimeJobStatus is null)
            return;
        Playing.ManualAssistCoin += MiniGameEx.TIMEGAME_MANUAL_ASSIST_COIN;
        AcquisitionStatus.AddValue_Coin(MiniGameEx.TIMEGAME_MANUAL_ASSIST_COIN, isAnimation: true);
        Coin_Reward.startCoinEffect(10, position, CoinPostion.WorldPosition, spanTime: 1f, delayTime: 0.05f, isFever: false);
        ShowDelayNextBgObject(World.Current.Chance.Next(SoonestTap, LatestTap + 1));
    }

    [FromContent]
    public void Btn_stop_Click() => GC_TimeJobMainMng.Btn_TimeJobStopCheck_Click(ThisTimeJobStatus!, now =>
    {
        JobTimer = null;
        ThisTimeJobStatus!.Leave(now);
    }, () =>
    {
        OnDestroyEvent();
        PlayMusic();
    });

    protected override void OnCreated() => GC_TimeJobMainMng.InitBtnSetting_Gingerale(
        ItemUseAnim_Btn.Node.GetBelow<MiniGameAnime_ItemSelection>(includeHidden: true), _ => JobTimeData.TimeRemaining ?? TimeSpan.Zero, Shorten);

    protected override void OnUpdate(float delta) => JobTimer?.Update_RealTime();

    /// <summary>With a place the room's own music ends, too.</summary>
    internal void PlayMusic() => Wait(MusicAfterSeconds, () => AudioExtentions.Play(TimeJobGame_MainManager.Music));

    private void CreateSpineBackground_Spot()
    {
        SpotObject = CreateRoom(Playing.SpotName, Playing.SpotLv);
        SpotObject?.InitAnimation();
    }

    /// <summary>The place as it looks at a level; none when its files are missing.</summary>
    internal GA_TimeJobBgBase? CreateRoom(string spot, int level)
    {
        string name = spot == "lobby" ? "front" : spot;
        Node? made = SceneManager.SceneObject.CanvasMain.AddChildFromAssetbundle($"spot_{name}", $"MiniGame/spot_{name}/{name}");
        if (made is null)
            return null;
        made.Scale = new Vector2(RoomScale);
        GA_TimeJobBgBase room = made.Get<GA_TimeJobBgBase>()!;
        room.changeSkinByPlaceLv(LookOf(level));
        TimeJobGame_MainManager jobs = GC_TimeJobMainMng;
        jobs.ShowWall(false);                           // the place fills the screen, and the wall is as large
        room.EndWith(() => jobs.ShowWall(true));
        return room;
    }

    /// <summary>A place has another look from level 5 on, and a third one when nothing is left to renovate.</summary>
    internal static int LookOf(int level) => level < 5 ? 1 : level < TimeJobGame_MainManager.MaxSpotLv ? 2 : 3;

    private void CloseRoom()
    {
        if (SpotObject.Exists())
            SpotObject.Node.Destroy();
        SpotObject = null;
    }

    private void SetHeader()
    {
        if (AppScene.HeaderMng is not { } header)
            return;
        header.SetHeaderTitleAssist(SM_MiniGameEx.GetEnumJobSpot(Playing.SpotName), SceneManager.NameOf(Playing.SpotName, Playing.SpotLv), "");
        header.AddBackAction = () =>
        {
            OnDestroyEvent();
            PlayMusic();
        };
    }

    private void UpdateJobTimer()
    {
        if (!JobTimeData.isPlaying || JobTimeData.TimeRemaining is not { } left)
            return;
        bool isOver = left <= TimeSpan.Zero;
        if (isOver)
        {
            JobTimeData.TimeJobState = enumTimeJobState.End;
            JobTimer = null;
        }
        CheckReward(isInit: false);
        NowTimeView.SetTime(isOver ? TimeSpan.Zero : left);
        AppScene.HeaderMng?.SetHeaderSubTitle(SceneManager.Words(isOver ? "timejob_header_complete" : "timejob_header_play"));
        CreateTapObject(isFadeAnimation: true);
        if (isOver)
            JobEnd();
    }

    /// <summary>Counts what was earned since the last time, or all of it anew.</summary>
    private void CheckReward(bool isInit)
    {
        if (ThisTimeJobStatus is null || JobTimeData.ElapsedTime is not { } worked)
            return;
        if (isInit)
        {
            AcquisitionStatus.Init_Coin();
            AcquisitionStatus.AddValue_Coin(OneSecond_AddCoin * (float)worked.TotalSeconds + Playing.ManualAssistCoin, isAnimation: false);
        }
        else
        {
            AcquisitionStatus.AddValue_Coin(OneSecond_AddCoin, isAnimation: true);
        }
        Json_TimeJob_Reward reward = ThisTimeJobStatus.RewardData;
        AcquisitionStatus.AddValue_Treasure_n(TakeFound(reward.CoinBonus, worked), !isInit);
        AcquisitionStatus.AddValue_Treasure_r(TakeFound(reward.Collection, worked) + TakeFound(reward.Archive, worked) + TakeFound(reward.Item, worked), !isInit);
    }

    /// <summary>How many were found by now. The wages read their own list.</summary>
    private static int TakeFound<T>(List<Json_TimeJob_AddReward<T>> finds, TimeSpan worked)
    {
        int count = finds.TakeWhile(find => worked.TotalMinutes >= find.Minutes).Count();
        finds.RemoveRange(0, count);
        return count;
    }

    private void CreateTapObject(bool isFadeAnimation)
    {
        if (JobNowTime is not { } now)
            return;
        if (CreateTapObjectTime is null)
        {
            ShowDelayNextBgObject(minutes: 0);
            isFadeAnimation = false;
        }
        if (now >= CreateTapObjectTime && SpotObject.Exists())
            SpotObject.ShowTapObject(isFadeAnimation);
    }

    private void ShowDelayNextBgObject(int minutes)
    {
        if (JobNowTime is not { } now)
            return;
        CreateTapObjectTime = now.AddMinutes(minutes);
        Playing.CreateTapObjectTime = CreateTapObjectTime.Value.ToStringFormat(PPManager.DateText);
        PPManager.SetJson(ThisTimeJobStatus!.PPkey_Playing, Playing, autoSync: true);
    }

    private void Shorten(int minutes, DateTime now)
    {
        ThisTimeJobStatus!.Shorten(minutes, now);
        Run(ShowCut(minutes));
    }

    private IEnumerator ShowCut(int minutes)
    {
        using var taps = Taps.Block();
        ItemUseAnim_Btn.FukidashiClose();
        JobTimer?.isFlg_UpdateTimeCount = false;
        yield return Waits.Seconds(TeaSeconds);
        if (ThisTimeJobStatus is null)
            yield break;
        JobTimeData.SetJobTimes(Playing);
        CheckReward(isInit: true);
        NowTimeView.DOAnimation(minutes);
        JobTimer?.isFlg_UpdateTimeCount = true;
        UpdateJobTimer();
    }
}
