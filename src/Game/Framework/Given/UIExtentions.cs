// These members work, but the game itself does not call them.

namespace Game.Framework.Util;

public static class UIExtentions
{
    /// <summary>Does nothing if the picture or text is missing.</summary>
    public static void SetAlpha(this Graphic? graphic, float transparency) => graphic?.Alpha = transparency;

    public static float GetAlpha(this Graphic graphic) => graphic.Alpha;
}
