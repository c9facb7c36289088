namespace Game.Ui;

/// <summary>Lets a scroll view scroll only in directions in which its scroll bar is visible: content that fits does not move.</summary>
public sealed class ScrollViewController : Component
{
    public ScrollView? _ScrollRect;
    public bool EnableHorizontal;
    public bool EnableVertical;

    public bool GetHorizontalFixed { get; private set; }

    public bool GetVerticalFixed { get; private set; }

    public void ScrollFieldFixed()
    {
        if (_ScrollRect is null)
            return;
        if (EnableHorizontal)
            GetHorizontalFixed = !Follow(ScrollAxis.Horizontal, _ScrollRect.BarAcross);
        if (EnableVertical)
            GetVerticalFixed = !Follow(ScrollAxis.Vertical, _ScrollRect.BarDown);
    }

    protected override void OnUpdate(float delta) => ScrollFieldFixed();

    private bool Follow(ScrollAxis axis, ScrollBar? bar)
    {
        bool isShown = bar is { Node.Active: true };
        _ScrollRect!.Axis = isShown ? _ScrollRect.Axis | axis : _ScrollRect.Axis & ~axis;
        return isShown;
    }
}
