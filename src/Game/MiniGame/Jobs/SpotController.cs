using System.Collections;
using System.Globalization;
using Game.App;
using Game.Engagement;
using Game.Framework;
using Game.Framework.Util;
using Game.Ui;

namespace Game.MiniGame;

/// <summary>The card of a workplace, where the player sends somebody to work or starts a renovation.</summary>
public sealed class SpotController : TimeJobGameAbstract
{
    private const int RenovationIsDone = 5;

    // Set by the template
    public Node MainUI = null!;
    public Node BtnUI_Lock = null!;
    public UIButton BtnUI_LvUp = null!;
    public UIButton BtnUI_LvUpOK = null!;
    public UIButton uib_AddShift = null!;
    public TimeRemaining TimeRemainingObj = null!;
    public SpotLvGage Gage = null!;

    private json_TimeJob_SpotData _record = new();
    private EasyTimer? _timer;

    public JobSpot ThisJobSpot { get; private set; }

    /// <summary>The rank that unlocks it.</summary>
    public int UnLockLv => Workplace.Of(ThisJobSpot).UnlockRank;

    private string Spot => SM_MiniGameEx.ToStringFromEnum(ThisJobSpot);

    public void InitData(JobSpot spot, Action<JobSpot> startJob)
    {
        ThisJobSpot = spot;
        GC_TimeJobMainMng.InitBtnSetting_Gingerale(TimeRemainingObj.Tea, now => _record.RenovationLeft(now), CutRenovation);
        uib_AddShift.Clicked += () =>
        {
            PlaySound("minitap");
            startJob(spot);
        };
    }

    public void UpdateUI(json_TimeJob_SpotData record)
    {
        _record = record;
        Get<SpotPicture>()!.Show(Spot, record.Lv);
        int seconds = TimeJobGame_MainManager.GetConvertedSecondsJobTime(TimeJobGame_MainManager.DropDataList[record.Lv - 1].JobTime, record);
        MainUI.Part<Text>("TimeView/UI/Text_Time").Value = TimeSpan.FromSeconds(seconds).ToString("hh\\:mm\\:ss");
        float saved = TimeJobGame_MainManager.GetPercentageToShorten(record, inHundredths: true);
        MainUI.Part<Text>("TimeView/Timefast/Text").Value = string.Create(CultureInfo.InvariantCulture, $"省{saved}%");
        bool isFull = Gage.SetSliderRange(record.Lv, record.Exp);
        BtnUI_LvUpOK.Node.Active = isFull && record.Lv < TimeJobGame_MainManager.MaxSpotLv && !record.IsRenovating;
        BtnUI_LvUp.Node.Active = false;
        ShowWorks(record.IsRenovating);
        _timer = null;
        if (record.IsRenovating)
            ShowRenovation();
        Gage.FitBeside(BtnUI_LvUpOK.Node.Active || TimeRemainingObj.Node.Active);
    }

    /// <summary>Updates whether the player's rank unlocks it.</summary>
    public void SpotUnLockCheck()
    {
        bool isOpen = UserInfoManager.GetUserInfo.Lv >= UnLockLv;
        MainUI.Active = isOpen;
        BtnUI_Lock.Active = !isOpen;
        BtnUI_Lock.Part<Text>("Text").Value = SceneManager.Words("RankLock").Replace("%A", UnLockLv.ToString(CultureInfo.InvariantCulture), StringComparison.Ordinal);
    }

    /// <summary>Disables the button while all shifts are taken.</summary>
    public void Enable_Btn_AddShift(bool isEnabled) => uib_AddShift.GreyedOut(!isEnabled);

    [FromContent]
    public void Btn_LvUpOK_Click() => Run(AskForRenovation());

    /// <summary>Completes a renovation. The workplace gets its new level only when the player has looked at it.</summary>
    [FromContent]
    public void CompleteRenovation()
    {
        BtnUI_LvUp.Node.Active = false;
        json_TimeJob_SpotData record = SceneManager.LoadSpotSaveData(Spot);
        if (!record.IsRenovating)
            return;
        record.EndRenovation();
        SM_MiniGame.SaveSpotSaveData(Spot, record, isSpotLvUp: true, sync: true);
        string time = TimeSpan.FromMinutes(TimeJobGame_MainManager.DropDataList[record.Lv - 1].JobTime).ToString("hh\\:mm\\:ss");
        GC_TimeJobMainMng.SpotLvUPAnimation(ThisJobSpot, record.Lv, SceneManager.Words("Assist_SpotLvUp").Replace("%A", time, StringComparison.Ordinal),
            () => UpdateUI(SceneManager.LoadSpotSaveData(Spot)));
    }

    protected override void OnUpdate(float delta) => _timer?.Update_RealTime();

    private IEnumerator AskForRenovation()
    {
        SpotRenovation renovation = SceneManager.CSV_SpotRenovation[_record.Lv];
        Answer<bool> agrees = GC_PopupController.Ask(SceneManager.Words("shift_SpotLvup_popuptitle"), no: "btn_cancel",
            yes: SceneManager.Words("shift_SpotLvup_popupbtn"), size: Popup.M, body: Template.Of("SpotLvUpCheck"));
        agrees.WhyNotNow = () => CoinManager.GetCoinSumValue < renovation.Coin ? GlobalText.Get_Common("ShortOfCoin") : null;
        ShowPrice(agrees.Window, renovation);
        yield return agrees;
        if (agrees)
            CheckInternetAndNTPtime(now => BeginRenovation(renovation, now));
    }

    private void ShowPrice(PopUp_Common window, SpotRenovation renovation)
    {
        Node body = window.TemplateObject!;
        int held = CoinManager.GetCoinSumValue;
        body.Part<SpotPicture>("Picture").Show(Spot, _record.Lv + 1);
        body.Part<Text>("Footer_Add/Text/Text").Value = GlobalText.Get_Common("popup_required");
        body.Part<Text>("Footer_Add/Value_02/Text").Value = TimeSpan.FromMinutes(renovation.Time).ToStringFrom_Over24Hours();
        body.Part<Text>("Footer_Remove/Value_01/Text").Value = held.ToString("N0", CultureInfo.InvariantCulture);
        Text left = body.Part<Text>("Footer_Remove/Value_02/Text");
        left.Value = (held - renovation.Coin).ToString("N0", CultureInfo.InvariantCulture);
        if (held >= renovation.Coin)
            return;
        left.Color = GlobalColor.Red;
        window.SetBtn_NotActive(PopupBtnIndex.Btn1, buttonClickOFF: false);
    }

    /// <summary>Pays the price and starts the renovation, saved together.</summary>
    private void BeginRenovation(SpotRenovation renovation, DateTime? time)
    {
        json_TimeJob_SpotData record = SceneManager.LoadSpotSaveData(Spot);
        if (time is not { } now || record.IsRenovating)
            return;
        bool isPaid = false;
        PPManager.Together(() =>
        {
            isPaid = CoinManager.Pay(renovation.Coin, sync: true);
            if (!isPaid)
                return;
            record.BeginRenovation(now, renovation.Time);
            SM_MiniGame.SaveSpotSaveData(Spot, record, isSpotLvUp: false, sync: true);
        });
        if (!isPaid)
        {
            AppScene.instance?.ShowOverflowNotice(GlobalText.Get_Common("ShortOfCoin"));
            return;
        }
        NotificationsManager.SetNotification(RenovationIsDone, record.RenovationEnd!.Value);
        AppScene.HeaderMng?.Refresh_Coin();
        UpdateUI(record);
    }

    /// <summary>Covers the workplace's picture during a renovation, and offers tea to shorten it.</summary>
    private void ShowWorks(bool isRenovating) => TimeRemainingObj.Node.Active = TimeRemainingObj.ItemUseAnim!.Node.Active = isRenovating;

    private void ShowRenovation()
    {
        TimeRemainingObj.SetSliderTime(_record.RenovationStart, _record.RenovationEnd, isItemUse: true);
        _timer = new EasyTimer(1f, UpdateRenovation);
        UpdateRenovation(0f);
    }

    private void UpdateRenovation(float seconds)
    {
        if (TrustedNow.Value is not { } now)
            return;
        TimeSpan left = _record.RenovationLeft(now);
        if (left > TimeSpan.Zero)
            TimeRemainingObj.SetNowTimeRemaining(left);
        else
            ShowFinishRenovation();
    }

    private void ShowFinishRenovation()
    {
        _timer = null;
        ShowWorks(false);
        BtnUI_LvUp.Node.Active = true;
        Gage.FitBeside(false);
    }

    /// <summary>Shortens the renovation by this many minutes.</summary>
    private void CutRenovation(int minutes, DateTime now)
    {
        json_TimeJob_SpotData record = SceneManager.LoadSpotSaveData(Spot);
        record.ShortenedMinutesTime += minutes;
        SM_MiniGame.SaveSpotSaveData(Spot, record, isSpotLvUp: false, sync: true);
        if (record.RenovationLeft(now) <= TimeSpan.Zero)
            NotificationsManager.CancelNotification(RenovationIsDone);
        else
            NotificationsManager.SetNotification(RenovationIsDone, now + record.RenovationLeft(now));
        Run(ShowCut(TimeRemainingObj.ItemUseAnim, _timer, () =>
        {
            TimeRemainingObj.DOAnimation(minutes);
            _record = record;
            _timer?.PlayAction();
        }));
    }
}
