namespace Game.Story;

/// <summary>The flash on a chosen answer. It always ends, also when the button goes before.</summary>
public sealed class PressEffect : Component
{
    private const float Seconds = 0.25f;

    /// <summary>Shows the effect in a button ("BtnEf_on") and goes on when it is over; at once when the button has none.</summary>
    public static void Play(Node button, Action then)
    {
        if (button.Find("BtnEf_on") is not { } effect)
        {
            then();
            return;
        }
        effect.Active = true;
        Group group = effect.GetOrAdd<Group>();
        group.Alpha = 0f;
        Tween.To(button, () => group.Alpha, alpha => group.Alpha = alpha, 1f, Seconds, Ease.OutQuad).OnDone(then);
    }
}
