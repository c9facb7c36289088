using System.Numerics;

namespace Engine;

/// <summary>A graphic that knows where it can be tapped. Points are in the units of <see cref="Node.WorldPosition"/>.</summary>
public interface IHitTestable
{
    /// <summary>Mere light and shadow have none.</summary>
    bool HasHitMask { get; }

    bool IsTouchedAt(Vector2 point);

    /// <summary>It hides what is behind it there.</summary>
    bool HidesAt(Vector2 point);
}
