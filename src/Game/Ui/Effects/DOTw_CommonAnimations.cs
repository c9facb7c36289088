namespace Game.Ui;

/// <summary>
/// Lets the parts of a screen come and go one after another. Each part has a canvas group. The answer is always the time in seconds until the
/// last one is there.
/// </summary>
public sealed class DOTw_CommonAnimations : Component
{
    public const float DEFAULT_FADETIME = 0.5f;
    public const float DEFAULT_DELAY = 0.05f;
    public const float DEFAULT_MOVEPOS = 60f;

    public float FadeTime = DEFAULT_FADETIME;

    /// <summary>From one part to the next.</summary>
    public float Delay = DEFAULT_DELAY;

    /// <summary>How far below its place a part begins to rise.</summary>
    public float MovePos = DEFAULT_MOVEPOS;

    public void DoAnimationSetting_Reset() => (FadeTime, Delay, MovePos) = (DEFAULT_FADETIME, DEFAULT_DELAY, DEFAULT_MOVEPOS);

    public void DoAnimationSetting(float fadeTime = DEFAULT_FADETIME, float delay = DEFAULT_DELAY) => (FadeTime, Delay) = (fadeTime, delay);

    public void DoCanvasGroupAlphaSetting(IReadOnlyList<Node> parts, float alpha = 0f)
    {
        foreach (Node part in parts)
            DoCanvasGroupAlphaSetting(part, alpha);
    }

    public void DoCanvasGroupAlphaSetting(Node part, float alpha = 0f) => part.Get<Group>()!.Alpha = alpha;

    public float DoFadeInAnimation(Group group, float delay = 0f)
    {
        group.FadeTo(1f, FadeTime, Ease.InSine).From(0f).Delay(delay);
        return FadeTime + delay;
    }

    public float DoFadeInAnimation(Node part, float delay = 0f)
    {
        part.Active = true;
        return DoFadeInAnimation(part.Get<Group>()!, delay);
    }

    public float DoFadeInAnimation(IReadOnlyList<Node> parts) => OneAfterAnother(parts, (part, delay) => DoFadeInAnimation(part, delay));

    public float DoFadeOutAnimation(Group group, float delay = 0f)
    {
        group.FadeTo(0f, FadeTime, Ease.OutSine).Delay(delay);
        return FadeTime + delay;
    }

    public float DoFadeOutAnimation(Node part, float delay = 0f)
    {
        part.Active = true;
        return DoFadeOutAnimation(part.Get<Group>()!, delay);
    }

    public float DoFadeOutAnimation(IReadOnlyList<Node> parts) => OneAfterAnother(parts, (part, delay) => DoFadeOutAnimation(part, delay));

    /// <summary>They rise to their places while they fade in.</summary>
    public float DoInAnimation_Horizontal(IReadOnlyList<Node> parts) => OneAfterAnother(parts, (part, delay) =>
    {
        float height = part.AnchoredPosition.Y;
        DoFadeInAnimation(part.Get<Group>()!, delay);
        part.MoveYTo(height, FadeTime, Ease.InSine).From(height - MovePos).Delay(delay);
    });

    /// <summary>They fade out together and sink one after another.</summary>
    public float DoOutAnimation_Horizontal(IReadOnlyList<Node> parts) => OneAfterAnother(parts, (part, delay) =>
    {
        DoFadeOutAnimation(part.Get<Group>()!);
        part.MoveYTo(part.AnchoredPosition.Y - MovePos, FadeTime, Ease.OutSine).Delay(delay);
    });

    private float OneAfterAnother(IReadOnlyList<Node> parts, Action<Node, float> animate)
    {
        for (int i = 0; i < parts.Count; i++)
            animate(parts[i], Delay * i);
        return Delay * (parts.Count - 1) + FadeTime;
    }
}
