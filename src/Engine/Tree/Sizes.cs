using System.Numerics;

namespace Engine;

internal static class Sizes
{
    /// <summary>The scale along x and y.</summary>
    public static Vector2 Size(this in Matrix3x2 matrix) =>
        new(new Vector2(matrix.M11, matrix.M12).Length(), new Vector2(matrix.M21, matrix.M22).Length());
}
