using System.Numerics;
using Game.App;
using Game.Framework;
using Game.Framework.Util;
using Game.Ui;

namespace Game.MiniGame;

/// <summary>Shows a workplace while somebody works there: its people, the earnings so far, and now and then something that pays.</summary>
public sealed partial class TimeJobGame_PlayingSpot : TimeJobGameAbstract
{
    private const float MusicAfterSeconds = 0.2f;

    /// <summary>The rooms are drawn larger than they are shown.</summary>
    private const float RoomScale = 0.56f;

    // Minutes until there is something to tap again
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

    private readonly TimeJobTimeData _times = new();
    private TimeJobStatus? _job;
    private GA_TimeJobBgBase? _room;
    private DateTime? _nextTap;
    private EasyTimer? _timer;

    private Json_TimeJob_Playing Playing => _job!.PlayingData;

    /// <summary>The job's coins per second. Tea does not change them.</summary>
    private float OneSecond_AddCoin => (float)_job!.RewardData.CoinReward / _times.SecondsPlayTime;

    public void Open(TimeJobStatus job)
    {
        GC_TimeJobMainMng.GC_SelectSpot.OnDisableEvent();
        InitTimeJobStatus(job);
        OnEnableEvent();
    }

    public void InitTimeJobStatus(TimeJobStatus job)
    {
        _job = job;
        _times.SetJobTimes(job.PlayingData);
        _times.TimeJobState = enumTimeJobState.Playing;
    }

    public void OnEnableEvent()
    {
        TargetObject.Active = true;
        Btn_Finish.Node.Active = false;
        Btn_stop.Active = ItemUseAnim_Btn.Node.Active = true;
        CreateSpineBackground_Spot();
        _timer = new EasyTimer(1f, _ => UpdateJobTimer());
        AcquisitionStatus.InitStatus();
        CheckInternetAndNTPtime(_ =>
        {
            _timer?.Reset_Time();
            CheckReward(isInit: true);
        });
        SetHeader();
        _nextTap = Playing.CreateTapObjectTime.ToDateTimeFormat(PPManager.DateText);
        CreateTapObject(isFadeAnimation: false);
        UpdateJobTimer();
    }

    public void OnDisableEvent()
    {
        TargetObject.Active = false;
        if (ItemUseAnim_Btn.isShowFukidashi)
            ItemUseAnim_Btn.FukidashiClose();
        _timer = null;
        CloseRoom();
    }

    /// <summary>Returns to the list of workplaces.</summary>
    public void OnDestroyEvent()
    {
        OnDisableEvent();
        _job = null;
        AppScene.HeaderMng?.AddBackAction = null;
        GC_TimeJobMainMng.GC_SelectSpot.OnEnableEvent();
    }

    /// <summary>Called when the thing that pays was tapped at this position on the screen.</summary>
    public void SpotBgObjectTap(Vector2 position)
    {
        if (_job is null)
            return;
        Playing.ManualAssistCoin += MiniGameEx.TIMEGAME_MANUAL_ASSIST_COIN;
        AcquisitionStatus.AddValue_Coin(MiniGameEx.TIMEGAME_MANUAL_ASSIST_COIN, isAnimation: true);
        Coin_Reward.startCoinEffect(10, position, CoinPostion.WorldPosition, spanTime: 1f, delayTime: 0.05f, isFever: false);
        ShowDelayNextBgObject(World.Current.Chance.Next(SoonestTap, LatestTap + 1));
    }

    [FromContent]
    public void Btn_stop_Click() => GC_TimeJobMainMng.Btn_TimeJobStopCheck_Click(_job!, now =>
    {
        _timer = null;
        _job!.Leave(now);
    }, () =>
    {
        OnDestroyEvent();
        PlayMusic();
    });

    protected override void OnCreated() => GC_TimeJobMainMng.InitBtnSetting_Gingerale(
        ItemUseAnim_Btn.Node.GetBelow<MiniGameAnime_ItemSelection>(includeHidden: true), _ => _times.TimeRemaining ?? TimeSpan.Zero, Shorten);

    protected override void OnUpdate(float delta) => _timer?.Update_RealTime();

    /// <summary>Starts the board's music after that of the workplace has ended.</summary>
    internal void PlayMusic() => Wait(MusicAfterSeconds, () =>
    {
        if (_room is null)                              // otherwise the player has already opened the next one
            AudioExtentions.Play(TimeJobGame_MainManager.Music);
    });

    private void CreateSpineBackground_Spot()
    {
        _room = CreateRoom(Playing.SpotName, Playing.SpotLv);
        _room?.InitAnimation();
    }

    /// <summary>Creates the workplace with the look of a level; null if its files are missing.</summary>
    internal GA_TimeJobBgBase? CreateRoom(string spot, int level)
    {
        string name = Workplace.Of(spot).Room;
        Node? made = SceneManager.SceneObject.CanvasMain.AddChildFromAssetbundle($"spot_{name}", $"MiniGame/spot_{name}/{name}");
        if (made is null)
            return null;
        made.Scale = new Vector2(RoomScale);
        GA_TimeJobBgBase room = made.Get<GA_TimeJobBgBase>()!;
        room.changeSkinByPlaceLv(LookOf(level));
        TimeJobGame_MainManager board = GC_TimeJobMainMng;
        board.ShowWall(false);                          // the workplace covers the whole screen, and so does the wall
        room.EndWith(() => board.ShowWall(true));
        return room;
    }

    /// <summary>A workplace changes its look at level 5, and again when it is completely renovated.</summary>
    internal static int LookOf(int level) => level < 5 ? 1 : level < TimeJobGame_MainManager.MaxSpotLv ? 2 : 3;

    private void CloseRoom()
    {
        if (_room.Exists())
            _room.Node.Destroy();
        _room = null;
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
        if (!_times.isPlaying || _times.TimeRemaining is not { } left)
            return;
        bool isOver = left <= TimeSpan.Zero;
        if (isOver)
        {
            _times.TimeJobState = enumTimeJobState.End;
            _timer = null;
        }
        CheckReward(isInit: false);
        NowTimeView.SetTime(isOver ? TimeSpan.Zero : left);
        AppScene.HeaderMng?.SetHeaderSubTitle(SceneManager.Words(isOver ? "timejob_header_complete" : "timejob_header_play"));
        CreateTapObject(isFadeAnimation: true);
        if (isOver)
            JobEnd();
    }

    /// <summary>Adds what was earned since the last call, or recalculates everything.</summary>
    private void CheckReward(bool isInit)
    {
        if (_job is null || _times.ElapsedTime is not { } worked)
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
        Json_TimeJob_Reward reward = _job.RewardData;
        AcquisitionStatus.AddValue_Treasure_n(TakeFound(reward.CoinBonus, worked), !isInit);
        AcquisitionStatus.AddValue_Treasure_r(TakeFound(reward.Collection, worked) + TakeFound(reward.Archive, worked) + TakeFound(reward.Item, worked), !isInit);
    }

    /// <summary>Removes the things that were found by now from the list, and returns their number. The wages are calculated from a separate list.</summary>
    private static int TakeFound<T>(List<Json_TimeJob_AddReward<T>> finds, TimeSpan worked)
    {
        int count = finds.TakeWhile(find => worked.TotalMinutes >= find.Minutes).Count();
        finds.RemoveRange(0, count);
        return count;
    }

    private void CreateTapObject(bool isFadeAnimation)
    {
        if (TrustedNow.Value is not { } now)
            return;
        if (_nextTap is null)
        {
            ShowDelayNextBgObject(minutes: 0);
            isFadeAnimation = false;
        }
        if (now >= _nextTap && _room.Exists())
            _room.ShowTapObject(isFadeAnimation);
    }

    private void ShowDelayNextBgObject(int minutes)
    {
        if (TrustedNow.Value is not { } now)
            return;
        _nextTap = now.AddMinutes(minutes);
        Playing.CreateTapObjectTime = _nextTap.Value.ToStringFormat(PPManager.DateText);
        PPManager.SetJson(_job!.PPkey_Playing, Playing, autoSync: true);
    }

    private void Shorten(int minutes, DateTime now)
    {
        _job!.Shorten(minutes, now);
        Run(ShowCut(ItemUseAnim_Btn, _timer, () =>
        {
            if (_job is null)
                return;
            _times.SetJobTimes(Playing);
            CheckReward(isInit: true);
            NowTimeView.DOAnimation(minutes);
            UpdateJobTimer();
        }));
    }
}
