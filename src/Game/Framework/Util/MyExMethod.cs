namespace Game.Framework.Util;

public static partial class MyExMethod
{
    public static void SetSprite(this Image image, Sprite? sprite, bool isSetNativeSize = false)
    {
        image.Sprite = sprite;
        if (isSetNativeSize)
            image.FitNative();
    }

    /// <summary>Sets the node's text; "@" becomes a line break.</summary>
    public static void SetText(this Node node, string text) => node.Get<Text>()?.Value = text.BreakLineReplacement();
}
