using System.Numerics;
using Game.Ui;

namespace Game.App;

/// <summary>
/// The banner that shows what the player got: a band grows, the content fades in, two lines sweep across or slide apart, and a tap anywhere closes it three
/// times as fast. Its animations are created again for each opening.
/// </summary>
public sealed partial class DOTw_ItemGet : Component
{
    private const float ContentDelay = 0.3f;
    private const float LinesAfterOpening = 0.3f;
    private const float SweepSeconds = 0.4f;
    private const float SweepPause = 2f;
    private const float SweepWidth = 1200f;
    private const float LineFadeSeconds = 0.1f;
    private const float ClosedHeight = 0.4f;
    private const float ClosingSpeed = 3f;

    // Set by the template
    public Node goAnimationObjs = null!;
    public Image rtfBackground = null!;
    public Group rtfUI = null!;
    public Image rtfLineTop = null!;
    public Image rtfLineBottom = null!;
    public float PosY_LineTop;
    public float PosY_LineBottom;
    public Button btn_TapScreen = null!;

    private Tween? _opening;
    private Tween? _closing;
    private Tween? _lines;
    private bool _isPrepared;
    private Action? _opened;
    private Action? _closed;

    /// <summary>If true, sweeping lines start automatically after the opening.</summary>
    public bool SetLineAnimationOutPlay { private get; set; } = true;

    public bool SetLineSoundPlay_Open { private get; set; } = true;

    public bool SetLineSoundPlay_Close { private get; set; } = true;

    /// <summary>If true, the lines slide apart when it opens and back when it closes. Otherwise they sweep across repeatedly.</summary>
    public bool SetDontPlayLineAnimationFlg { private get; set; }

    [FromContent]
    public void btn_AnimationStart()
    {
        AnimationInit(null, null, autoButtonEvent: true, animationAutoSetting: true);
        AnimationPlay();
    }

    /// <summary>Prepares an opening, either with the default animations or with those that the caller has just set.</summary>
    public void AnimationInit(Action? playFinishAction, Action? reverseFinishAction, bool autoButtonEvent, bool animationAutoSetting)
    {
        TapScreenButtonEnable(interactable: false, enable: false);
        if (animationAutoSetting)
            AnimationInit_Custom(0.8f, 50, 0.3f);
        _opened = () =>
        {
            if (autoButtonEvent)
            {
                btn_TapScreen.SetListener(AnimationPlayReverse);
                TapScreenButtonEnable(interactable: true, enable: true);
            }
            playFinishAction?.Invoke();
        };
        _closed = () =>
        {
            goAnimationObjs.Active = false;
            _isPrepared = false;
            reverseFinishAction?.Invoke();
        };
        goAnimationObjs.Active = false;
    }

    /// <param name="objectScale">Height of the band at the start, as a fraction.</param>
    /// <param name="objectAlpha">Its alpha at the start, from 0 to 255.</param>
    /// <param name="baseTime">Seconds.</param>
    public void AnimationInit_Custom(float objectScale, byte objectAlpha, float baseTime)
    {
        DestroySequence(killSeqOpen: true, killSeqClose: true);
        _isPrepared = true;
        Node band = rtfBackground.Node;
        Node content = rtfUI.Node;
        band.Scale = band.Scale with { Y = objectScale };
        rtfBackground.Color = Color.White.WithAlpha(objectAlpha / 255f);
        rtfUI.Alpha = 0f;
        content.Scale = content.Scale with { Y = 1f };

        _lines = SetDontPlayLineAnimationFlg ? SlideLines(baseTime) : SweepLines();
        Sequence open = MyExDOTween.MySequence(Node);
        open.Insert(0f, Heighten(band, 1f, baseTime))
            .Insert(0f, rtfBackground.FadeTo(1f, baseTime + 0.1f, Ease.Linear))
            .Insert(ContentDelay, rtfUI.FadeTo(1f, baseTime, Ease.Linear));
        if (!SetDontPlayLineAnimationFlg && SetLineAnimationOutPlay)
            open.Interval(LinesAfterOpening).Callback(PlayLineAnimation);
        _opening = open.OnDone(() => _opened?.Invoke());
        _closing = MyExDOTween.MySequence(Node)
            .Insert(0f, Heighten(band, ClosedHeight, baseTime))
            .Insert(0f, rtfBackground.FadeTo(0f, baseTime + 0.1f, Ease.Linear))
            .Insert(0f, rtfLineTop.FadeTo(0f, LineFadeSeconds, Ease.Linear))
            .Insert(0f, rtfLineBottom.FadeTo(0f, LineFadeSeconds, Ease.Linear))
            .Insert(0f, Heighten(content, ClosedHeight, baseTime))
            .Insert(0f, rtfUI.FadeTo(0f, baseTime, Ease.Linear))
            .TimeScale(ClosingSpeed)
            .OnDone(() => _closed?.Invoke());
    }

    public void AnimationPlay()
    {
        Prepare();
        goAnimationObjs.Active = true;
        _opening?.Play();
        if (SetDontPlayLineAnimationFlg)
            PlayLineAnimation();
        if (SetLineSoundPlay_Open)
            AudioManager.PlaySound("open");
    }

    public void AnimationPlayReverse()
    {
        Prepare();
        TapScreenButtonEnable(interactable: false, enable: false);
        _closing?.Play();
        if (SetDontPlayLineAnimationFlg)
            _lines?.PlayBackwards();
        if (SetLineSoundPlay_Close)
            AudioManager.PlaySound("close");
    }

    public void PlayLineAnimation() => _lines?.Play();

    public void TapScreenButtonEnable(bool interactable, bool enable)
    {
        btn_TapScreen.Interactable = interactable;
        btn_TapScreen.Node.Active = enable;
    }

    public void DestroySequence(bool killSeqOpen, bool killSeqClose)
    {
        if (killSeqOpen)
            End(ref _opening);
        if (!killSeqClose)
            return;
        End(ref _closing);
        End(ref _lines);
    }

    protected override void OnDestroyed() => DestroySequence(killSeqOpen: true, killSeqClose: true);

    private static void End(ref Tween? sequence)
    {
        sequence?.Kill();
        sequence = null;
    }

    private static Tween Heighten(Node node, float to, float seconds) =>
        Tween.To(node, () => node.Scale.Y, value => node.Scale = node.Scale with { Y = value }, to, seconds, Ease.Linear);

    private void Prepare()
    {
        if (!_isPrepared)
            AnimationInit(null, null, autoButtonEvent: true, animationAutoSetting: true);
    }

    private Tween SlideLines(float seconds)
    {
        Sequence slide = MyExDOTween.MySequence(Node);
        foreach ((Image line, float height) in ((Image, float)[])[(rtfLineTop, PosY_LineTop), (rtfLineBottom, PosY_LineBottom)])
        {
            line.Node.LocalPosition = Vector2.Zero;
            line.Alpha = 0f;
            slide.Insert(0f, line.Node.MoveYTo(line.Node.AnchoredPosition.Y + height, seconds - 0.1f, Ease.Linear))
                .Insert(0f, line.FadeTo(1f, seconds, Ease.Linear));
        }
        return slide;
    }

    private Tween SweepLines()
    {
        Sequence sweep = MyExDOTween.MySequence(Node);
        foreach ((Image line, float height, float from) in ((Image, float, float)[])[(rtfLineTop, PosY_LineTop, SweepWidth),
            (rtfLineBottom, PosY_LineBottom, -SweepWidth)])
        {
            line.Alpha = 1f;
            line.Node.LocalPosition = new Vector2(from, height);
            sweep.Insert(0f, line.Node.MoveXTo(line.Node.AnchoredPosition.X - 2f * from, SweepSeconds, Ease.Linear));
        }
        return sweep.Interval(SweepPause).Loops(Tween.Forever);
    }
}
