using System.Numerics;

namespace Game.Story;

/// <summary>Places fill the widest and the highest screens. Where less is enough, they stand further off, so that nothing at their sides is cut away.</summary>
public sealed class PlaceScale : Component
{
    /// <summary>Without the last of its edge, which a screen may lose.</summary>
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
