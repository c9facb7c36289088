namespace Game.Framework.Util;

public static partial class TransformExtension
{
    /// <summary>Draws it in front of its siblings.</summary>
    public static void BringToFront(this Node transform) => transform.Index = int.MaxValue;
}
