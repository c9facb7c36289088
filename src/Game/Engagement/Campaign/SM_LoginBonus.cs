using System.Collections;
using Game.App;
using Game.Framework;
using Game.Ui;

namespace Game.Engagement;

/// <summary>
/// The scene between title and lobby: each campaign with a gift for today shows its board, stamps it and gives the gift. If a gift cannot be delivered it
/// remains due, and the player continues to the lobby.
/// </summary>
public sealed class SM_LoginBonus : SceneBaseManager, IBackKeyScene
{
    private const string Bundle = "campaign";
    private const float BetweenCampaignsSeconds = 1f;

    public CampaignBonusViewController _CampaignBonusView = null!;      // set by the scene file

    private IDisposable? _taps;
    private bool _areTextsThere;
    private bool _mayPlay;
    private bool _isSkipping;
    private bool _isClaimed;
    private bool _isAllShown;

    public override void ActionAfterCSVLoadisComplete()
    {
        _areTextsThere = true;
        Begin();
    }

    public override void EventsAfterSceneLoadCompletion()
    {
        _mayPlay = true;
        Begin();
    }

    public void btn_CheckClicked() => Run(TrustedNow.Read(now =>
    {
        if (now is not null)
            LoginBonusManager.CheckAllBonus(now.Value);
        if (now is not null && LoginBonusManager.GetCheckResultList().Count > 0)
            ShowLoginBounus();
        else
            GoOn();
    }, forceGet: false));

    public void ShowLoginBounus() => Run(_ShowLoginBounus());

    bool IBackKeyScene.LeaveByBackKey()
    {
        _CampaignBonusView.OnScreenClicked();
        return true;
    }

    protected override void OnStart() => _CampaignBonusView.OnSkip = Skip;

    private static void GoOn()
    {
        LoginBonusManager._LoginCheck = true;
        SceneLoadManager.Instance?.LoadScene(SceneName.Home);
    }

    /// <summary>Starts only if this device still owns the save, and the player can see it.</summary>
    private void Begin()
    {
        if (!_areTextsThere || !_mayPlay)
            return;
        _taps = Taps.Block(this);                       // until the first request, which blocks taps for a moment: a press before that would be lost
        btn_CheckClicked();
    }

    private IEnumerator _ShowLoginBounus()
    {
        DateTime? now = null;
        yield return TrustedNow.Read(time => now = time);
        if (now is null)
        {
            GoOn();
            yield break;
        }
        CampaignData[] campaigns = [.. LoginBonusManager.GetCheckResultList().Select(due => due.Campaign)];
        foreach (CampaignData campaign in campaigns)
        {
            bool isLast = campaign == campaigns[^1];
            yield return ShowCampaignView(now.Value, campaign, isLast);
            if (!_isClaimed)
            {
                GoOn();
                yield break;
            }
            if (isLast)
                break;
            if (!_isSkipping)
            {
                yield return Waits.Seconds(BetweenCampaignsSeconds);
                _CampaignBonusView.DoOutAnimation();
                yield return Waits.Seconds(0.5f);
            }
            _isSkipping = false;
        }
        _isAllShown = true;
        LoginBonusManager.ClearResultList();
        _CampaignBonusView.SetShowResultView(false);
        if (_isSkipping)
            _CampaignBonusView.GoOn();
        else
            _CampaignBonusView.ShowTapScreen();
    }

    /// <summary>Shows a campaign. A player who skips it only waits until the gift has been delivered.</summary>
    private IEnumerator ShowCampaignView(DateTime now, CampaignData campaign, bool isLast)
    {
        int day = LoginBonusManager.NextDay(campaign, now);
        _CampaignBonusView.SetShowResultView(true);
        _CampaignBonusView.SetDay(day);
        _CampaignBonusView.SetUpView(campaign);
        if (campaign.BackgroundImage != "")
            _CampaignBonusView.SetBackgroundViaAssetbundle(Bundle, $"{Bundle}/{campaign.BackgroundImage}");
        if (campaign.LogoImage != "")
            _CampaignBonusView.SetBannterViaAssetbundle(Bundle, $"{Bundle}/{campaign.LogoImage}");
        _CampaignBonusView.ShowLimitText(campaign.CampaignID, now);

        _isClaimed = false;
        _taps?.Dispose();
        yield return ServerWait.For(LoginBonusManager.GetCampaignBonus(campaign, now, isClaimed => _isClaimed = isClaimed));
        if (!_isClaimed)
            yield break;
        bool isSeen = false;
        _CampaignBonusView.OnShowResultView = () =>
        {
            _CampaignBonusView.SetShowResultView(!isLast);              // the player should not miss the next campaign
            Sc_ShowResultView(campaign.Gifts[day], LoginBonusManager.WordOf(campaign, day), () => isSeen = true);
        };
        if (!_isSkipping)
            _CampaignBonusView.DoInAnimation();
        yield return Waits.Until(() => isSeen || _isSkipping);
        if (_isSkipping || day + 1 == campaign.Gifts.Count)
            yield break;
        yield return Waits.Seconds(0.5f);
        _CampaignBonusView.ShowNextBonus();
    }

    private void Sc_ShowResultView(string gift, string word, Action onClose)
    {
        if (_isSkipping)
            return;
        PopUp_Common window = GC_PopupController.ShowPopupTemplate(Popup.S, LoginBonusManager.GetUIText("App_Campaign_Popup_Title"),
            AssetBundleLoader.Load<Template>(Bundle, $"{Bundle}/PopUp_Bonus_Get")!, "btn_close", (PopupCallback _) => onClose(), PopupCloseMode.AutoSingle);
        window.TemplateObject!.Get<PopUp_Bonus_Get>()!.SetPopUpBody(gift, word);
        window.RunAfterOpenAnimationEnds = () => AudioExtentions.Play("ui/coinget");
    }

    private void Skip()
    {
        if (_isAllShown)
            _CampaignBonusView.OnScreenClicked();
        if (_isSkipping || _isAllShown)
            return;
        _isSkipping = true;
        PlaySound("button");
        GC_PopupController.PopupClose(isAll: true);
    }
}
