namespace Game.Story;

/// <summary>The shore behind the chart, different for each chapter. It is far away, so it scrolls much less than the chart.</summary>
public sealed class ChartShore : StorySelectBase
{
    private const float Share = 0.08f;
    private const float FadeSeconds = 0.6f;

    public Node Chart = null!;                          // set by the scene file; it holds the stages

    private float _place;

    public void Show(Sprite shore)
    {
        Image image = Get<Image>()!;
        if (image.Sprite == shore)
            return;
        image.Sprite = shore;
        image.Alpha = 0f;
        image.FadeTo(1f, FadeSeconds);
    }

    protected override void OnCreated() => _place = Node.AnchoredPosition.X;

    protected override void OnLateUpdate(float delta) =>
        Node.AnchoredPosition = Node.AnchoredPosition with { X = _place + Chart.AnchoredPosition.X * Share };
}
