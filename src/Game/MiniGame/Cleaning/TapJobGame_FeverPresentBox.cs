using System.Collections;
using Game.App;
using Game.Engagement;
using Game.Framework;
using Game.Framework.Util;

namespace Game.MiniGame;

/// <summary>Every three minutes the kitchen sends down a lunch that makes her sweep faster. It costs an advert or a ticket.</summary>
public sealed class TapJobGame_FeverPresentBox : TapJobGameAbstract
{
    private const float FeverPresentBox_WaitTime_Second = 180f;
    private const int FeverSeconds = 8;

    private EasyTimer? _timer;

    /// <summary>After any fever no lunch comes until the bell has been rung, or the player has been away.</summary>
    private bool _isFed;

    /// <summary>True while the time to the next lunch counts down.</summary>
    public bool isFeverPresentBoxUpdate => !_isFed && GC_TapJobMainMng.Allows(CabinEvent.CountToPresent);

    /// <summary>Sends a lunch down, unless there already is one.</summary>
    public void Create_FeverPresentBox(float elapsed)
    {
        if (Node.Children.Count > 0 || Node.AddChildFromAssetbundle("mg_assets", "MiniGame/mg_assets/TemplateFaver/FeverMode_PresentBox") is not { } made)
            return;
        made.Stretch();
        FeverModeChanceAnim box = made.Get<FeverModeChanceAnim>()!;
        box.Box_Btn.Clicked += () =>
        {
            Device.Current.Vibrate(Haptic.LightImpact);
            CreateFeverPresentBoxPopup(() =>
            {
                if (box.Exists())
                    box.setPopUpAdConfirm();
            });
        };
    }

    /// <param name="success">Called whatever the player answers, to remove the box.</param>
    public void CreateFeverPresentBoxPopup(Action success) => Run(Offer(success));

    protected override void OnEnabled()
    {
        _timer = new EasyTimer(FeverPresentBox_WaitTime_Second, Create_FeverPresentBox);
        _isFed = false;
    }

    protected override void OnDisabled() => _timer = null;

    protected override void OnUpdate(float delta)
    {
        _isFed = GC_TapJobMainMng.isPlayingFiverMode || _isFed && !GC_TapJobMainMng.isPlayBellAnimation;
        if (isFeverPresentBoxUpdate)
            _timer?.Update_DeltaTime();
    }

    private IEnumerator Offer(Action success)
    {
        AdvertOrTicket price = AdvertOrTicket.Ask(enumRewardAdType.Minigame,
            AssetBundleLoader.Load<Template>("mg_assets", "MiniGame/mg_assets/TemplateFaver/FeverAdsCheck")!,
            buys: () =>
            {
                TapJobGame_MainManager.SaveFever(enumCleaningMode.Fiver_Ads, FeverSeconds);
                MissionManager.AddMissionCount(enumMissionPlace.Fever, 1, sync: true);
            });
        price.WhyNotNow = () => GC_TapJobMainMng.WhyNoItemNow;
        Node body = price.Window.TemplateObject!;
        body.Part<Text>("Text_Detail1").Value = SceneManager.CSV_UI["FeverAdsCheck_Detail1"].BreakLineReplacement();
        body.Part<Text>("Text_Detail2").Value = SceneManager.CSV_UI["FeverAdsCheck_Detail2"].BreakLineReplacement();
        yield return price;
        success();
        if (!price.IsPaid)
            yield break;
        GC_CharacterMove.isUpdateMove = false;
        GC_TapJobMainMng.PlayFeverMod(enumCleaningMode.Fiver_Ads, FeverSeconds);
    }
}
