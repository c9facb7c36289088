using System.Numerics;

namespace Game.App;

/// <summary>Shows a gain ("+300") that floats up over its counter and fades.</summary>
public sealed class DOAnimation_Text : ExtendedBehaviour
{
    private const float Rise = 20f;

    // Set by the template
    public Node DOAnimationText = null!;
    public Group canvasgroup = null!;
    public Text EffectTextMesh = null!;

    /// <summary>Seconds.</summary>
    public int Duration = 1;

    private Tween? _rise;

    public void PlayPlusAnimation(string text, float delayTime)
    {
        EffectTextMesh.Value = $"+{text}";
        Tween.Call(Node, delayTime, Float);
    }

    public void AnimationComplete()
    {
        if (_rise is null)
            return;
        _rise.Kill();
        _rise = null;
        DOAnimationText.Active = false;
    }

    protected override void OnCreated() => DOAnimationText.Active = false;

    private void Float()
    {
        AnimationComplete();
        Node label = canvasgroup.Node;
        DOAnimationText.Active = true;
        canvasgroup.Alpha = 1f;
        label.LocalPosition = Vector2.Zero;
        _rise = new Sequence(label)
            .Append(canvasgroup.FadeTo(0f, Duration))
            .Join(label.MoveYTo(label.AnchoredPosition.Y + Rise, Duration))
            .OnDone(AnimationComplete);
    }
}
