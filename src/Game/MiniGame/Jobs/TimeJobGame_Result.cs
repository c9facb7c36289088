using System.Collections;
using System.Globalization;
using Game.App;
using Game.Backend;
using Game.Engagement;
using Game.Framework;
using Game.Framework.Util;
using Game.Ui;

namespace Game.MiniGame;

/// <summary>Pays a finished job, and shows its rewards. They are saved before the player sees them.</summary>
public sealed class TimeJobGame_Result : TimeJobGameAbstract
{
    private const float FadeSeconds = 0.1f;
    private const float RaiseAfterSeconds = 0.5f;

    /// <summary>Factors for the working time's coins after an advert; each number is the upper end of a range of chances in percent.</summary>
    private static readonly (int UpTo, float Factor)[] Coefficients = [(78, 1.5f), (97, 2f), (100, 3f)];

    private TimeJobStatus? _job;
    private Node? _background;
    private Result_Popup? _popup;
    private float _adFactor;

    public JobWages? Wages { get; private set; }

    public int OldSpotExp { get; private set; }

    public Json_UserInfo OldUser { get; private set; } = new();

    public Json_UserInfo UserSaveData { get; private set; } = new();

    public string SpotName => _job!.PlayingData.SpotName;

    /// <summary>The coins for the working time, after an advert.</summary>
    private int RaisedCoin => (int)Math.Ceiling(_adFactor * (double)Wages!.TimeCoin);

    public static void ReportArchive(Component owner, JobSpot spot, int number) =>
        owner.Run(AWS_APIManager.AWS_APIManagerInstance!.IEnumerator_CreateArchiveHistory((int)spot + 1, number, null));

    public static void ReportCollection(Component owner, JobSpot spot, int number) =>
        owner.Run(AWS_APIManager.AWS_APIManagerInstance!.IEnumerator_CreateCollectionHistory((int)spot + 1, number, null));

    /// <summary>Pays a job and shows its rewards.</summary>
    /// <param name="close">Called when the player closes the popup.</param>
    /// <param name="curtain">Covers the change of screens. It gets two actions: one for when the screen is dark, and one for when it is visible again.</param>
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

    public void SetJobStatus(TimeJobStatus job) => _job = job;

    public void CreateResultViewInit()
    {
        AppScene.HeaderMng?.SetHeaderEnable(false, FadeSeconds);
        _background = SceneManager.Create_MiniGameBackground($"assist_bg_{SpotName}", isBackground: false);
    }

    public void CreateResult(Action? close)
    {
        int drawn = World.Current.Chance.Next(1, 101);
        _adFactor = Array.Find(Coefficients, row => drawn <= row.UpTo).Factor;
        if (!Pay())
        {
            Close(close);                               // there is nothing left to pay
            return;
        }
        GC_TimeJobMainMng.GC_SelectSpot.TargetObject.Active = false;
        ShowPopup(() => Close(close));
    }

    /// <summary>For developers: updates the open popup with what the job would bring now. Nothing is paid.</summary>
    public void Debug_CreateResult()
    {
        Action? close = _popup!.CloseAction;
        _popup.Node.Destroy();
        SetTimeJobReward();
        ShowPopup(close);
    }

    /// <summary>The same for the two gauges only.</summary>
    public void Debug_CreateResult_GageAnim()
    {
        SetTimeJobReward();
        _popup!.Debug_GageAnim(this);
    }

    private static string Text(float factor) => factor.ToString(CultureInfo.InvariantCulture);

    private void ShowPopup(Action? close)
    {
        _popup = SceneManager.Create_MiniGameUIPopup("mg_assets", "MiniGame/mg_assets/TemplateResult/Result_Popup")!.Get<Result_Popup>()!;
        _popup.text_coin.Value = GlobalText.Get_Common("btn_watchadsads_coin").Replace("%A", Text(_adFactor), StringComparison.Ordinal);
        _popup.CloseAction = close;
        _popup.MovieAdsAction = () => Run(MovieAdsCheck_Popup());
        _popup.PlayPopupAnimation(this);
    }

    /// <summary>Pays the job and removes it, saved together.</summary>
    private bool Pay()
    {
        if (_job is null || Shifts.At(_job.PPKeyIndex)?.DataCreateTime != _job.DataCreateTime)
            return false;
        bool isRankUp = SetTimeJobReward();
        PPManager.TogetherForGood(SaveRewardData);
        if (isRankUp)
            Run(AWS_APIManager.AWS_APIManagerInstance!.IEnumerator_CreateRankHistory(UserSaveData.Lv, null));
        CreateDropItemHistory();
        return true;
    }

    /// <summary>Calculates the wages. Returns whether the player's rank rises.</summary>
    private bool SetTimeJobReward()
    {
        json_TimeJob_SpotData spot = SceneManager.LoadSpotSaveData(SpotName);
        OldSpotExp = spot.Exp;
        OldUser = UserInfoManager.GetUserInfo;
        UserSaveData = UserInfoManager.GetUserInfo;
        Wages = new JobWages(_job!.PlayingData, _job.RewardData, spot, TimeJobGame_MainManager.DropDataList, SceneManager.CSV_CollectionData[SpotName],
            SceneManager.CSV_ArchiveData[SpotName]);
        Wages.WorkOut();
        return UserInfoManager.UserAddExp(ref UserSaveData.Lv, ref UserSaveData.Exp, TimeJobGame_MainManager.DropDataList[_job.PlayingData.SpotLv - 1].UserAddExp);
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
        _job!.DeleteData();
    }

    private void CreateDropItemHistory()
    {
        JobSpot spot = SM_MiniGameEx.GetEnumJobSpot(SpotName);
        foreach ((string id, int number) in Wages!.NewFinds)
        {
            if (id.Contains("_Archive", StringComparison.Ordinal))
                ReportArchive(this, spot, number);
            else
                ReportCollection(this, spot, number);
        }
    }

    /// <summary>Offers an advert once, which raises the coins for the working time.</summary>
    private IEnumerator MovieAdsCheck_Popup()
    {
        int extra = RaisedCoin - Wages!.TimeCoin;
        AdvertOrTicket price = AdvertOrTicket.Ask(enumRewardAdType.Minigame, Template.Of("ResultMovieAds"), buys: () => CoinManager.CoinKeyUpdate_Free(extra, sync: true));
        price.Window.TemplateObject!.Get<ResultMovieAds>()!.Show(
            SceneManager.Words("Mining_popup_MovieAds").Replace("%A", Text(_adFactor), StringComparison.Ordinal), Wages.TimeCoin, RaisedCoin,
            ResultIcon.Badge(_adFactor));
        yield return price;
        if (!price.IsPaid || !_popup.Exists())
            yield break;
        using var taps = Taps.Block();
        _popup.Button_Ad.GreyedOut(true);
        yield return Waits.Seconds(RaiseAfterSeconds);
        _popup.TimeCoinResultIcon!.Raise(_adFactor, RaisedCoin);
    }

    private void Close(Action? close)
    {
        AppScene.HeaderMng?.SetHeaderEnable(true, FadeSeconds);
        AudioManager.AudioManagerInstance?.StopBGM(0f);
        GC_TimeJobMainMng.GC_PlayingSpot.PlayMusic();
        AppScene.HeaderMng?.RefreshHeader_UserRank(false, 0, 0f);
        AppScene.HeaderMng?.Refresh_Coin();
        GC_TimeJobMainMng.GC_SelectSpot.TargetObject.Active = true;
        close?.Invoke();
        UITools.Destroy(_background);
        if (_popup.Exists())
            _popup.Node.Destroy();
        _popup = null;
    }
}
