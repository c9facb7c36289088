// These members work, but the game itself does not call them.

using System.Numerics;

namespace Game.Framework.Util;

public enum PivotPresets
{
    TopLeft = 0,
    TopCenter = 1,
    TopRight = 2,
    MiddleLeft = 3,
    MiddleCenter = 4,
    MiddleRight = 5,
    BottomLeft = 6,
    BottomCenter = 7,
    BottomRight = 8,
}

public static partial class RectTransformExtensions
{
    /// <summary>Changes the pivot without moving the rectangle.</summary>
    public static void SetPivot(this Node? rectTransform, Vector2 pivot)
    {
        if (!rectTransform.Exists())
            return;
        Vector2 place = Vector2.Transform((pivot - rectTransform.Pivot) * rectTransform.Size, rectTransform.ToWorld);
        rectTransform.Pivot = pivot;
        rectTransform.WorldPosition = place;
    }

    public static void SetPivot(this Node source, PivotPresets preset, bool fixPosition = false)
    {
        Vector2 pivot = Anchors[(int)preset]!.Value.Min;
        if (fixPosition)
            source.SetPivot(pivot);
        else
            source.Pivot = pivot;
    }

    /// <summary>Makes it fill its parent.</summary>
    public static void StretchAll(this Node rect) => rect.Stretch();
}
