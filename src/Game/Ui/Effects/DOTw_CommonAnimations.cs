namespace Game.Ui;

/// <summary>
/// Makes the parts of a screen appear and disappear one after another. Each part has a canvas group. All methods return how many seconds that takes.
/// </summary>
public sealed partial class DOTw_CommonAnimations : Component
{
    public const float DEFAULT_FADETIME = 0.5f;
    public const float DEFAULT_DELAY = 0.05f;

    public float FadeTime = DEFAULT_FADETIME;

    /// <summary>Seconds from one part to the next.</summary>
    public float Delay = DEFAULT_DELAY;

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

    private float OneAfterAnother(IReadOnlyList<Node> parts, Action<Node, float> animate)
    {
        for (int i = 0; i < parts.Count; i++)
            animate(parts[i], Delay * i);
        return Delay * (parts.Count - 1) + FadeTime;
    }
}
