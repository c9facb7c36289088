namespace Game.App;

/// <summary>A line of text over everything, which soon fades out by itself. There is time to read about 13 letters.</summary>
public sealed class OverflowNotice : Component
{
    private const float StaySeconds = 1f;
    private const float FadeSeconds = 0.4f;

    // Set by the template
    public Group _CanvasGroup = null!;
    public Text _UIText = null!;

    private Tween? _fade;

    /// <summary>Returns for how many seconds the notice stays.</summary>
    public float StartAnimation(string text, Action completion)
    {
        _UIText.Value = text;
        _CanvasGroup.Alpha = 1f;
        _fade = Tween.To(Node, () => _CanvasGroup.Alpha, value => _CanvasGroup.Alpha = value, 0f, FadeSeconds, Ease.Linear)
            .Delay(StaySeconds)
            .OnDone(() =>
            {
                completion();
                StopAnimation();
            });
        return StaySeconds + FadeSeconds;
    }

    public void StopAnimation() => _fade?.Kill();
}
