namespace Game.MiniGame;

/// <summary>A dark sheet with a round hole, which closes and opens again.</summary>
public sealed class CircleFade : Component
{
    private const float MinScale = 0.001f;

    // Set by the template
    public Node ImageMask = null!;
    public SpriteMask FMask = null!;

    /// <summary>At this scale the hole is larger than the screen.</summary>
    public float MaxScale = 3.1f;

    /// <summary>Closes the hole.</summary>
    public void FadeOut(Action? callback, float duration, Ease ease)
    {
        FMask.Enabled = true;
        ImageMask.ScaleTo(MinScale, duration, ease).From(new System.Numerics.Vector2(MaxScale)).OnDone(() =>
        {
            callback?.Invoke();
            FMask.Enabled = false;                      // complete darkness
        });
    }

    public void FadeIn(Action? callback, float duration, Ease ease)
    {
        FMask.Enabled = true;
        ImageMask.ScaleTo(MaxScale, duration, ease).From(new System.Numerics.Vector2(MinScale)).OnDone(callback);
    }
}
