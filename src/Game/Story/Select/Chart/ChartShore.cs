namespace Game.Story;

/// <summary>The shore behind the chart, different for each chapter. It is far away, so it scrolls much less than the chart.</summary>
public sealed class ChartShore : StorySelectBase
{
    private const float Share = 0.08f;
    private const float FadeSeconds = 0.3f;

    public Node Chart = null!;                          // set by the scene file; it holds the stages

    private float _place;
    private Sprite? _shown;

    /// <summary>Shows the shore of a chapter. That of the last one fades out first, unless it has done so with its chart.</summary>
    public void Show(Sprite shore)
    {
        if (_shown == shore)
            return;
        Image image = Get<Image>()!;
        Tween.Kill(this);
        if (_shown is null || Node.GetOrAdd<Group>().Alpha == 0f)
            (image.Sprite, image.Alpha) = (shore, 1f);
        else
            new Sequence(Node).Append(image.FadeTo(0f, FadeSeconds)).Callback(() => image.Sprite = shore).Append(image.FadeTo(1f, FadeSeconds)).Named(this);
        _shown = shore;
    }

    protected override void OnCreated() => _place = Node.AnchoredPosition.X;

    protected override void OnLateUpdate(float delta) =>
        Node.AnchoredPosition = Node.AnchoredPosition with { X = _place + Chart.AnchoredPosition.X * Share };
}
