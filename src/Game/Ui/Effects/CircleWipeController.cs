using System.Collections;

namespace Game.Ui;

/// <summary>Closes the screen to a circle and opens it again.</summary>
public sealed class CircleWipeController : Component
{
    /// <summary>At a radius of 1 the circle just reaches the corners of the screen.</summary>
    private const float Open = 1.2f;
    private const float Seconds = 1f;
    private const float PauseSeconds = 1.5f;

    public CircleWipe Wipe = null!;                     // set by the scene file

    private float _radius = Open;

    [FromContent]
    public void FadeOut() => DoFadeOutCircle(Open, 0f);

    [FromContent]
    public void FadeIn() => DoFadeInCircle(0f, Open);

    public void DoFadeOutCircle(float start, float end) => Drive(start, end, Ease.OutQuart);

    public void DoFadeInCircle(float start, float end) => Drive(start, end, Ease.InQuart);

    /// <summary>Closes the circle and opens it again.</summary>
    [FromContent]
    public IEnumerator startFade()
    {
        yield return Waits.Seconds(PauseSeconds);
        FadeOut();
        yield return Waits.Seconds(PauseSeconds);
        FadeIn();
    }

    protected override void OnStart() => Show(Open);

    private void Drive(float start, float end, Ease ease)
    {
        Show(start);
        Tween.To(Node, () => _radius, Show, end, Seconds, ease);
    }

    private void Show(float radius)
    {
        _radius = radius;
        Wipe.Radius = radius * Screen.Size.Length() / 2f;
        Wipe.Enabled = radius < Open;
    }
}
