using System.Collections;
using System.Globalization;
using Game.App;
using Game.Backend;
using Game.Engagement;
using Game.Framework;
using Game.Framework.Util;
using Game.Ui;

namespace Game.MiniGame;

/// <summary>Pays a job that is done, and shows what it has brought. All of it is the player's before he sees it.</summary>
public sealed class TimeJobGame_Result : TimeJobGameAbstract
{
    private const float FadeSeconds = 0.1f;
    private const float MusicAfterSeconds = 0.2f;
    private const float RaiseAfterSeconds = 0.5f;

    /// <summary>What an advert makes of the coins for the time, and up to which number of a hundred.</summary>
    private static readonly (int UpTo, float Factor)[] Coefficients = [(78, 1.5f), (97, 2f), (100, 3f)];

    private TimeJobStatus? JobStatus;
    private Node? ResultBackground;
    private Result_Popup? ResultPopup;
    private float AdRewardCoefficient;

    public JobWages? Wages { get; private set; }

    public int OldSpotExp { get; private set; }

    public Json_UserInfo OldUser { get; private set; } = new();

    public Json_UserInfo UserSaveData { get; private set; } = new();

    public string SpotName => JobStatus!.PlayingData.SpotName;

    /// <summary>The coins for the time, with an advert.</summary>
    private int RaisedCoin => (int)Math.Ceiling(AdRewardCoefficient * (double)Wages!.TimeCoin);

    public static void TellArchive(Component teller, JobSpot spot, int number) =>
        teller.Run(AWS_APIManager.AWS_APIManagerInstance!.IEnumerator_CreateArchiveHistory((int)spot + 1, number, null));

    public static void TellCollection(Component teller, JobSpot spot, int number) =>
        teller.Run(AWS_APIManager.AWS_APIManagerInstance!.IEnumerator_CreateCollectionHistory((int)spot + 1, number, null));

    /// <summary>Pays a job and shows what it has brought.</summary>
    /// <param name="close">Comes when the player has seen enough.</param>
    /// <param name="curtain">Hides how the scenery changes: told what happens in the dark, and what when all can be seen again.</param>
    public void Show(TimeJobStatus job, Action close, Action<Action, Action>? curtain = null)
    {
        SetJobStatus(job);
        if (curtain is not null)
        {
            curtain(CreateResultViewInit, () => CreateResult(close));
            return;
        }
        CreateResultViewInit();
        CreateResult(close);
    }

    public void SetJobStatus(TimeJobStatus job) => JobStatus = job;

    public void CreateResultViewInit()
    {
        AppScene.HeaderMng?.SetHeaderEnable(false, FadeSeconds);
        ResultBackground = SceneManager.Create_MiniGameBackground($"assist_bg_{SpotName}", isBackground: false);
    }

    public void CreateResult(Action? close)
    {
        int drawn = World.Current.Chance.Next(1, 101);
        AdRewardCoefficient = Array.Find(Coefficients, row => drawn <= row.UpTo).Factor;
        if (!Pay())
        {
            Close(close);                               // there is nothing any more that could be paid
            return;
        }
        GC_TimeJobMainMng.GC_SelectSpot.TargetObject.Active = false;
        ShowPopup(() => Close(close));
    }

    /// <summary>For developers: the open window once more, for what the job would bring now. Nothing is paid.</summary>
    public void Debug_CreateResult()
    {
        Action? close = ResultPopup!.CloseAction;
        ResultPopup.Node.Destroy();
        SetTimeJobReward();
        ShowPopup(close);
    }

    /// <summary>The same for its two gauges alone.</summary>
    public void Debug_CreateResult_GageAnim()
    {
        SetTimeJobReward();
        ResultPopup!.Debug_GageAnim(this);
    }

    private static string Text(float factor) => factor.ToString(CultureInfo.InvariantCulture);

    private void ShowPopup(Action? close)
    {
        ResultPopup = SceneManager.Create_MiniGameUIPopup("mg_assets", "MiniGame/mg_assets/TemplateResult/Result_Popup")!.Get<Result_Popup>()!;
        ResultPopup.text_coin.Value = GlobalText.Get_Common("btn_watchadsads_coin").Replace("%A", Text(AdRewardCoefficient), StringComparison.Ordinal);
        ResultPopup.CloseAction = close;
        ResultPopup.MovieAdsAction = () => Run(MovieAdsCheck_Popup());
        ResultPopup.PlayPopupAnimation(this);
    }

    /// <summary>Whatever ends the game now: the job is paid and gone, or neither.</summary>
    private bool Pay()
    {
        if (JobStatus is null || Shifts.At(JobStatus.PPKeyIndex)?.DataCreateTime != JobStatus.DataCreateTime)
            return false;
        bool isRankUp = SetTimeJobReward();
        PPManager.TogetherForGood(SaveRewardData);
        if (isRankUp)
            Run(AWS_APIManager.AWS_APIManagerInstance!.IEnumerator_CreateRankHistory(UserSaveData.Lv, null));
        CreateDropItemHistory();
        return true;
    }

    /// <summary>Works out what the job pays. Answers whether the player's rank rises.</summary>
    private bool SetTimeJobReward()
    {
        json_TimeJob_SpotData spot = SceneManager.LoadSpotSaveData(SpotName);
        OldSpotExp = spot.Exp;
        OldUser = UserInfoManager.GetUserInfo;
        UserSaveData = UserInfoManager.GetUserInfo;
        Wages = new JobWages(JobStatus!.PlayingData, JobStatus.RewardData, spot, TimeJobGame_MainManager.DropDataList, SceneManager.CSV_CollectionData[SpotName],
            SceneManager.CSV_ArchiveData[SpotName]);
        Wages.WorkOut();
        return UserInfoManager.UserAddExp(ref UserSaveData.Lv, ref UserSaveData.Exp, TimeJobGame_MainManager.DropDataList[JobStatus.PlayingData.SpotLv - 1].UserAddExp);
    }

    private void SaveRewardData()
    {
        UserInfoManager.Save_UserInfo(UserSaveData, isRankUp: true, sync: false);
        SM_MiniGame.SaveSpotSaveData(SpotName, Wages!.Spot, isSpotLvUp: false, sync: false);
        CoinManager.CoinKeyUpdate_Free(Wages.TimeCoin + Wages.BonusCoin, sync: false);
        MissionManager.AddMissionCount(enumMissionPlace.Assist, 1, sync: false);
        foreach ((string item, int count) in Wages.AppItemDropData)
            Belongings.Give(item, count, sync: false);
        SceneManager.GetSkinCheck(OldUser.Lv, UserSaveData.Lv, save: true);
        JobStatus!.DeleteData();
    }

    private void CreateDropItemHistory()
    {
        JobSpot spot = SM_MiniGameEx.GetEnumJobSpot(SpotName);
        foreach ((string id, int number) in Wages!.NewFinds)
        {
            if (id.Contains("_Archive", StringComparison.Ordinal))
                TellArchive(this, spot, number);
            else
                TellCollection(this, spot, number);
        }
    }

    /// <summary>Offers more for the time, once.</summary>
    private IEnumerator MovieAdsCheck_Popup()
    {
        int extra = RaisedCoin - Wages!.TimeCoin;
        AdvertOrTicket price = AdvertOrTicket.Ask(enumRewardAdType.Minigame, Template.Of("ResultMovieAds"), buys: () => CoinManager.CoinKeyUpdate_Free(extra, sync: true));
        price.Window.TemplateObject!.Get<ResultMovieAds>()!.Show(
            SceneManager.Words("Mining_popup_MovieAds").Replace("%A", Text(AdRewardCoefficient), StringComparison.Ordinal), Wages.TimeCoin, RaisedCoin,
            ResultIcon.Badge(AdRewardCoefficient));
        yield return price;
        if (!price.IsPaid || !ResultPopup.Exists())
            yield break;
        using var taps = Taps.Block();
        ResultPopup.Button_Ad.GreyedOut(true);
        yield return Waits.Seconds(RaiseAfterSeconds);
        ResultPopup.TimeCoinResultIcon!.Raise(AdRewardCoefficient, RaisedCoin);
    }

    private void Close(Action? close)
    {
        AppScene.HeaderMng?.SetHeaderEnable(true, FadeSeconds);
        AudioManager.AudioManagerInstance?.StopBGM(0f);
        Wait(MusicAfterSeconds, () => AudioExtentions.Play(TimeJobGame_MainManager.Music));
        AppScene.HeaderMng?.RefreshHeader_UserRank(false, 0, 0f);
        AppScene.HeaderMng?.Refresh_Coin();
        GC_TimeJobMainMng.GC_SelectSpot.TargetObject.Active = true;
        close?.Invoke();
        UITools.Destroy(ResultBackground);
        if (ResultPopup.Exists())
            ResultPopup.Node.Destroy();
        ResultPopup = null;
    }
}
