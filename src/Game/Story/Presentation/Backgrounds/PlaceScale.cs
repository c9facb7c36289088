using System.Numerics;

namespace Game.Story;

/// <summary>
/// Places are large enough for the widest and the highest screens. On others they are scaled down, so that nothing at their sides is cut off.
/// </summary>
public sealed class PlaceScale : Component
{
    /// <summary>The size of a place without its outer edge, which may be cut off.</summary>
    private static readonly Vector2 PlaceSize = new(2432f, 1500f);

    private Vector2 _largest;

    protected override void OnCreated()
    {
        _largest = Node.Scale;
        OnScreenChanged();
    }

    protected override void OnScreenChanged()
    {
        Vector2 needed = Screen.Size / PlaceSize;
        Node.Scale = Vector2.Min(_largest, new Vector2(MathF.Max(needed.X, needed.Y)));
    }
}
