using System.Numerics;

namespace Game.Ui;

/// <summary>Moves or enlarges its node on tall screens: tablets and old monitors.</summary>
public sealed class OnTablet : Component
{
    /// <summary>The offset, right and up, from its position on a wide screen.</summary>
    public Vector2 Move;

    public float Scale = 1f;

    /// <summary>How much is added to its width and height.</summary>
    public Vector2 Grow;

    private bool _isThere;

    protected override void OnCreated() => OnScreenChanged();

    protected override void OnScreenChanged()
    {
        if (_isThere == Screen.IsTablet)
            return;
        _isThere = Screen.IsTablet;
        float way = _isThere ? 1f : -1f;
        Node.AnchoredPosition += way * Move;
        Node.Scale *= _isThere ? Scale : 1f / Scale;
        Node.SizeDelta += way * Grow;
    }
}
