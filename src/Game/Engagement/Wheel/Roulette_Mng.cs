using System.Collections;
using System.Globalization;
using System.Numerics;
using Game.App;
using Game.Framework;
using Game.Ui;

namespace Game.Engagement;

/// <summary>
/// The prize wheel with eight lamps. The player starts and stops it; its prize has been drawn before, so it stops there. It is busy from the first tap until
/// the popups with the prize have closed, and nothing else changes it meanwhile.
/// </summary>
public sealed partial class Roulette_Mng : ExtendedBehaviour<SceneBaseManager>
{
    private const string Tag = "home";
    private const string Sheet = "Zuv_Home_Roulette";
    private const string Texts = "Zuv_Home_UIText";

    private const float BaseShown = 50f;
    private const float BaseHidden = 1264f;
    private const float CloseButtonShown = -386f;
    private const float CloseButtonHidden = -513f;
    private const float LandingDegrees = 110f;
    private const float SlideSeconds = 0.4f;
    private const float FadeSeconds = 0.1f;

    /// <summary>At this speed, in degrees per second, three lamps pass a point in a second.</summary>
    private const float ClearSpeed = 135f;
    private const float WhirlAlpha = 0.9f;
    private const float WhirlFadeSeconds = 0.15f;

    // Set by the template
    public Node goRouletteBtn = null!;
    public UIButton BaseButton = null!;
    public Node goBtnParticle = null!;
    public Node goBtnRibbon = null!;
    public Node goCloseBtn = null!;
    public Node goBaseSet = null!;
    public Node[] goRewardAry = [];
    public Node goLightParent = null!;
    public Curve easeSetRoulette = null!;
    public Roulette_Time RouletteTime = null!;
    public RouletteFan Fan = null!;
    public Node Goose = null!;
    public UIButton Btn_Info = null!;

    /// <summary>The wheel at high speed, as a blur. Sharp lamps would flicker twenty times a second, which can trigger seizures.</summary>
    public Image Whirl = null!;

    /// <summary>The braking factor at the first stop.</summary>
    public float slowDownSpeed;

    /// <summary>If true, the wheel stops at the prize that was drawn, and pays it.</summary>
    public bool isFixReward;

    private RouletteSpin _spin;
    private float _unspentSeconds;
    private bool _isSetUp;
    private bool _isTimeKnown;
    private bool _isSpent;
    private int _prizeSlot;
    private string _prizeItem = "";
    private int _prizeCount;
    private AppItemData? _prizeData;

    public RouletteMaker? rMaker { get; set; }

    /// <summary>The rotating part.</summary>
    public Node roulette { get; set; } = null!;

    public float rotatePerRoulette { get; set; }

    public bool IsBusy { get; private set; }

    /// <summary>Called when the prize has been saved, since that may complete a mission.</summary>
    public Action? Paid { get; set; }

    public UIButton CloseButton => goCloseBtn.Part<UIButton>("Img");

    private Node Overlay => goRouletteBtn.Part("OverRayImage");

    private List<Roulette_Light> Lights => goLightParent.GetAllBelow<Roulette_Light>();

    /// <summary>The angle that moves the drawn slot under the pointer.</summary>
    private float PrizeAngle => rotatePerRoulette * (_prizeSlot + 0.5f);

    /// <summary>Called when the segments exist: the next tap starts the wheel.</summary>
    public void SetRoulette()
    {
        _spin = default;
        _isSpent = false;
        goBtnParticle.Active = true;
        BaseButton.SetListener(StartOnClick);
        ShowLabel("roulette_btn_start");
    }

    /// <summary>Updates whether the wheel can be turned, as the timer says.</summary>
    public void _Init_RouletteData()
    {
        if (IsBusy)
            return;
        _isTimeKnown = true;
        bool isFree = RouletteRecord.IsFree;
        if (isFree && _isSpent)
            SetUpAgain();
        if (isFree)
            Device.Current.Vibrate(Haptic.MediumImpact);
        Overlay.Get<UIButton>()!.Interactable = !isFree;
        BtnStartIsActive(isFree);
        Fan.Show(isClosed: !isFree);
        Lights.ForEach(light => light.LightModeChange(0, false));
    }

    public void BtnStartIsActive(bool active)
    {
        BaseButton.Interactable = active && _isSetUp && _isTimeKnown;
        Overlay.Active = !active;
        goBtnRibbon.Active = !active;
        goBtnParticle.Active = active;
    }

    /// <summary>Called at the end of the half day. A busy wheel is updated when its popups have closed.</summary>
    public void resetRoulletTimeCount0()
    {
        if (IsBusy)
            return;
        SetUpAgain();
        RouletteTime.timeCheckPre();
    }

    /// <summary>Pulls the wheel up, and then closes its popup.</summary>
    public void closeRoulette(Node? popup)
    {
        if (IsBusy)
            return;
        IsBusy = true;
        BaseButton.Interactable = CloseButton.Interactable = false;
        goBaseSet.MoveYTo(BaseHidden, SlideSeconds, Ease.InBack);
        CloseButton.Node.MoveYTo(CloseButtonHidden, SlideSeconds, Ease.Linear);
        CloseButton.Node.FadeTo(0f, SlideSeconds, Ease.Linear);
        Node.FadeTo(0f, FadeSeconds).Delay(SlideSeconds - FadeSeconds);
        Wait(SlideSeconds, () => GC_PopupController.CloseCustomPopup(ref popup));
    }

    [FromContent]
    public void PopupRouletteInfo()
    {
        if (IsBusy)
            return;
        PlaySound("button");
        Run(ShowInfo());
    }

    [FromContent]
    public void Btn_ShowOverflowNotice_Click()
    {
        PlaySound("cancel");
        AppScene.instance?.ShowOverflowNotice(TextOf("Roulette_Btn_overflow"));
    }

    protected override void OnCreated()
    {
        BaseButton.Interactable = CloseButton.Interactable = false;
        Node button = CloseButton.Node;
        button.AnchoredPosition = button.AnchoredPosition with { Y = CloseButtonHidden };
        button.GetOrAdd<Group>().Alpha = 0f;
        goBaseSet.AnchoredPosition = new Vector2(0f, BaseHidden);
    }

    protected override void OnStart() => Text_Load();

    protected override void OnUpdate(float delta)
    {
        if (!_spin.isPlaying)
            return;
        for (_unspentSeconds += delta; _unspentSeconds >= RouletteSpin.StepSeconds && _spin.isPlaying; _unspentSeconds -= RouletteSpin.StepSeconds)
            _spin.Step();
        roulette.Rotation = _spin.Angle;
        if (!_spin.isPlaying)
            Land();
    }

    /// <summary>Keeps the lamps upright, and blurs the wheel while it is fast.</summary>
    protected override void OnLateUpdate(float delta)
    {
        foreach (Node slot in goRewardAry)
            slot.Rotation = -roulette.Rotation;
        float target = _spin.isPlaying && _spin.Speed > ClearSpeed ? WhirlAlpha : 0f;
        float step = delta / WhirlFadeSeconds;
        Whirl.Alpha += Math.Clamp(target - Whirl.Alpha, -step, step);
    }

    protected override void OnDestroyed() => AudioExtentions.Stop("ui/roulette2", 0f);

    private static string TextOf(string key) => TextLoader.LoadText(Tag, Texts, key).BreakLineReplacement();

    /// <summary>The wheel comes back to the front even if another popup has replaced this one.</summary>
    private IEnumerator ShowInfo()
    {
        ChangeBaseParent(PopupController.enumTargetParentPanel.Back, 0f);
        Answer<bool> seen = GC_PopupController.Ask(TextOf("Roulette_Popup_Info_Title"), TextOf("Roulette_Popup_Info"), TextOf("Roulette_Popup_Info_Btn"), "", Popup.AddM);
        seen.Window.ChangeTextAnchor_TextCanter(TextAlign.Left);
        seen.Window.ChangeTextAnchor_TextScroll(TextAlign.TopLeft);
        yield return seen;
        ChangeBaseParent(PopupController.enumTargetParentPanel.Front, 0.5f);
    }

    private void SetUpAgain()
    {
        BaseButton.Interactable = _isSetUp = false;
        RouletteRecord.ForgetDraw();
        Text_Load();
        SetRoulette();
    }

    private void Text_Load() => TextLoaderCaches(() =>
    {
        if (!this.Exists())
            return;
        Node.Stretch();
        FixRoulette();
        SlideIn();
    }, [(Tag, Sheet), (Tag, Texts)]);

    private void FixRoulette()
    {
        List<RewardListValue> rows = TextLoader.Load<RewardListValue>(Tag, Sheet);
        RouletteDraw drawn = RouletteRecord.Draw(rows, goRewardAry.Length, World.Current.Chance);
        RewardListValue[] prizes = RouletteDraw.PrizesOf(rows, drawn.Set, goRewardAry.Length);
        for (int i = 0; i < prizes.Length; i++)
            goRewardAry[i].Part<AppItemIcon>("AppItemIcon").SetIcon(AppItemMnager.GetItemSprite(prizes[i].Reward_Item), Number(prizes[i].Reward_Value), isEnbaleFrame: false);
        _prizeSlot = drawn.Slot;
        _prizeItem = prizes[drawn.Slot].Reward_Item;
        _prizeCount = Number(prizes[drawn.Slot].Reward_Value);
        _prizeData = AppItemMnager.GetItemData(_prizeItem, loadHaveValue: false);

        static int Number(string text) => int.Parse(text, CultureInfo.InvariantCulture);
    }

    private void SlideIn()
    {
        goBaseSet.MoveYTo(BaseShown, SlideSeconds).Ease(easeSetRoulette);
        CloseButton.Node.MoveYTo(CloseButtonShown, SlideSeconds, Ease.Linear);
        CloseButton.Node.FadeTo(1f, SlideSeconds, Ease.Linear);
        Wait(SlideSeconds, () =>
        {
            _isSetUp = true;
            if (_isTimeKnown)
                BtnStartIsActive(RouletteRecord.IsFree);
            Wait(0.5f, () => CloseButton.Interactable = !IsBusy);
        });
    }

    private void StartOnClick()
    {
        if (IsBusy)
            return;
        IsBusy = _isSpent = true;
        AllowLeaving(false);
        BaseButton.SetListener(StopOnClick);
        AudioExtentions.Loop("ui/roulette1", this);
        AudioExtentions.Play("ui/roulette2");
        _spin = new RouletteSpin(roulette.Rotation, slowDownSpeed);
        _unspentSeconds = 0f;
        Pulse();
        Wait(0.5f, () => ShowLabel("roulette_btn_stop"));
        goBtnParticle.Active = false;
        Overlay.Active = true;
        Wait(0.3f, () => Overlay.Active = false);
        Lights.ForEach(light => light.LightModeChange(1, true));
    }

    private void StopOnClick()
    {
        if (_spin.isStop || !_spin.isPlaying)
            return;
        Device.Current.Vibrate(Haptic.HeavyImpact);
        AudioExtentions.Stop("ui/start", 0f);
        AudioExtentions.Stop("ui/roulette1", 0f);
        AudioExtentions.Play("ui/roulette2");
        _spin.Stop(PrizeAngle + LandingDegrees);
        Pulse();
        BtnStartIsActive(false);
    }

    /// <summary>Turns the wheel the last bit, to the prize.</summary>
    private void Land()
    {
        slowDownSpeed = _spin.SlowDownSpeed;
        if (!isFixReward)
        {
            IsBusy = false;
            AllowLeaving(true);
            return;
        }
        roulette.Rotation = PrizeAngle + LandingDegrees;
        roulette.TurnTo(PrizeAngle, 1f).OnDone(() =>
        {
            AudioExtentions.Play("ui/stamp");
            Goose.TurnTo(6f, 0.1f).Loops(2, LoopKind.BackAndForth);
            goRewardAry[_prizeSlot].Part<Roulette_Reward>("AppItemIcon").fixRewardAnimation();
            Overlay.Get<UIButton>()!.Interactable = true;
            Lights.ForEach(light => light.LightModeChange(2, true));
        });
    }

    /// <summary>The player cannot leave while the wheel turns.</summary>
    private void AllowLeaving(bool isAllowed)
    {
        CloseButton.GreyedOut(!isAllowed);
        Btn_Info.GreyedOut(!isAllowed);
    }

    private void Pulse() => goRouletteBtn.ScaleTo(1.1f, 0.12f, Ease.InOutQuart).Loops(2, LoopKind.BackAndForth);

    private void ShowLabel(string sprite) => goRouletteBtn.Part<Image>("Btn_TextImg").Sprite = Assets.Sprite($"Roulette_Atlas/{sprite}");

    /// <summary>Moves the wheel behind the popups, or back to the front when there are none.</summary>
    private void ChangeBaseParent(PopupController.enumTargetParentPanel panel, float delay)
    {
        bool wouldCover = panel == PopupController.enumTargetParentPanel.Front && (GC_PopupController.isHavePopupShowing || GC_PopupController.isPopupClosing);
        if (delay > 0f || wouldCover)
            Wait(delay, () => ChangeBaseParent(panel, 0f));
        else
            GC_PopupController.PopupSetParent(Node, panel);
    }

    /// <summary>A prize. The first character of its index is the set to which it belongs.</summary>
    public sealed class RewardListValue
    {
        public string Index { get; set; } = "";
        public string Reward_Item { get; set; } = "";
        public string Reward_Value { get; set; } = "";

        /// <summary>Its weight in the draw.</summary>
        public string Reward_Chance { get; set; } = "";
    }
}
