namespace Game.App;

/// <summary>A line of text over everything, which fades out by itself when there was enough time to read it.</summary>
public sealed class OverflowNotice : Component
{
    private const float LeastSeconds = 1f;
    private const float LettersPerSecond = 10f;
    private const float FadeSeconds = 0.4f;

    // Set by the template
    public Group _CanvasGroup = null!;
    public Text _UIText = null!;

    private Tween? _fade;

    /// <summary>Returns for how many seconds the notice stays.</summary>
    public float StartAnimation(string text, Action completion)
    {
        float stay = MathF.Max(LeastSeconds, text.Length / LettersPerSecond);
        _UIText.Value = text;
        _CanvasGroup.Alpha = 1f;
        _fade = Tween.To(Node, () => _CanvasGroup.Alpha, value => _CanvasGroup.Alpha = value, 0f, FadeSeconds, Ease.Linear)
            .Delay(stay)
            .OnDone(() =>
            {
                completion();
                StopAnimation();
            });
        return stay + FadeSeconds;
    }

    public void StopAnimation() => _fade?.Kill();
}
