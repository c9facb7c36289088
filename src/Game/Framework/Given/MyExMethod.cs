// These members work, but the game itself does not call them.

using System.Collections;
using System.Globalization;
using System.Numerics;

namespace Game.Framework.Util;

public static partial class MyExMethod
{
    public static void DestroyObj(Node? obj) => UITools.Destroy(obj);

    /// <summary>Capitalises each word. Words in capital letters stay as they are.</summary>
    public static string ToTitleCase(this string text) => CultureInfo.InvariantCulture.TextInfo.ToTitleCase(text);

    /// <summary>Calls back when the current frame has been drawn.</summary>
    public static IEnumerator IE_WaitRenderingAction(Action? action)
    {
        yield return Waits.EndOfFrame;
        action?.Invoke();
    }

    /// <summary>Makes a node as large as its parent, moved by an offset.</summary>
    public static void SetAnchorFit(this Node node, float offsetX = 0f, float offsetY = 0f)
    {
        node.SizeDelta = Vector2.Zero;
        node.SetAnchor(AnchorPresets.StretchAll, offsetX, offsetY);
    }
}
