using System.Numerics;

namespace Engine;

/// <summary>Where something stands on the screen, whatever is around it.</summary>
public readonly record struct Place(Vector2 Position, float Rotation, Vector2 Scale);
