// These members work, but the game itself does not call them.

namespace Game.Framework.Util;

public static class TextExtension
{
    /// <summary>Shows as much of a text as fits, with "..." at the end if it was cut.</summary>
    public static void SetTextWithEllipsis(this Text text, string value)
    {
        text.Value = value;
        if (!text.Overflows)
            return;
        int fits = 0;
        int tooMany = value.Length;
        while (tooMany - fits > 1)
        {
            int middle = (fits + tooMany) / 2;
            text.Value = value[..middle];
            if (text.Overflows)
                tooMany = middle;
            else
                fits = middle;
        }
        text.Value = $"{value[..Math.Max(0, fits - 1)]}...";
    }

    public static void AppendText(this Text text, string value) => text.Value += value;
}
