using System.Numerics;

namespace Game.MiniGame;

/// <summary>The edge of a room's furniture: the floor to the right of and below each of these points is walkable.</summary>
public sealed class FloorOutline : Component
{
    public Vector2[] Points = [];                       // set by the scene file
}
