using System.Numerics;

namespace Game.Ui;

/// <summary>Stands elsewhere, or larger, on the high screens of tablets and old monitors.</summary>
public sealed class OnTablet : Component
{
    /// <summary>To the right and up from where it stands on a wide screen.</summary>
    public Vector2 Move;

    public float Scale = 1f;

    /// <summary>How much wider and higher it is.</summary>
    public Vector2 Grow;

    protected override void OnCreated()
    {
        if (!Screen.IsTablet)
            return;
        Node.AnchoredPosition += Move;
        Node.Scale *= Scale;
        Node.SizeDelta += Grow;
    }
}
