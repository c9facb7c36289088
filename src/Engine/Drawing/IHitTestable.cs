using System.Numerics;

namespace Engine;

/// <summary>A graphic of which it is known where a finger touches it. Points are in the units of <see cref="Node.WorldPosition"/>.</summary>
public interface IHitTestable
{
    /// <summary>What is only light or shade has none.</summary>
    bool HasHitMask { get; }

    bool IsTouchedAt(Vector2 point);

    /// <summary>Nobody sees what lies behind it there.</summary>
    bool HidesAt(Vector2 point);
}
