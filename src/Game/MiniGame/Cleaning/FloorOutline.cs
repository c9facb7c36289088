using System.Numerics;

namespace Game.MiniGame;

/// <summary>Where a room's furniture begins: to the right of and below each of these points one can walk.</summary>
public sealed class FloorOutline : Component
{
    public Vector2[] Points = [];                       // set by the scene file
}
