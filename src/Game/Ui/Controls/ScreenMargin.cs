namespace Game.Ui;

/// <summary>Keeps its node clear of the screen's sides, on very wide screens by more.</summary>
public sealed class ScreenMargin : Component
{
    private const float OnWide = 100f;
    private const float OnOthers = 40f;

    public static float Width => FlexibleUIController.isChangePanelSizeDelta ? OnWide : OnOthers;

    protected override void OnCreated() => OnScreenChanged();

    protected override void OnSizeChanged() => OnScreenChanged();

    protected override void OnScreenChanged()
    {
        Node.OffsetMin = Node.OffsetMin with { X = Width };
        Node.OffsetMax = Node.OffsetMax with { X = -Width };
    }
}
