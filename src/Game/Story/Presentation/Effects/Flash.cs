namespace Game.Story;

/// <summary>Is there at once, fades, and is gone.</summary>
public sealed class Flash : Component
{
    public float Seconds = 0.35f;

    /// <summary>How often it comes.</summary>
    public int Times = 1;

    protected override void OnStart() =>
        Node.Fade(1f, 0f, Seconds).OnDone(Node.Destroy).Loops(Times);
}
