namespace Game.Shop;

/// <summary>Fills the space below a short list with empty slots that look like those of its second and third item.</summary>
public sealed class EmptyPlaces : Component
{
    private const float Step = 536f;
    private const float Gap = 24f;

    /// <summary>The lower end of a slot's text. Slots without room for it are not shown.</summary>
    private const float Words = 330f;

    private int _taken;

    public void Show(int taken)
    {
        _taken = taken;
        for (int place = 1; place <= Node.Children.Count; place++)
            Node.Children[place - 1].Active = taken > 0 && place >= taken && place * Step + Gap + Words <= Node.Size.Y;
    }

    protected override void OnSizeChanged() => Show(_taken);
}
