namespace Game.Story;

/// <summary>The shore behind the chart, different for each chapter. It is far away, so it scrolls much less than the chart.</summary>
public sealed class ChartShore : StorySelectBase
{
    private const float Share = 0.08f;
    private const float FadeSeconds = 0.3f;

    public Node Chart = null!;                          // set by the scene file; it holds the stages

    private float _place;
    private Sprite? _shown;

    /// <summary>Fades the shore of the last chapter out and this one in.</summary>
    public void Show(Sprite shore)
    {
        if (_shown == shore)
            return;
        Image image = Get<Image>()!;
        Tween.KillAllOf(Node);
        if (_shown is null)
            image.Sprite = shore;                       // the screen has just opened
        else
            new Sequence(Node).Append(image.FadeTo(0f, FadeSeconds)).Callback(() => image.Sprite = shore).Append(image.FadeTo(1f, FadeSeconds));
        _shown = shore;
    }

    protected override void OnCreated() => _place = Node.AnchoredPosition.X;

    protected override void OnLateUpdate(float delta) =>
        Node.AnchoredPosition = Node.AnchoredPosition with { X = _place + Chart.AnchoredPosition.X * Share };
}
