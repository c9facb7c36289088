using Game.App;

namespace Game.Engagement;

/// <summary>Covers the wheel from both sides after it has given its prize; then the goose sleeps.</summary>
public sealed class RouletteFan : ExtendedBehaviour
{
    private const float Seconds = 0.4f;

    // Set by the template
    public Image Left = null!;
    public Image Right = null!;
    public Node Panel = null!;
    public Node Awake = null!;
    public Node Asleep = null!;

    /// <summary>The light between the boards.</summary>
    public Node Gap = null!;

    private bool _isClosed;

    public void Show(bool isClosed)
    {
        if (isClosed == _isClosed)
            return;
        _isClosed = isClosed;
        (Awake.Active, Asleep.Active) = (!isClosed, isClosed);
        Gap.FadeTo(isClosed ? 0f : 1f, Seconds / 2f);
        Left.FillTo(isClosed ? 1f : 0f, Seconds);
        Right.FillTo(isClosed ? 1f : 0f, Seconds);
        Panel.FadeTo(isClosed ? 1f : 0f, Seconds / 2f).Delay(isClosed ? Seconds / 2f : 0f);
    }
}
