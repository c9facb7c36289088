using System.Numerics;

namespace Game.Ui;

/// <summary>Stands elsewhere, or larger, on the high screens of tablets and old monitors.</summary>
public sealed class OnTablet : Component
{
    /// <summary>To the right and up from where it stands on a wide screen.</summary>
    public Vector2 Move;

    public float Scale = 1f;

    protected override void OnCreated()
    {
        if (!Screen.IsTablet)
            return;
        Node.AnchoredPosition += Move;
        Node.Scale *= Scale;
    }
}
