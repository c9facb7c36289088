namespace Game.Ui;

/// <summary>The arrows beside a list that scrolls sideways. Each is visible until the list is near its end on that side.</summary>
public static class ScrollArrows
{
    private const float FadeSeconds = 0.4f;

    /// <summary>How much of the way is "near".</summary>
    private const float Near = 0.1f;

    /// <summary>Called in each frame.</summary>
    public static void Update(ScrollView list, Group left, Group right, float delta)
    {
        (float position, float range) = (list.Position.X, list.Range.X);
        Fade(left, range > 1f && position >= range * Near, delta);
        Fade(right, range > 1f && position <= range * (1f - Near), delta);
    }

    private static void Fade(Group arrow, bool isOn, float delta)
    {
        arrow.Alpha = Math.Clamp(arrow.Alpha + (isOn ? delta : -delta) / FadeSeconds, 0f, 1f);
        arrow.BlocksTaps = isOn;
    }
}
