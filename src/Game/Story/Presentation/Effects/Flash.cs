namespace Game.Story;

/// <summary>Appears at once, fades out and is destroyed.</summary>
public sealed class Flash : Component
{
    public float Seconds = 0.35f;

    /// <summary>How often it flashes.</summary>
    public int Times = 1;

    protected override void OnStart() =>
        Node.Fade(1f, 0f, Seconds).OnDone(Node.Destroy).Loops(Times);
}
