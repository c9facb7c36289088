using System.Numerics;

namespace Game.Ui;

/// <summary>
/// Keeps panels with buttons clear of the sides of very wide screens, where phones have their camera and round corners. Anything that should cover the whole
/// screen belongs in other panels.
/// </summary>
public sealed class FlexibleUICanvas : Component
{
    private static readonly Vector2 Inset = new(100f, 0f);

    public Node[] Panels = [];

    private Vector2 _inset;

    protected override void OnCreated() => OnScreenChanged();

    protected override void OnScreenChanged()
    {
        Vector2 inset = FlexibleUIController.isChangePanelSizeDelta ? Inset : Vector2.Zero;
        if (inset == _inset)
            return;
        _inset = inset;
        foreach (Node panel in Panels)
            (panel.OffsetMin, panel.OffsetMax) = (inset, -inset);
    }
}
