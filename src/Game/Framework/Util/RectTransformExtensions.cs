using System.Numerics;

namespace Game.Framework.Util;

public enum AnchorPresets
{
    TopLeft = 0,
    TopCenter = 1,
    TopRight = 2,
    MiddleLeft = 3,
    MiddleCenter = 4,
    MiddleRight = 5,
    BottomLeft = 6,
    BottonCenter = 7,
    BottomRight = 8,

    /// <summary>Does not change the anchors.</summary>
    BottomStretch = 9,
    VertStretchLeft = 10,
    VertStretchRight = 11,
    VertStretchCenter = 12,
    HorStretchTop = 13,
    HorStretchMiddle = 14,
    HorStretchBottom = 15,
    StretchAll = 16,
}

/// <summary>Anchors a rectangle to its parent.</summary>
public static partial class RectTransformExtensions
{
    /// <summary>The lower left and the upper right anchor, in the order of <see cref="AnchorPresets"/>.</summary>
    private static readonly (Vector2 Min, Vector2 Max)?[] Anchors =
    [
        At(0f, 1f), At(0.5f, 1f), At(1f, 1f),
        At(0f, 0.5f), At(0.5f, 0.5f), At(1f, 0.5f),
        At(0f, 0f), At(0.5f, 0f), At(1f, 0f),
        null,
        (new(0f, 0f), new(0f, 1f)), (new(1f, 0f), new(1f, 1f)), (new(0.5f, 0f), new(0.5f, 1f)),
        (new(0f, 1f), new(1f, 1f)), (new(0f, 0.5f), new(1f, 0.5f)), (new(0f, 0f), new(1f, 0f)),
        (new(0f, 0f), new(1f, 1f)),
    ];

    public static void SetAnchor(this Node source, AnchorPresets allign, float offsetX = 0f, float offsetY = 0f)
    {
        source.AnchoredPosition = new Vector2(offsetX, offsetY);
        if (Anchors[(int)allign] is { } anchors)
            (source.AnchorMin, source.AnchorMax) = anchors;
    }

    private static (Vector2 Min, Vector2 Max)? At(float x, float y) => (new(x, y), new(x, y));
}
