using System.Numerics;

namespace Game.Ui;

/// <summary>Keeps the panels of its canvas clear of the sides of very wide screens, where a phone has its camera and its round corners.</summary>
public sealed class FlexibleUICanvas : Component
{
    private static readonly Vector2 Inset = new(100f, 0f);

    protected override void OnCreated()
    {
        if (!FlexibleUIController.isChangePanelSizeDelta)
            return;
        foreach (Node panel in Node.Children)
        {
            if (panel.AnchorMin == Vector2.Zero && panel.AnchorMax == Vector2.One)
                (panel.OffsetMin, panel.OffsetMax) = (Inset, -Inset);
        }
    }
}
