namespace Game.Story;

/// <summary>The flash on a chosen answer.</summary>
public static class PressEffect
{
    private const float Seconds = 0.25f;

    /// <summary>Plays the effect of a button ("BtnEf_on"), then calls <paramref name="then"/>; at once if the button has no effect.</summary>
    public static void Play(Node button, Action then)
    {
        if (button.Find("BtnEf_on") is not { } effect)
        {
            then();
            return;
        }
        effect.Active = true;
        effect.Fade(0f, 1f, Seconds).OnDone(then);
    }
}
