// These members work, but the game itself does not call them.

using System.Numerics;

namespace Game.Framework.Util;

/// <summary>Sets or moves one coordinate of a node's position and leaves the others. The third one is its <see cref="Node.Depth"/>.</summary>
public static partial class TransformExtension
{
    public static void SetPosition(this Node transform, float x, float y) => transform.WorldPosition = new(x, y);

    public static void SetPositionX(this Node transform, float x) => transform.WorldPosition = transform.WorldPosition with { X = x };

    public static void SetPositionY(this Node transform, float y) => transform.WorldPosition = transform.WorldPosition with { Y = y };

    public static void AddPosition(this Node transform, float x, float y) => transform.WorldPosition += new Vector2(x, y);

    public static void AddPositionX(this Node transform, float x) => transform.AddPosition(x, 0f);

    public static void AddPositionY(this Node transform, float y) => transform.AddPosition(0f, y);

    public static void SetLocalPosition(this Node transform, float x, float y, float z = 0f)
    {
        transform.LocalPosition = new(x, y);
        transform.Depth = z;
    }

    public static void SetLocalPositionX(this Node transform, float x) => transform.LocalPosition = transform.LocalPosition with { X = x };

    public static void SetLocalPositionY(this Node transform, float y) => transform.LocalPosition = transform.LocalPosition with { Y = y };

    public static void SetLocalPositionZ(this Node transform, float z) => transform.Depth = z;

    public static void AddLocalPosition(this Node transform, float x, float y, float z = 0f)
    {
        transform.LocalPosition += new Vector2(x, y);
        transform.Depth += z;
    }

    public static void AddLocalPositionX(this Node transform, float x) => transform.AddLocalPosition(x, 0f);

    public static void AddLocalPositionY(this Node transform, float y) => transform.AddLocalPosition(0f, y);

    public static void AddLocalPositionZ(this Node transform, float z) => transform.Depth += z;

    public static void SetLocalScale(this Node transform, float x, float y) => transform.Scale = new(x, y);

    public static void SetLocalScaleX(this Node transform, float x) => transform.Scale = transform.Scale with { X = x };

    public static void SetLocalScaleY(this Node transform, float y) => transform.Scale = transform.Scale with { Y = y };

    public static void AddLocalScale(this Node transform, float x, float y) => transform.Scale += new Vector2(x, y);

    public static void AddLocalScaleX(this Node transform, float x) => transform.AddLocalScale(x, 0f);

    public static void AddLocalScaleY(this Node transform, float y) => transform.AddLocalScale(0f, y);

    /// <summary>Sets its angle in the world, whatever the rotation of its parents.</summary>
    public static void SetEulerAnglesZ(this Node transform, float z) => transform.Rotation += z - transform.WorldPlace.Rotation;

    public static void AddEulerAnglesZ(this Node transform, float z) => transform.Rotation += z;

    public static void SetLocalEulerAnglesZ(this Node transform, float z) => transform.Rotation = z;

    public static void AddLocalEulerAnglesZ(this Node transform, float z) => transform.Rotation += z;

    public static void SendToBack(this Node transform) => transform.Index = 0;
}
