using System.Collections;
using Game.App;
using Game.Engagement;
using Game.Framework;
using Game.Framework.Util;
using Game.Ui;

namespace Game.MiniGame;

/// <summary>The coin box, which fills by itself, also while the game is closed. It is full after three hours.</summary>
public sealed class TapJobGame_Mining : TapJobGameAbstract
{
    private const int BoxIsFull = 3;
    private const int AdvertFactor = 2;

    /// <summary>The box's pictures, each with its minimum fill level.</summary>
    private static readonly (float From, string Sprite)[] Pictures =
        [(1f, "cleaning/works_dustox_04"), (0.6f, "cleaning/works_dustox_03"), (0.3f, "cleaning/works_dustox_02"), (0f, "cleaning/works_dustox_01")];

    // Set by the template
    public UIButton Btn_MiningReward = null!;
    public Image Img_Dustox = null!;
    public Node Img_Max = null!;
    public TapJobGame_Mining_Anim TapJobGame_Mining_Anim = null!;

    private EasyTimer? _timer;
    private DateTime _start;
    private CoinBox _box;

    /// <summary>Time since the box was emptied.</summary>
    public TimeSpan ElapsedTime { get; private set; }

    public int GetMiningCoin => _box.Coins;

    public int GetMiningExp => _box.Exp;

    private Dictionary<string, string> Words => SceneManager.CSV_UI;

    private string PictureName => Array.Find(Pictures, picture => _box.Minutes >= picture.From * CoinBox.MostMinutes).Sprite;

    [FromContent]
    public void Btn_MiningReward_Click() => CheckInternetAndNTPtime(now =>
    {
        ElapsedTime = now!.Value - _start;
        PlaySound("minitap");
        Run(MainingReward_Popup());
    });

    protected override void OnEnabled() => Run(IE_Init_MiningTimer());

    protected override void OnUpdate(float delta) => _timer?.Update_RealTime();

    private IEnumerator IE_Init_MiningTimer()
    {
        if (TrustedNow.Value is null)
        {
            Btn_MiningReward.GreyedOut(true);
            yield return Waits.Until(() => TrustedNow.Value is not null);
            Btn_MiningReward.GreyedOut(false);
        }
        DateTime now = TrustedNow.Value!.Value;
        Json_TapJob_Mining? record = PPManager.GetJson<Json_TapJob_Mining>(PPKey.json_TapJob_Mining);
        if (record?.StartTime.ToDateTimeFormat(PPManager.DateText) is { } start)
        {
            _start = start;
            if (record.MaxMinutes < CoinBox.MostMinutes)
                Save();
        }
        else
        {
            BeginAnew(now);
        }
        ElapsedTime = now - _start;
        PlanReminder(now);
        _timer = new EasyTimer(1f, ShowMiningData);
        ShowMiningData(0f);
    }

    private void BeginAnew(DateTime now)
    {
        _start = now;
        ElapsedTime = TimeSpan.Zero;
        Save();
    }

    private void Save()
    {
        var record = new Json_TapJob_Mining { StartTime = _start.ToStringFormat(PPManager.DateText), MaxMinutes = CoinBox.MostMinutes };
        PPManager.SetJson(PPKey.json_TapJob_Mining, record, autoSync: true);
    }

    /// <summary>Schedules the reminder, also for a box that was started on another device.</summary>
    private void PlanReminder(DateTime now)
    {
        DateTime full = _start.AddMinutes(CoinBox.MostMinutes);
        if (full > now)
            NotificationsManager.SetNotification(BoxIsFull, full);
    }

    private void ShowMiningData(float elapsed)
    {
        MiningRewardCheck(elapsed);
        ChangeMainingUI();
    }

    /// <summary>Calculates the current contents of the box, at the rates of the player's rank.</summary>
    private void MiningRewardCheck(float addSeconds)
    {
        ElapsedTime += TimeSpan.FromSeconds(addSeconds);
        _box = CoinBox.After(ElapsedTime, UserInfoManager.UserInfoTable[UserInfoManager.GetUserInfo.Lv]);
    }

    private void ChangeMainingUI()
    {
        bool isFull = _box.Minutes == CoinBox.MostMinutes;
        Img_Dustox.Sprite = Assets.Sprite(PictureName);
        Img_Max.Active = isFull;
        TapJobGame_Mining_Anim.TrashBoxAnimation(isFull);
    }

    /// <summary>Shows the popup of the box. A player who cancels the advert returns to it.</summary>
    private IEnumerator MainingReward_Popup()
    {
        GC_TapJobMainMng.isMiningPopup = true;
        try
        {
            bool comesBack;
            do
            {
                Answer<PopupCallback> choice = ShowBox();
                yield return choice;
                comesBack = choice == PopupCallback.BtnMovieAds;
                if (comesBack)
                    yield return MovieAdsCheck_Popup(() => comesBack = false);
                else if (choice == PopupCallback.Button1)
                    yield return GetReward_Popup(GetMiningReward(1), isIncreased: false);
            }
            while (comesBack);
        }
        finally
        {
            GC_TapJobMainMng.isMiningPopup = false;
        }
    }

    private Answer<PopupCallback> ShowBox()
    {
        MiningRewardCheck(0f);
        Answer<PopupCallback> choice = GC_PopupController.Choose(GlobalText.Text_Info_Title, "", ["btn_close", Words["Mining_popup_btn01"]], Popup.M, Template.Of("MiningReward"));
        choice.WhyNotNow = () => GC_TapJobMainMng.WhyNoItemNow;
        PopUp_Common window = choice.Window;
        window.SetBtn_Sound(PopupBtnIndex.Btn1, "");
        window.SetBtn_MovieAds(GlobalText.Get_Common("btn_watchadsads_coin").Replace("%A", $"{AdvertFactor}", StringComparison.Ordinal));
        if (GetMiningCoin < 1)
        {
            window.SetBtn_NotActive(PopupBtnIndex.Btn1);
            window.SetBtn_NotActive(PopupBtnIndex.BtnMovieAds);
        }
        MiningReward body = window.TemplateObject!.Get<MiningReward>()!;
        body.Show(Words["Mining_popup"], PictureName, isFirst: true);
        body.SetSliderRange(_box.Minutes, CoinBox.MostMinutes, Words["Mining_popup_Minutes"]);
        body.SetReward(GetMiningExp, GetMiningCoin, isIncreased: false);
        return choice;
    }

    private IEnumerator MovieAdsCheck_Popup(Action paid)
    {
        CoinBox taken = default;
        AdvertOrTicket price = AdvertOrTicket.Ask(enumRewardAdType.Minigame, Template.Of("MiningReward"), buys: () => taken = GetMiningReward(AdvertFactor));
        price.WhyNotNow = () => GC_TapJobMainMng.WhyNoItemNow;
        if (Belongings.Held(AppItemKey.appitem_adskip) > 0)
            price.Window.SetBtn_Sound(PopupBtnIndex.BtnTicket, "");             // the coins are heard instead
        MiningReward body = price.Window.TemplateObject!.Get<MiningReward>()!;
        body.Show(Words["Mining_popup_MovieAds"].Replace("%A", $"{AdvertFactor}", StringComparison.Ordinal), PictureName, isFirst: false);
        body.SetReward(GetMiningExp, GetMiningCoin * AdvertFactor, isIncreased: true);
        yield return price;
        if (!price.IsPaid)
            yield break;
        paid();
        yield return GetReward_Popup(taken, isIncreased: true);
    }

    /// <summary>Gives the player the contents of the box and empties it, saved together.</summary>
    private CoinBox GetMiningReward(int factor)
    {
        MiningRewardCheck(0f);
        CoinBox taken = _box with { Coins = _box.Coins * factor };
        PPManager.Together(() =>
        {
            BeginAnew(_start + ElapsedTime);
            GC_TapJobMainMng.AddUserExpAndCoint(taken.Exp, taken.Coins, true);
            MissionManager.AddMissionCount(enumMissionPlace.GarbageBox, 1, sync: true);
        });
        PlanReminder(_start);
        GC_TapJobMainMng.RefreshHeader();
        ShowMiningData(0f);
        return taken;
    }

    private IEnumerator GetReward_Popup(CoinBox taken, bool isIncreased)
    {
        AudioExtentions.Play("ui/coinget");
        Answer<bool> seen = GC_PopupController.Ask(GlobalText.Text_Info_Title, no: "btn_close", yes: "", size: Popup.M, body: Template.Of("MiningReward"));
        MiningReward body = seen.Window.TemplateObject!.Get<MiningReward>()!;
        body.Show(Words["Mining_popup_GetReward"], PictureName, isFirst: false);
        body.SetReward(taken.Exp, taken.Coins, isIncreased);
        yield return seen;
    }
}
