using System.Collections;
using System.Numerics;
using Game.Ui;

namespace Game.App;

/// <summary>How a popup opens or closes: Play animates it, the other two jump to the end. With Skip, a popup that is visible stays visible.</summary>
public enum PopupAnimationMode
{
    Wait = 0,
    Play = 1,
    Skip = 2,
}

/// <summary>
/// A popup: it fills the parts of its template, opens and closes, and reports which button was pressed. After a press it accepts no more input until it opens
/// again or its caller allows it.
/// </summary>
public abstract partial class PopUpManager : ExtendedBehaviour
{
    private const float MoveSeconds = 0.15f;
    private const float MoveDelay = 0.03f;
    private const float SlipSeconds = 0.3f;
    private static readonly Vector2 BeforeOpening = new(0.5f, 0f);
    private static readonly Vector2 AfterClosing = new(0.5f);

    private Group? _group;
    private Tween? _motion;
    private Routine? _opening;
    private double _openSince;
    private bool _destroysItself = true;
    private Action? _openDone;
    private Action? _closeDone;

    /// <summary>If true, the popup is destroyed when it closes; otherwise it is only hidden and can open again.</summary>
    public bool Setbool_DestroyPopup { set => _destroysItself = value; }

    /// <summary>Called once, when the popup closes and is destroyed.</summary>
    public Action? DestroyPopupCallback { get; set; }

    /// <summary>Called with the index of the pressed button.</summary>
    public Action<int>? PopupCallBack { get; set; }

    public Action? RunAfterOpenAnimationEnds { get; set; }

    public Action? RunAfterCloseAnimationEnds { get; set; }

    /// <summary>True if its close button exists and can be pressed.</summary>
    public bool CanBeClosed => Node.Find(Buttons[(int)PopupBtnIndex.BtnClose].Path)?.Get<UIButton>() is { IsInteractable: true };

    private Group WindowGroup => _group ??= Node.GetOrAdd<Group>();

    private bool HasJustOpened => Clock.UnscaledTime < _openSince + SlipSeconds;

    public virtual void InitPopup()
    {
        SetText_Header("");
        BodyField_AllHide();
        ButtonAll_Hide();
        uib_BackButton?.Get<TapArea>()?.Shape = static _ => true;       // even while the popup is opening, what lies behind it cannot be tapped
        WindowGroup.Alpha = 0f;
        TapReaction(false);
    }

    /// <summary>Switches the popup's input on or off.</summary>
    public void TapReaction(bool enable) => WindowGroup.Interactable = enable;

    public virtual void AnimationPlay_OPEN(PopupAnimationMode mode = PopupAnimationMode.Play, Action? action = null, float wait = 0f)
    {
        _openDone = action ?? _openDone;
        TapReaction(false);
        if (mode != PopupAnimationMode.Skip)
            WindowGroup.Alpha = 0f;
        Wait(wait, () => _opening = Run(Open(mode)));
    }

    public virtual void AnimationPlay_CLOSE(PopupAnimationMode mode = PopupAnimationMode.Play, Action? action = null, float wait = 0f)
    {
        _closeDone = action ?? _closeDone;
        TapReaction(false);
        Wait(wait, () =>
        {
            _opening?.Stop();
            if (mode == PopupAnimationMode.Play)
                Close();
            else
                EndClosing();
        });
    }

    /// <summary>Called when a button is pressed: plays its sound, waits a moment, then calls back.</summary>
    [FromContent]
    public virtual void Btn_Click_Event(int eventNumber)
    {
        TapReaction(false);
        string sound = _buttonSounds[eventNumber];
        if (sound != "" && AudioManager.AudioManagerInstance is { } manager)
        {
            if (AudioName.ListResourceSE.Contains(sound))
                manager.PlaySE(sound);
            else
                AudioExtentions.Play($"ui/{sound}");
        }
        Wait(sound == "ok" ? 0.1f : 0.2f, () => GC_PopupController.RunCallback(this, () => PopupCallBack?.Invoke(eventNumber)));
    }

    /// <summary>
    /// Called for Enter: turns to the next page if there is one; otherwise presses the red button, or the only button if none is red. If there are several,
    /// nothing happens. Popups that have just opened ignore the key, because it was meant for something else.
    /// </summary>
    public void PressDefaultButton()
    {
        if (!Taps.Enabled || !WindowGroup.Interactable || HasJustOpened)
            return;
        UIButton nextPage = GetUIButton(PopupBtnIndex.ArrowRight);
        List<UIButton> buttons = nextPage.Node.ActiveInTree ? [nextPage] : [.. GetTransform_ButtonField.GetAllBelow<UIButton>()];
        List<UIButton> red = buttons.FindAll(button => button.Get<Image>()?.Sprite?.Name == "ui/button");
        if ((red.Count > 0 ? red : buttons) is [var only] && Input.At(only.Node.WorldPosition)?.IsInside(only.Node) == true)
            only.OnPointerClick(new Pointer(0));
    }

    /// <summary>Called by a tap beside the popup. One that has just opened ignores it for the same reason.</summary>
    [FromContent]
    public void TapOutside()
    {
        if (!HasJustOpened)
            PressCloseButton();
    }

    /// <summary>Called by the back key and by a tap beside the popup, too.</summary>
    public void PressCloseButton()
    {
        if (CanBeClosed)
            Btn_Click_Event((int)PopupBtnIndex.BtnClose);
    }

    /// <summary>If a text field has the focus, it receives Enter itself; its owner can then call <see cref="PressDefaultButton"/>.</summary>
    protected override void OnUpdate(float delta)
    {
        if (Input.KeyDown("Enter"))
            PressDefaultButton();
    }

    protected virtual void AnimationStartEvent_OPEN()
    {
    }

    protected virtual void AnimationFinishedEvent_OPEN()
    {
    }

    protected virtual void AnimationStartEvent_CLOSE()
    {
    }

    protected virtual void AnimationFinishedEvent_CLOSE()
    {
    }

    protected internal virtual void DestroyPopup()
    {
        if (!_destroysItself)
            return;
        _motion?.Kill();
        TemplateObject_Destroy();
        Action? callback = DestroyPopupCallback;
        DestroyPopupCallback = null;
        callback?.Invoke();
        Node.Destroy();
    }

    /// <summary>Waits until all pictures are ready, otherwise the text would appear before its frame.</summary>
    private IEnumerator Open(PopupAnimationMode mode)
    {
        while (WindowGroup.Alpha == 0f && !Assets.Prepare(Node))
            yield return null;
        if (mode != PopupAnimationMode.Play)
        {
            EndOpening();
            yield break;
        }
        AnimationStartEvent_OPEN();
        Move(BeforeOpening, Vector2.One, 0.5f, 1f, Ease.OutSine, EndOpening);
    }

    private void EndOpening()
    {
        Node.Scale = Vector2.One;
        WindowGroup.Alpha = 1f;
        _openSince = Clock.UnscaledTime;
        TapReaction(true);
        AnimationFinishedEvent_OPEN();
        _openDone?.Invoke();
        RunAfterOpenAnimationEnds?.Invoke();
    }

    private void Close()
    {
        AnimationStartEvent_CLOSE();
        if (WindowGroup.Alpha <= 0f)
        {
            EndClosing();                                   // it was never visible
            return;
        }
        Move(Vector2.One, AfterClosing, 1f, 0.5f, Ease.InSine, EndClosing);
    }

    private void EndClosing()
    {
        Node.Scale = AfterClosing;
        WindowGroup.Alpha = 0f;
        DestroyPopup();
        AnimationFinishedEvent_CLOSE();
        _closeDone?.Invoke();
        RunAfterCloseAnimationEnds?.Invoke();
    }

    private void Move(Vector2 from, Vector2 to, float fromAlpha, float toAlpha, Ease ease, Action then)
    {
        _motion?.Kill();
        Node.Scale = from;
        WindowGroup.Alpha = fromAlpha;
        _motion = new Sequence(Node)
            .Append(Node.ScaleTo(to, MoveSeconds, ease))
            .Join(Tween.To(Node, () => WindowGroup.Alpha, value => WindowGroup.Alpha = value, toAlpha, MoveSeconds, ease))
            .Delay(MoveDelay)
            .OnDone(then);
    }
}
