namespace Game.Ui;

/// <summary>Keeps its node clear of the screen's sides, on very wide screens by more.</summary>
public sealed class ScreenMargin : Component
{
    private const float OnWide = 100f;
    private const float OnOthers = 40f;

    protected override void OnCreated() => KeepClear();

    protected override void OnSizeChanged() => KeepClear();

    private void KeepClear()
    {
        float margin = FlexibleUIController.isChangePanelSizeDelta ? OnWide : OnOthers;
        Node.OffsetMin = Node.OffsetMin with { X = margin };
        Node.OffsetMax = Node.OffsetMax with { X = -margin };
    }
}
