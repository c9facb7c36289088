using System.Collections;

namespace Game.Ui;

/// <summary>
/// Covers the screen with a colour and uncovers it. A new fade cancels the running one, whose callback is then never called: code that relies on its callback
/// must make sure that no other code fades meanwhile.
/// </summary>
public sealed partial class FadeMng : Component
{
    // Set by the scene file
    public Cover C_fI = null!;
    public Sprite[] MaskTexture = [];

    private Tween? _fade;

    /// <summary>Sets the coverage at once. A hidden overlay stays hidden.</summary>
    public void SetAlpha(float alpha = 0f)
    {
        StopAnimation();
        C_fI.Coverage = alpha;
    }

    public void StopAnimation()
    {
        _fade?.Kill();
        _fade = null;
        StopRoutines();
    }

    /// <summary>Chooses the shape and the colour of the next fade.</summary>
    public void UpdateFadeMaterial(int typeIndex, Color? color = null)
    {
        UpdateFadeMaterial(C_fI.Color);
        C_fI.Mask = MaskTexture[typeIndex];
        C_fI.Color = color ?? Color.Black;
    }

    public void UpdateFadeMaterial(Color color)
    {
        C_fI.Node.Active = true;
        StopAnimation();
        C_fI.Color = color;
    }

    /// <summary>Fades with the current shape and colour.</summary>
    public Routine FadeCustom(float seconds, float startAlpha, float endAlpha, Action? endAction = null, Ease ease = Ease.Linear)
    {
        StopAnimation();
        return Run(IE_FadeRoutine(seconds, startAlpha, endAlpha, endAction, ease));
    }

    public Routine FadeOutCustom(float seconds, Action? endAction = null, float endAlpha = 1f, float startAlpha = 0f, Ease ease = Ease.Linear) =>
        FadeCustom(seconds, startAlpha, endAlpha, endAction, ease);

    public Routine FadeInCustom(float seconds, Action? endAction = null, float endAlpha = 0f, float startAlpha = 1f, Ease ease = Ease.Linear) =>
        FadeCustom(seconds, startAlpha, endAlpha, endAction, ease);

    public Routine FadeBlack(float seconds, float startAlpha, float endAlpha, Action? endAction = null, Ease ease = Ease.Linear) =>
        Fade(Color.Black, seconds, startAlpha, endAlpha, endAction, ease);

    /// <summary>Fades the screen to dark.</summary>
    public Routine FadeOutBlack(float seconds, Action? endAction = null, float endAlpha = 1f, Ease ease = Ease.Linear) =>
        Fade(Color.Black, seconds, 0f, endAlpha, endAction, ease);

    /// <summary>Fades from dark to the screen.</summary>
    public Routine FadeInBlack(float seconds, Action? endAction = null, float endAlpha = 0f, Ease ease = Ease.Linear) =>
        Fade(Color.Black, seconds, 1f, endAlpha, endAction, ease);

    public Routine FadeWhite(float seconds, float startAlpha, float endAlpha, Action? endAction = null, Ease ease = Ease.Linear) =>
        Fade(Color.White, seconds, startAlpha, endAlpha, endAction, ease);

    public Routine FadeOutWhite(float seconds, Action? endAction = null, float endAlpha = 1f, Ease ease = Ease.Linear) =>
        Fade(Color.White, seconds, 0f, endAlpha, endAction, ease);

    public Routine FadeInWhite(float seconds, Action? endAction = null, float endAlpha = 0f, Ease ease = Ease.Linear) =>
        Fade(Color.White, seconds, 1f, endAlpha, endAction, ease);

    public void FadeWrapBlack(float outSeconds, float inSeconds, float betweenSeconds, Action? betweenAction = null, Action? endAction = null,
        Ease outEase = Ease.Linear, Ease inEase = Ease.Linear) =>
        FadeWrapColor(outSeconds, inSeconds, betweenSeconds, Color.Black, betweenAction, endAction, outEase, inEase);

    public void FadeWrapWhite(float outSeconds, float inSeconds, float betweenSeconds, Action? betweenAction = null, Action? endAction = null,
        Ease outEase = Ease.Linear, Ease inEase = Ease.Linear) =>
        FadeWrapColor(outSeconds, inSeconds, betweenSeconds, Color.White, betweenAction, endAction, outEase, inEase);

    /// <summary>Covers the screen, calls back while nothing can be seen, and uncovers it again.</summary>
    public void FadeWrapColor(float outSeconds, float inSeconds, float betweenSeconds, Color color, Action? betweenAction = null, Action? endAction = null,
        Ease outEase = Ease.Linear, Ease inEase = Ease.Linear, float peak = 1f)
    {
        UpdateFadeMaterial(0, color);
        Run(IE_FadeRoutine(outSeconds, 0f, peak, () =>
        {
            betweenAction?.Invoke();
            Run(IE_FadeRoutine(inSeconds, peak, 0f, endAction, inEase, betweenSeconds));
        }, outEase));
    }

    protected override void OnCreated() => C_fI.Node.Active = false;

    private Routine Fade(Color color, float seconds, float startAlpha, float endAlpha, Action? endAction, Ease ease)
    {
        UpdateFadeMaterial(0, color);
        return FadeCustom(seconds, startAlpha, endAlpha, endAction, ease);
    }

    private IEnumerator IE_FadeRoutine(float seconds, float startRange, float endRange, Action? endAction, Ease ease, float delaySeconds = 0f)
    {
        C_fI.Node.Active = true;
        C_fI.Coverage = startRange;
        Tween fade = _fade = Tween.To(Node, () => C_fI.Coverage, value => C_fI.Coverage = value, endRange, seconds, ease).Delay(delaySeconds);
        yield return Waits.Until(() => fade.IsDone);
        C_fI.Coverage = endRange;
        if (endRange <= 0f)
            C_fI.Node.Active = false;
        endAction?.Invoke();
    }
}
