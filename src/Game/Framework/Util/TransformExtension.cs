namespace Game.Framework;

/// <summary>Sets or moves one part of a node's place and leaves the others. The third axis is the nearness to the player's finger.</summary>
public static class TransformExtension
{
    public static void SetLocalPosition(this Node transform, float x, float y, float z = 0f)
    {
        transform.LocalPosition = new(x, y);
        transform.Depth = z;
    }

    public static void SetLocalPositionX(this Node transform, float x) => transform.LocalPosition = transform.LocalPosition with { X = x };

    public static void SetLocalPositionY(this Node transform, float y) => transform.LocalPosition = transform.LocalPosition with { Y = y };

    public static void SetLocalPositionZ(this Node transform, float z) => transform.Depth = z;

    public static void AddLocalPositionX(this Node transform, float x) => transform.LocalPosition += new System.Numerics.Vector2(x, 0f);

    public static void AddLocalPositionY(this Node transform, float y) => transform.LocalPosition += new System.Numerics.Vector2(0f, y);

    public static void SetLocalScale(this Node transform, float x, float y) => transform.Scale = new(x, y);

    public static void SetLocalScaleX(this Node transform, float x) => transform.Scale = transform.Scale with { X = x };

    public static void SetLocalScaleY(this Node transform, float y) => transform.Scale = transform.Scale with { Y = y };

    /// <summary>Turns it to an angle on the screen, whatever its parents are turned to.</summary>
    public static void SetEulerAnglesZ(this Node transform, float z) => transform.Rotation += z - transform.PlaceOnScreen.Rotation;

    public static void SetLocalEulerAnglesZ(this Node transform, float z) => transform.Rotation = z;

    /// <summary>In front of its siblings.</summary>
    public static void BringToFront(this Node transform) => transform.Index = int.MaxValue;

    public static void SendToBack(this Node transform) => transform.Index = 0;
}
