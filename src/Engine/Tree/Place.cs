using System.Numerics;

namespace Engine;

/// <summary>Position, rotation and scale in the world, whatever the parents are.</summary>
public readonly record struct Place(Vector2 Position, float Rotation, Vector2 Scale);
