using System.Numerics;

namespace Game.Ui;

/// <summary>An elastic button: it shrinks while it is held, or plays one press effect before it acts.</summary>
public class ButtonElastic : Button
{
    private const float EffectSeconds = 0.17f;

    public enumButtonAnimation enButtonAnimation = enumButtonAnimation.ScaleA;
    public float _ScaleButtonDown = 0.98f;
    public float _ScaleButtonUp = 1f;
    public float _Time = 0.1f;

    private Vector2? _defaultScale;

    public enum enumButtonAnimation
    {
        None = 0,
        ScaleA = 1,
        EffectA = 2,
    }

    /// <summary>While a tween that names the button's own node is playing, the button does not react. Its own scaling is exempt.</summary>
    protected bool IsTweening => Tween.IsPlayingNamed(Node);

    public override void OnPointerDown(Pointer pointer)
    {
        if (!IsTweening && IsInteractable)
            PlayButtonAnimationDown(() => base.OnPointerDown(pointer));
    }

    public override void OnPointerUp(Pointer pointer)
    {
        if (!IsTweening)
            PlayButtonAnimationUp(() => base.OnPointerUp(pointer));
    }

    public override void OnPointerLeave(Pointer pointer)
    {
        if (!IsTweening)
            PlayButtonAnimationUp(() => base.OnPointerLeave(pointer));
    }

    public override void OnPointerClick(Pointer pointer)
    {
        if (!IsTweening && IsInteractable)
            PlayButtonAnimationDown(() => base.OnPointerClick(pointer));
    }

    public virtual void PlayButtonAnimationDown(Action callback)
    {
        Vector2 scale = _defaultScale ??= Node.Scale;
        if (enButtonAnimation == enumButtonAnimation.EffectA)
        {
            PlayEffect(callback);
            return;
        }
        if (enButtonAnimation == enumButtonAnimation.ScaleA)
            Node.ScaleTo(scale * _ScaleButtonDown, _Time).Unscaled();
        callback();
    }

    public virtual void PlayButtonAnimationUp(Action callback)
    {
        Vector2 scale = _defaultScale ??= Node.Scale;
        if (enButtonAnimation == enumButtonAnimation.ScaleA)
            Node.ScaleTo(scale * _ScaleButtonUp, _Time);
        callback();
    }

    protected override void OnEnabled() => Node.Scale = Vector2.One;

    /// <summary>
    /// Taps are off while it plays. They are switched on again before the callback, which may switch them off, and also when the effect is interrupted.
    /// </summary>
    private void PlayEffect(Action callback)
    {
        IDisposable taps = Taps.Block(this);
        float seconds = MyExDOTween.DODuration(EffectSeconds);
        Image? glow = Node.Find("img_Fade")?.Get<Image>();
        Sequence effect = new Sequence(Node).Append(Node.ScaleTo(0.98f, seconds, Ease.OutCubic));
        if (glow is not null)
            effect.Join(glow.FadeTo(0.07f, seconds, Ease.Linear));
        effect.Interval(0.07f).Append(Node.ScaleTo(1f, seconds, Ease.OutCubic));
        if (glow is not null)
            effect.Join(glow.FadeTo(0f, seconds, Ease.Linear));
        effect.Interval(0.05f).OnDone(() =>
        {
            taps.Dispose();
            callback();
        }).OnKill(taps.Dispose);
    }
}
